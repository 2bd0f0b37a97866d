import { englishNotifyLanguages, notifyLanguages } from '~/booking/form/contacts';

/** What a form says in which nothing is folded: English ones, and some others. */
export interface PlainWords {
  readonly language: string;
  readonly languages: typeof notifyLanguages;
  readonly skip: string;
  readonly fee: string;
  /** Follows the fee. */
  readonly currency: string;
  readonly approver: string;

  readonly reason: { readonly Excess: string; readonly Other: string };
  readonly expense: { readonly FeeType: string };
  readonly costCenter: { readonly CostCenter: string; readonly Other: string };
  readonly department: { readonly department: string; readonly other: string };
  readonly contacts: string;
  readonly mobile: string;
  readonly mobileHint: string;
  readonly emails: string;
  readonly email: string;
  readonly emailHint: string;

  readonly approvers: string;
  readonly level: (tag?: string) => string;
  /** All approvers of a level have to agree, or any of them. */
  readonly all: string;
  readonly any: string;
}

export const englishWords: PlainWords = {
  language: 'Notification language:',
  languages: englishNotifyLanguages,
  skip: 'Skip approval:',
  fee: 'Service fee:',
  currency: 'RMB',
  approver: 'Approved by:',

  reason: { Excess: 'Excess reason', Other: 'Other' },
  expense: { FeeType: 'FeeType' },
  costCenter: { CostCenter: 'Cost center', Other: 'Other' },
  department: { department: 'Department', other: 'Other' },
  contacts: 'Contact information:',
  mobile: 'Contact number',
  mobileHint: 'Please enter another number',
  emails: 'Contact email:',
  email: 'Order email:',
  emailHint: 'Please enter another email',

  approvers: 'Approved by:',
  level: (tag) => `第${tag}级审批:`,
  all: 'All pass',
  any: 'Any pass',
};

export const chineseWords: PlainWords = {
  language: '通知语言:',
  languages: notifyLanguages,
  skip: '跳过审批:',
  fee: '服务费:',
  currency: '元',
  approver: '审批人:',

  reason: { Excess: '超标原因', Other: '其他原因' },
  expense: { FeeType: '费用类别' },
  costCenter: { CostCenter: '成本中心', Other: '其他' },
  department: { department: '部门', other: '其他' },
  contacts: '联系方式',
  mobile: '其他号码:',
  mobileHint: '请输入其他号码',
  emails: '联系邮箱',
  email: '其他邮箱',
  emailHint: '请输入其他邮箱',

  approvers: '审批人',
  level: (tag) => `第${tag}级审批:`,
  all: '所有通过',
  any: '任意通过',
};
