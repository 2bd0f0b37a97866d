/*
 * Serves lookups that need no account, namely districts, form rules and picture hosts, and a
 * picture gallery for each account. The district table is parsed once at load into a flat list
 * whose rows point to their parent by id, so one filter answers for any level. The gallery lives
 * in the session: uploads go to its front and reading moves through it by offset.
 */
import { day } from './dates.ts';
import type { Call, Methods, Visit } from './methods.ts';

/** Province, then each city with its districts. */
const districtTable = `
上海市 | 上海市 黄浦区 徐汇区 长宁区 静安区 浦东新区 闵行区
北京市 | 北京市 东城区 西城区 朝阳区 海淀区 丰台区 通州区
广东省 | 广州市 越秀区 天河区 海珠区 白云区 | 深圳市 福田区 罗湖区 南山区 宝安区 | 珠海市 香洲区 金湾区 | 东莞市
浙江省 | 杭州市 上城区 西湖区 滨江区 余杭区 | 宁波市 海曙区 鄞州区 | 温州市 鹿城区 瓯海区
江苏省 | 南京市 玄武区 鼓楼区 建邺区 江宁区 | 苏州市 姑苏区 虎丘区 吴中区 | 无锡市 梁溪区 滨湖区
四川省 | 成都市 锦江区 青羊区 武侯区 高新区 | 绵阳市 涪城区 游仙区
湖北省 | 武汉市 江汉区 武昌区 洪山区 | 宜昌市 西陵区 伍家岗区
陕西省 | 西安市 碑林区 雁塔区 未央区 | 咸阳市 秦都区 渭城区
`;

interface District {
  Id: string;
  ParentId: string;
  Name: string;
}

/**
 * Ids come from positions in the table: 广东省 on the third line is 3, its second city 深圳市 is 3-2 and
 * that city's first district 福田区 is 3-2-1. Rows added at the end of their level leave existing ids
 * alone. The trim matters, since an empty first line would shift every province.
 */
const districts = districtTable
  .trim()
  .split('\n')
  .flatMap((line, i): District[] => {
    const [province, ...cities] = line.split(' | ');
    const Id = String(i + 1);
    return [
      { Id, ParentId: '0', Name: province },
      ...cities.flatMap((row, j) => {
        // A city without districts, such as 东莞市, leaves counties empty and yields just its own
        // row.
        const [city, ...counties] = row.split(' ');
        const cityId = `${Id}-${j + 1}`;
        return [
          { Id: cityId, ParentId: Id, Name: city },
          ...counties.map((Name, k) => ({ Id: `${cityId}-${k + 1}`, ParentId: cityId, Name })),
        ];
      }),
    ];
  });

/**
 * The default pattern asks for at least one character that is not white space. It is written as a
 * string, hence the doubled backslash.
 */
const required = (Name: string, label: string, Pattern = '\\S', hint = `请填写${label}`) => ({
  Name,
  Message: hint,
  Rules: [{ Pattern, Options: '', IsRange: false, Message: hint }],
});

/** Rules by the last word of the record's type name. */
const rules: Record<string, ReturnType<typeof required>[]> = {
  ProductEntity: [
    required('Name', '名称型号'),
    required('Price', '销售价'),
    required('Cost', '成本价'),
    required('Moq', '起订量'),
  ],
  CredentialsEntity: [
    required('Surname', '姓'),
    required('Givenname', '名'),
    required('Gender', '性别'),
    required('Type', '证件类型'),
    required('Number', '证件号码'),
    required('Birthday', '出生日期'),
    required('ExpirationDate', '证件有效期'),
    required('Country', '国籍'),
    required('IssueCountry', '发证国家'),
    required('Mobile', '手机号', '^1[3-9]\\d{9}$', '请填写正确的手机号'),
  ],
};

/**
 * A missing ParentId counts as 0 and so lists the provinces; numbers are turned into strings to
 * match the ids. A record type without rules gets undefined.
 */
export const open: Methods<Visit> = {
  'ApiHomeUrl-District-List': (data: { ParentId?: string | number }) =>
    districts.filter(({ ParentId }) => ParentId === String(data.ParentId ?? 0)),

  'ApiHomeUrl-Home-GetValidateRule': (data: { Name: string }) =>
    rules[data.Name.split('.').at(-1)!],

  /** Two hosts with the same pictures; nobody answers at the first. */
  'ApiHomeUrl-Home-GetImageRecoverAddress': (_: unknown, { origin }) => ({
    DefaultUrl: `${origin}/pictures/default.svg`,
    Nodes: ['http://127.0.0.1:1', origin].map((host) => ({
      Url: `${host}/pictures`,
      GroupName: 'pictures',
      IsNormal: true,
    })),
  }),
};

interface Picture {
  ImageUrl: string;
  InsertTime: string;
}

/**
 * Five pictures share a day, so the first five are from today and the last, i = 45, from nine days
 * ago.
 */
const gallery = ({ session, account, origin }: Call) =>
  session.state(`gallery of ${account.Id}`, () =>
    Array.from({ length: 46 }, (_, i): Picture => ({
      ImageUrl: `${origin}/pictures/hotel/${1 + (i % 9)}-${i}.svg`,
      InsertTime: day(-Math.floor(i / 5)),
    })),
  );

const galleryPage = 20;

export const methods: Methods = {
  /** `LastId` is the number of pictures already sent. */
  'BfsApiUrl-Home-Images': (data: { LastId: string }, call) => {
    // LastId 40 gives end 60: the slice returns what is left of the list, and asking again with 60
    // returns an empty one.
    const end = Number(data.LastId) + galleryPage;
    return { LastId: String(end), Datas: gallery(call).slice(end - galleryPage, end) };
  },

  'BfsApiUrl-Home-UploadImage': (_: unknown, call) => {
    const ImageUrl = `data:image/jpeg;base64,${call.fields['FileValue']}`;
    // The front is the newest end, so the upload shows on the first page.
    gallery(call).unshift({ ImageUrl, InsertTime: day() });
  },
};
