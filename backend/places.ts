// Airports, stations and cities. Their lists are tables: one place a line.

/** A place as the server sends it. */
export interface Place {
  Id: string;
  Code: string;
  Name: string;
  Nickname: string;
  CityName: string;
  /** The city's hotels are found by it. */
  CityCode: string;
  Pinyin: string;
  /** First letters of the city's syllables. */
  Initial: string;
  IsHot: boolean;
  Sequence: number;
}

export interface Airport extends Place {
  /** Joins the airports of one city. */
  AirportCityCode: string;
  CountryCode: string;
  EnglishName: string;
  /** "AirportCity" stands for all airports of its city. */
  Tag: 'Airport' | 'AirportCity' | 'AirportInternational';
  /** The world area of a foreign airport. */
  DestinationAreaType?: number;
}

const rows = (table: string): string[][] =>
  table
    .trim()
    .split('\n')
    .map((line) => line.trim().split(/\s+/));

/** "bei-jing" to "Beijing" and "BJ". */
const spelled = (syllables: string) => ({
  Pinyin: syllables[0].toUpperCase() + syllables.slice(1).replaceAll('-', ''),
  Initial: syllables
    .split('-')
    .map(([first]) => first.toUpperCase())
    .join(''),
});

/** City, its syllables, its code; "*" marks a hot one. */
const cities = rows(`
  北京 bei-jing 1101 *
  上海 shang-hai 3101 *
  广州 guang-zhou 4401 *
  深圳 shen-zhen 4403 *
  成都 cheng-du 5101 *
  杭州 hang-zhou 3301 *
  南京 nan-jing 3201 *
  重庆 chong-qing 5001 *
  西安 xi-an 6101 *
  武汉 wu-han 4201 *
  长沙 chang-sha 4301 *
  昆明 kun-ming 5301 *
  青岛 qing-dao 3702 *
  厦门 xia-men 3502 *
  天津 tian-jin 1201 *
  苏州 su-zhou 3205
  济南 ji-nan 3701
  福州 fu-zhou 3501
  大连 da-lian 2102
  沈阳 shen-yang 2101
  哈尔滨 ha-er-bin 2301
  长春 chang-chun 2201
  郑州 zheng-zhou 4101
  洛阳 luo-yang 4103
  合肥 he-fei 3401
  芜湖 wu-hu 3402
  南昌 nan-chang 3601
  南宁 nan-ning 4501
  桂林 gui-lin 4503
  海口 hai-kou 4601
  三亚 san-ya 4602
  贵阳 gui-yang 5201
  兰州 lan-zhou 6201
  敦煌 dun-huang 6209
  银川 yin-chuan 6401
  西宁 xi-ning 6301
  乌鲁木齐 wu-lu-mu-qi 6501
  喀什 ka-shi 6531
  拉萨 la-sa 5401
  太原 tai-yuan 1401
  石家庄 shi-jia-zhuang 1301
  呼和浩特 hu-he-hao-te 1501
  包头 bao-tou 1502
  宁波 ning-bo 3302
  温州 wen-zhou 3303
  嘉兴 jia-xing 3304
  绍兴 shao-xing 3306
  金华 jin-hua 3307
  义乌 yi-wu 3307
  无锡 wu-xi 3202
  徐州 xu-zhou 3203
  常州 chang-zhou 3204
  南通 nan-tong 3206
  镇江 zhen-jiang 3211
  昆山 kun-shan 3205
  烟台 yan-tai 3706
  威海 wei-hai 3710
  泉州 quan-zhou 3505
  珠海 zhu-hai 4404
  揭阳 jie-yang 4452
  湛江 zhan-jiang 4408
  丽江 li-jiang 5307
  大理 da-li 5329
  西双版纳 xi-shuang-ban-na 5328
  九寨沟 jiu-zhai-gou 5132
  绵阳 mian-yang 5107
  宜昌 yi-chang 4205
  张家界 zhang-jia-jie 4308
  黄山 huang-shan 3410
  株洲 zhu-zhou 4302
  衡阳 heng-yang 4304
  香港 xiang-gang 8101
`);

const cityOf = (name: string) => {
  const found = cities.find(([city]) => city === name);
  if (!found) throw new Error(`The table of cities lacks ${name}`);
  const [CityName, syllables, CityCode, hot] = found;
  return { CityName, CityCode, ...spelled(syllables), IsHot: hot === '*' };
};

const place = (Code: string, Name: string, Nickname: string, city: string, i: number): Place => ({
  Id: String(i + 1),
  Code,
  Name,
  Nickname,
  ...cityOf(city),
  Sequence: i + 1,
});

/** Cities for which one code stands for several airports. */
const airportCities = rows(`
  BJS 北京
  SHA 上海
  CTU 成都
  CAN 广州
`);

const domesticRows = rows(`
  PEK 北京 首都
  PKX 北京 大兴
  SHA 上海 虹桥
  PVG 上海 浦东
  CAN 广州 白云
  SZX 深圳 宝安
  TFU 成都 天府
  CTU 成都 双流
  HGH 杭州 萧山
  NKG 南京 禄口
  CKG 重庆 江北
  XIY 西安 咸阳
  WUH 武汉 天河
  CSX 长沙 黄花
  KMG 昆明 长水
  TAO 青岛 胶东
  XMN 厦门 高崎
  TSN 天津 滨海
  TNA 济南 遥墙
  FOC 福州 长乐
  DLC 大连 周水子
  SHE 沈阳 桃仙
  HRB 哈尔滨 太平
  CGQ 长春 龙嘉
  CGO 郑州 新郑
  HFE 合肥 新桥
  KHN 南昌 昌北
  NNG 南宁 吴圩
  KWL 桂林 两江
  HAK 海口 美兰
  SYX 三亚 凤凰
  KWE 贵阳 龙洞堡
  LHW 兰州 中川
  DNH 敦煌 莫高
  INC 银川 河东
  XNN 西宁 曹家堡
  URC 乌鲁木齐 天山
  KHG 喀什 徕宁
  LXA 拉萨 贡嘎
  TYN 太原 武宿
  SJW 石家庄 正定
  HET 呼和浩特 白塔
  BAV 包头 东河
  NGB 宁波 栎社
  WNZ 温州 龙湾
  YIW 义乌 义乌
  WUX 无锡 硕放
  XUZ 徐州 观音
  CZX 常州 奔牛
  NTG 南通 兴东
  YNT 烟台 蓬莱
  WEH 威海 大水泊
  JJN 泉州 晋江
  ZUH 珠海 金湾
  SWA 揭阳 潮汕
  ZHA 湛江 吴川
  LJG 丽江 三义
  DLU 大理 凤仪
  JHG 西双版纳 嘎洒
  JZH 九寨沟 黄龙
  MIG 绵阳 南郊
  YIH 宜昌 三峡
  DYG 张家界 荷花
  TXN 黄山 屯溪
`);

const cityCodeOfAirport = (code: string, city: string) =>
  airportCities.find(([, name]) => name === city)?.[0] ?? code;

const airport = (at: Place, city: string, Tag: Airport['Tag']): Airport => ({
  ...at,
  AirportCityCode: cityCodeOfAirport(at.Code, city),
  CountryCode: 'CN',
  EnglishName: at.Pinyin,
  Tag,
});

/** City entries first; an airport whose city has one is not hot itself. */
export const domesticAirports: Airport[] = [
  ...airportCities.map(([code, city], i) =>
    airport(place(code, city, city, city, i), city, 'AirportCity'),
  ),
  ...domesticRows.map(([code, city, name], i) => {
    const nickname = name === city ? city : `${city}${name}`;
    const at = place(code, `${nickname}国际机场`, nickname, city, i + airportCities.length);
    const IsHot = at.IsHot && !airportCities.some(([, one]) => one === city);
    return airport({ ...at, IsHot }, city, 'Airport');
  }),
];

/** Code, city, its syllables, the airport's own name, English city, country, area, "*" when hot. */
export const foreignAirports: Airport[] = rows(`
  HKG 香港 xiang-gang 香港 Hong_Kong HK 11 *
  MFM 澳门 ao-men 澳门 Macau MO 11 *
  TPE 台北 tai-bei 桃园 Taipei TW 11 *
  KHH 高雄 gao-xiong 小港 Kaohsiung TW 11
  NRT 东京 dong-jing 成田 Tokyo JP 2 *
  HND 东京 dong-jing 羽田 Tokyo JP 2
  KIX 大阪 da-ban 关西 Osaka JP 2 *
  NGO 名古屋 ming-gu-wu 中部 Nagoya JP 2
  ICN 首尔 shou-er 仁川 Seoul KR 2 *
  GMP 首尔 shou-er 金浦 Seoul KR 2
  PUS 釜山 fu-shan 金海 Busan KR 2
  SIN 新加坡 xin-jia-po 樟宜 Singapore SG 3 *
  BKK 曼谷 man-gu 素万那普 Bangkok TH 3 *
  HKT 普吉 pu-ji 普吉 Phuket TH 3
  KUL 吉隆坡 ji-long-po 吉隆坡 Kuala_Lumpur MY 3 *
  SGN 胡志明市 hu-zhi-ming-shi 新山一 Ho_Chi_Minh_City VN 3
  HAN 河内 he-nei 内排 Hanoi VN 3
  MNL 马尼拉 ma-ni-la 尼诺阿基诺 Manila PH 3
  CGK 雅加达 ya-jia-da 苏加诺哈达 Jakarta ID 3
  DPS 巴厘岛 ba-li-dao 伍拉莱 Denpasar ID 3
  DXB 迪拜 di-bai 迪拜 Dubai AE 4 *
  DOH 多哈 duo-ha 哈马德 Doha QA 4
  IST 伊斯坦布尔 yi-si-tan-bu-er 伊斯坦布尔 Istanbul TR 4
  ALA 阿拉木图 a-la-mu-tu 阿拉木图 Almaty KZ 5
  TAS 塔什干 ta-shi-gan 塔什干 Tashkent UZ 5
  SYD 悉尼 xi-ni 金斯福德史密斯 Sydney AU 6 *
  MEL 墨尔本 mo-er-ben 墨尔本 Melbourne AU 6
  AKL 奥克兰 ao-ke-lan 奥克兰 Auckland NZ 6
  JFK 纽约 niu-yue 肯尼迪 New_York US 7 *
  LAX 洛杉矶 luo-shan-ji 洛杉矶 Los_Angeles US 7 *
  SFO 旧金山 jiu-jin-shan 旧金山 San_Francisco US 7
  ORD 芝加哥 zhi-jia-ge 奥黑尔 Chicago US 7
  SEA 西雅图 xi-ya-tu 塔科马 Seattle US 7
  YVR 温哥华 wen-ge-hua 温哥华 Vancouver CA 7
  YYZ 多伦多 duo-lun-duo 皮尔逊 Toronto CA 7
  MEX 墨西哥城 mo-xi-ge-cheng 贝尼托胡亚雷斯 Mexico_City MX 7
  GRU 圣保罗 sheng-bao-luo 瓜鲁柳斯 Sao_Paulo BR 8
  EZE 布宜诺斯艾利斯 bu-yi-nuo-si-ai-li-si 埃塞萨 Buenos_Aires AR 8
  LHR 伦敦 lun-dun 希思罗 London GB 9 *
  CDG 巴黎 ba-li 戴高乐 Paris FR 9 *
  FRA 法兰克福 fa-lan-ke-fu 法兰克福 Frankfurt DE 9 *
  MUC 慕尼黑 mu-ni-hei 慕尼黑 Munich DE 9
  AMS 阿姆斯特丹 a-mu-si-te-dan 史基浦 Amsterdam NL 9
  ZRH 苏黎世 su-li-shi 苏黎世 Zurich CH 9
  MAD 马德里 ma-de-li 巴拉哈斯 Madrid ES 9
  FCO 罗马 luo-ma 菲乌米奇诺 Rome IT 9
  SVO 莫斯科 mo-si-ke 谢列梅捷沃 Moscow RU 9
  CAI 开罗 kai-luo 开罗 Cairo EG 10
  JNB 约翰内斯堡 yue-han-nei-si-bao 坦博 Johannesburg ZA 10
`).map(([Code, CityName, syllables, name, english, CountryCode, area, hot], i) => {
  const Nickname = name === CityName ? name : `${CityName}${name}`;
  return {
    Id: String(1001 + i),
    Code,
    AirportCityCode: Code,
    CityCode: Code,
    Name: `${Nickname}国际机场`,
    Nickname,
    CityName,
    CountryCode,
    ...spelled(syllables),
    EnglishName: english.replaceAll('_', ' '),
    IsHot: hot === '*',
    Sequence: i + 1,
    Tag: 'AirportInternational',
    DestinationAreaType: Number(area),
  };
});

/** The stations of a city: code and what follows the city's name. */
export const stations: Place[] = rows(`
  北京 VNP南 BXP西 IFP朝阳 FTP丰台 VAP北 BJP
  上海 AOH虹桥 SHH SNH南 SXH西
  广州 IZQ南 GGQ东 GZQ
  深圳 IOQ北 SZQ
  成都 ICW东 CNW南 CMW西 CDW
  杭州 HGH东 HVU西 HZH
  南京 NKH南 NJH
  重庆 CUW北 CXW西
  西安 EAY北 XAY
  武汉 WHN
  长沙 CWQ南 CSQ
  昆明 KOM南 KMM
  青岛 QDK QHK北
  厦门 XKS北 XMS
  天津 TJP TXP西 TIP南
  苏州 SZH OHH北
  济南 JGK西 MDK东 JNK
  福州 FZS FYS南
  大连 DFT北 DLT
  沈阳 SBT北 SOT南 SYT
  哈尔滨 VAB西 HBB
  长春 CCT CRT西
  郑州 ZAF东 ZZF
  洛阳 LLF龙门 LYF
  合肥 ENH南 HFH
  芜湖 WHH
  南昌 NXG西 NCG
  南宁 NFZ东 NNZ
  桂林 GBZ北 GLZ
  三亚 SEQ
  贵阳 KQW北 GIW
  兰州 LAJ西 LZJ
  银川 YIJ
  西宁 XNO
  乌鲁木齐 WAR
  拉萨 LSO
  太原 TNV南 TYV
  石家庄 SJP
  呼和浩特 NDC东 HHC
  宁波 NGH
  温州 VRH南
  嘉兴 EPH南
  绍兴 SLH北
  金华 JBH
  义乌 YWH
  无锡 WXH WGH东
  徐州 UUH东 XCH
  常州 CZH ESH北
  镇江 ZJH ZEH南
  昆山 KNH南
  泉州 QYS
  宜昌 HAN东
  黄山 NYH北
  株洲 ZAQ西
  衡阳 HVQ东
  香港 XJA西九龙
`)
  .flatMap(([city, ...list]) => list.map((one) => [one.slice(0, 3), city, one.slice(3)]))
  .map(([code, city, side], i) => {
    const station = place(code, `${city}${side}`, `${city}${side}`, city, i);
    // A hot entry is shown by its city's name, which fits one station alone.
    return { ...station, IsHot: station.IsHot && !side };
  });

/** The cities that have hotels; `Code` is the city's own, and they have no other. */
export const hotelCities = cities
  .filter(([, , code], i) => cities.findIndex(([, , one]) => one === code) === i)
  .map(([city], i) => {
    const { CityCode, ...rest } = cityOf(city);
    return { Code: CityCode, Name: city, Nickname: city, ...rest, Sequence: i + 1 };
  });

export const countries = rows(`
  CN 中国
  HK 中国香港
  MO 中国澳门
  TW 中国台湾
  JP 日本
  KR 韩国
  SG 新加坡
  TH 泰国
  MY 马来西亚
  VN 越南
  PH 菲律宾
  ID 印度尼西亚
  IN 印度
  AE 阿联酋
  QA 卡塔尔
  SA 沙特阿拉伯
  TR 土耳其
  IL 以色列
  KZ 哈萨克斯坦
  UZ 乌兹别克斯坦
  MN 蒙古
  AU 澳大利亚
  NZ 新西兰
  US 美国
  CA 加拿大
  MX 墨西哥
  BR 巴西
  AR 阿根廷
  CL 智利
  GB 英国
  IE 爱尔兰
  FR 法国
  DE 德国
  NL 荷兰
  BE 比利时
  CH 瑞士
  AT 奥地利
  IT 意大利
  ES 西班牙
  PT 葡萄牙
  GR 希腊
  DK 丹麦
  SE 瑞典
  NO 挪威
  FI 芬兰
  PL 波兰
  CZ 捷克
  HU 匈牙利
  RU 俄罗斯
  UA 乌克兰
  EG 埃及
  KE 肯尼亚
  ZA 南非
`).map(([Code, Name], i) => ({ Id: String(i + 1), Code, Name, Sequence: i + 1 }));
