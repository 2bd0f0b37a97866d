import type { QuotationEntity } from '../bpm-records';

/** The further prices of a quotation: " (245百件 ,228千件) ". */
export const furtherPrices = ({ Prices }: QuotationEntity): string =>
  Prices?.length ? ` (${Prices.map(({ Price, Name }) => `${Price}${Name}`).join(' ,')}) ` : '';
