/*
 * Holds the wording of the document form in Chinese and in English, and the tables that lead from
 * a field to its label and placeholder. A form picks one set of texts and looks up a field's key
 * in fieldLabels or fieldHints, so the tables serve both languages.
 */
import type { DocumentField } from './document-layout';

/** The labels and placeholders of the document form. */
export interface DocumentTexts {
  readonly name: string;
  readonly inputnameLa: string;
  /**
   * This and the next text both label the Surname row; idname and idnameEn do the same for
   * Givenname.
   */
  readonly idsurname: string;
  readonly idsurnameEn: string;
  readonly inputenglishx: string;
  readonly idname: string;
  readonly idnameEn: string;
  readonly inputenglishm: string;
  readonly Gender: string;
  readonly male: string;
  readonly famale: string;
  readonly docType: string;
  readonly idnumber: string;
  readonly inputidnum: string;
  readonly dateofdoc: string;
  /**
   * For dates, which are chosen and not typed, so fieldHints has no entry that leads here.
   */
  readonly inputdate: string;
  readonly nationality: string;
  /** The form asks for the issuing country only when it has a name for it. */
  readonly lssuingcou?: string;
  readonly dateofbirth: string;
  readonly mobile: string;
  readonly mobileHolder: string;
}

/**
 * Has no lssuingcou, which the type allows: with these texts a passport's issuing country is not
 * asked for.
 */
export const documentTexts: DocumentTexts = {
  name: '姓名',
  inputnameLa: '请保持和证件一致',
  idsurname: '姓（拼音）',
  idsurnameEn: 'Surname',
  inputenglishx: '请输入证件姓拼音/英文',
  idname: '名（拼音）',
  idnameEn: 'Given name',
  inputenglishm: '请输入证件名拼音/英文',
  Gender: '性别',
  male: '男',
  famale: '女',
  docType: '证件类型',
  idnumber: '证件号码',
  inputidnum: '请输入你的证件号',
  dateofdoc: '证件有效期',
  inputdate: '请选择日期',
  nationality: '国籍/地区',
  dateofbirth: '出生日期',
  mobile: '手机号',
  mobileHolder: '用于接收预订消息通知',
};

export const documentTextsEn: DocumentTexts = {
  name: 'name',
  inputnameLa: 'Please keep it consistent with the ID',
  idsurname: 'ID surname',
  idsurnameEn: 'ID surname of English',
  inputenglishx: 'Please input ID surname in English',
  idname: 'ID name',
  idnameEn: 'name',
  inputenglishm: 'Please input the ID name in English',
  Gender: 'Gender',
  male: 'Male',
  famale: 'Famale',
  docType: 'Document type',
  idnumber: 'Id Number',
  inputidnum: 'Please enter your ID number',
  dateofdoc: 'Cretificate expiration date',
  inputdate: 'Please select the date',
  nationality: 'Nationality',
  lssuingcou: 'Lssuing country',
  dateofbirth: 'Date of birth',
  mobile: 'mobile',
  mobileHolder: 'Used to receive notification of reservation messages',
};

/**
 * Ties both tables to the texts: a key renamed in DocumentTexts no longer compiles until the
 * tables follow.
 */
type TextKey = keyof DocumentTexts;

/**
 * The Record type demands an entry for every DocumentField, and the tuple type at least one key in
 * each. The text behind a key may still be undefined, as with IssueCountry in Chinese.
 */
export const fieldLabels: Record<DocumentField, readonly [TextKey, ...TextKey[]]> = {
  Name: ['name'],
  Surname: ['idsurname', 'idsurnameEn'],
  Givenname: ['idname', 'idnameEn'],
  Gender: ['Gender'],
  Type: ['docType'],
  Number: ['idnumber'],
  ExpirationDate: ['dateofdoc'],
  Country: ['nationality'],
  IssueCountry: ['lssuingcou'],
  Birthday: ['dateofbirth'],
  Mobile: ['mobile'],
};

/** The placeholders of the fields that are typed. */
export const fieldHints = {
  Name: 'inputnameLa',
  Surname: 'inputenglishx',
  Givenname: 'inputenglishm',
  Number: 'inputidnum',
  Mobile: 'mobileHolder',
} as const satisfies Partial<Record<DocumentField, TextKey>>;
