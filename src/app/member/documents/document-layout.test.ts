/*
 * Checks which rows the document form shows and what it reports as wrong with a value, for each
 * purpose the form serves. Two tables hold one test per row; the last test adds rules from the
 * server. An empty expected text means that nothing is wrong. The messages are compared word for
 * word, so changing one in the layout fails here.
 */
import { CredentialsType } from '~/core/records/enums';
import { today } from '~/core/time/today';
import {
  DocumentField,
  DocumentLayout,
  DocumentLayouts,
  faultOf,
  fieldsOf,
} from './document-layout';
import { DocumentRecord, newDocument } from './document-record';

const { IdCard, Passport, HmPass } = CredentialsType;
const { staff, outsider, booking } = DocumentLayouts;

// The rows are joined with spaces, so their order is tested as well as their presence. The
// passport gives its type as the text '2', and Country and IssueCountry appear only if typeOf
// still recognises it.
it.each<[string, DocumentRecord, DocumentLayout, string]>([
  ['identity card', { Type: IdCard }, staff, 'Name Type Number'],
  ['identity card of another traveller', { Type: IdCard }, outsider, 'Name Type Number Mobile'],
  [
    'passport, its type as text',
    { Type: '2' as never, isPassPortEnglish: true },
    staff,
    'Surname Givenname Gender Type Number ExpirationDate Country IssueCountry Birthday',
  ],
  ['other type', { Type: HmPass }, staff, 'Name Gender Type Number ExpirationDate Birthday'],
])('the rows of the form: %s', (_, document, layout, rows) =>
  expect(fieldsOf(document, layout).join(' ')).toBe(rows),
);

// Length is checked before spelling and counts code points: twenty characters that take 40 UTF-16
// units pass, 21 fail. The ID number ending in 21 has the right shape and fails on its check
// digit, while month 13 already fails the pattern. Fifteen digits pass for staff but not while
// booking. A document that expires today counts as expired.
it.each<[DocumentField, DocumentRecord, DocumentLayout, string]>([
  ['Name', { Name: ' ' }, staff, '请输入姓名'],
  ['Name', { Name: '名'.repeat(21) }, staff, '长度不能超过20个字符'],
  ['Name', { Name: '𠮷'.repeat(20), Type: IdCard }, booking, ''],
  ['Name', { Name: 'LI', Type: IdCard }, staff, '证件姓名，请输入中文'],
  ['Name', { Name: ' 王 秀英 ', Type: IdCard }, staff, ''],
  ['Name', { Name: 'LI YUTONG😀', Type: HmPass }, staff, '证件姓名，请输入中文、英文或者拼音'],
  ['Name', { Name: 'LI', Type: IdCard }, booking, '证件姓名，请输入中文'],
  ['Name', { Name: '李', Type: Passport }, booking, '证件姓名，请输入英文或者拼音'],
  ['Surname', { Surname: '李', Type: Passport }, staff, '请输入拼音/英文'],
  ['Surname', { Surname: "O'BRIEN", Type: Passport }, staff, ''],
  ['Givenname', { Givenname: 'JOHN PAUL', Type: Passport }, booking, ''],
  ['Number', { Number: '', Type: IdCard }, staff, '请输入证件号码'],
  ['Number', { Number: '11010519491231002X', Type: IdCard }, booking, ''],
  ['Number', { Number: '110105 19491231 002x', Type: IdCard }, staff, ''],
  ['Number', { Number: '110105194913310021', Type: IdCard }, staff, '请输入正确的身份证号码'],
  ['Number', { Number: '110105491231002', Type: IdCard }, staff, ''],
  ['Number', { Number: '110105491231002', Type: IdCard }, booking, '请填写正确的18位身份证号码'],
  ['Number', { Number: '110105194912310021', Type: IdCard }, staff, '请填写正确的18位身份证号码'],
  ['Number', { Number: 'E1', Type: Passport }, staff, ''],
  ['Gender', newDocument({ Type: Passport }), staff, '请选择性别'],
  ['ExpirationDate', {}, staff, '请选择证件有效期'],
  ['ExpirationDate', { ExpirationDate: today() }, staff, '证件已过期'],
  ['ExpirationDate', { ExpirationDate: '2999/01/01' }, staff, ''],
  ['Mobile', { Mobile: '1' }, outsider, ''],
  ['Mobile', { Mobile: '139000001011' }, outsider, '手机号不能超过11位'],
  ['Mobile', { Mobile: '13a' }, outsider, '请输入正确手机号'],
])('%s of %j', (field, document, layout, fault) =>
  expect(faultOf(field, document, layout)).toBe(fault),
);

it("adds the server's own rules to a document that is typed while booking", () => {
  // The pattern has no message of its own, so that of the rule around it is expected.
  const rules = [{ Name: 'Mobile', Message: '号码有误', Rules: [{ Pattern: '^1[3-9]' }] }];
  expect(faultOf('Mobile', { Mobile: '12' }, booking, rules)).toBe('号码有误');
  // '12' is all digits and short enough for the form's own check, and the layout for outsiders
  // ignores the server's rules.
  expect(faultOf('Mobile', { Mobile: '12' }, outsider, rules)).toBe('');
});
