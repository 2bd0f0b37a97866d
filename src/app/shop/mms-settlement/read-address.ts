import type { AddressEntity } from '~/core/member/member-records';

const province = /^\S+?(?:省|自治区|特别行政区)/;
const municipality = /^(北京|上海|天津|重庆)市?/;
const city = /^\S+?(?:自治州|地区|盟|市)/;
/** Before any street or number; its own name may begin like one. */
const county = /^[^\s\d][^\s\d路街道巷弄号]*?(?:区|县|市|旗)/;

/** Cuts province, city and county off the text, one after the other. */
function placeOf(text: string): Partial<AddressEntity> {
  let rest = text.replaceAll('\u00a0', ' ').trim();
  const cut = (part: RegExp): string => {
    const found = part.exec(rest)?.[0] ?? '';
    rest = rest.slice(found.length).trim();
    return found;
  };
  const own = cut(municipality).replace(/市$/, '');
  if (own) cut(municipality); // many name it twice
  const Province = own ? `${own}市` : cut(province);
  const City = own ? Province : cut(city);
  const County = cut(county);
  return { Province, City, County, Address: rest, ...((Province || City) && { Country: '中国' }) };
}

/** What a copied text tells of an address, line by line; fields that it does not tell are missing. */
export function readAddress(text: string): Partial<AddressEntity> {
  const found: Partial<AddressEntity> = {};
  for (const line of text.split('\n')) {
    const [label = '', value = '', ...more] = line.replace('：', ':').split(':');
    if (!value.trim() || more.length) continue;
    if (/^(手机|电话)/.test(label.trim())) found.Mobile = value.trim();
    if (label.trim().startsWith('收货人')) found.Recipient = value.trim();
    if (label.includes('地址')) Object.assign(found, placeOf(value));
  }
  return Object.fromEntries(Object.entries(found).filter(([, value]) => value));
}
