import { LanguageHelper } from '~/core/catalogue/language-helper';

/** Values that name a cabin, with its Chinese and its English name. */
const names: [unknown[], string, string][] = [
  [[1, 'Y', '经济舱'], '经济舱', 'Economy class'],
  [[2, 'C', '公务舱'], '公务舱', 'Business class'],
  [['商务舱', '商务'], '商务舱', 'Business class'],
  [[4, 'F', '头等舱'], '头等舱', 'First class'],
  [[8, 'SeniorY', '高端经济舱'], '高端经济舱', 'High-end economy'],
  [['超级经济舱'], '超级经济舱', 'Super Economy'],
  [[16, 'DiscountC', '折扣公务舱'], '折扣公务舱', 'Discount business'],
  [[32, 'DiscountF', '折扣头等舱'], '折扣头等舱', 'Discount first'],
  [[64, 'SuperF', '超级头等舱'], '超级头等舱', 'Super first'],
  [[128, 'BusinessPremier', '豪华公务舱'], '豪华公务舱', 'Business Premier'],
];

/** The name of a cabin kind given by its number, its member name or a Chinese name. */
export function cabinName(value: unknown): string {
  const found = names.find(([values]) => values.includes(value));
  if (!found) return value === undefined || value === null ? '' : String(value);
  return LanguageHelper.isEn ? found[2] : found[1];
}
