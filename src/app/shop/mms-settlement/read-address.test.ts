import { readAddress } from './read-address';

it.each([
  ['广东省深圳市南山区科技园', '广东省', '深圳市', '南山区', '科技园'],
  ['广东省 深圳市 南山区 科技园', '广东省', '深圳市', '南山区', '科技园'],
  ['广西壮族自治区南宁市青秀区民族大道1号', '广西壮族自治区', '南宁市', '青秀区', '民族大道1号'],
  ['上海市徐汇区漕溪北路18号', '上海市', '上海市', '徐汇区', '漕溪北路18号'],
  ['上海市上海市徐汇区漕溪北路18号', '上海市', '上海市', '徐汇区', '漕溪北路18号'],
  ['黑龙江省哈尔滨市道里区中央大街1号', '黑龙江省', '哈尔滨市', '道里区', '中央大街1号'],
  ['广东省东莞市体育路3号小区', '广东省', '东莞市', undefined, '体育路3号小区'],
])('cuts %s into its parts', (text, Province, City, County, Address) => {
  const { Country, ...place } = readAddress(`收货地址：${text}`);
  expect(Country).toBe('中国');
  expect(place).toEqual({ Province, City, ...(County && { County }), Address });
});

it('gives only what the lines tell', () => {
  expect(readAddress('收货人： 林晓彤 \n手机:13800000004\n明天到')).toEqual({
    Recipient: '林晓彤',
    Mobile: '13800000004',
  });
  expect(readAddress('地址:a:b')).toEqual({});
});
