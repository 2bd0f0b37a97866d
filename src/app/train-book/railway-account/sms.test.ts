import { describe, expect, it } from 'vitest';
import { smsInstruction, smsLink } from './sms';

describe('smsInstruction', () => {
  it.each([
    ['请使用13800001234发短信999到12306', '请使用13800001234发短信999到12306', '999'],
    ['乘客未核验：请用13800001234编辑666发送至12306', '请使用13800001234发短信666到12306', '666'],
    [
      '13800001234-1234/13900001234-5678',
      '使用手机号13800001234,发送验证码1234到12306进行手机身份验证(验证码30分钟内有效)\r\n' +
        '使用手机号13900001234,发送验证码5678到12306进行手机身份验证(验证码30分钟内有效)',
      '5678',
    ],
  ])('%s', (message, text, body) => expect(smsInstruction(message)).toEqual({ text, body }));

  it.each([
    '',
    '订单202612230001234已发出，请联系客服4008001234',
    '余票不足，请用13800001234联系12306',
    '请使用13800001234发短信到12306',
    '请使用手机号发短信999到12306',
    '订单2026113800001234-1暂不可出票',
  ])('leaves other refusals as they are: %s', (message) =>
    expect(smsInstruction(message)).toBeUndefined(),
  );

  it('keeps the text inside the link', () => {
    expect(smsLink('666', true)).toBe('sms:12306&body=666');
    expect(smsLink('6&to=1', false)).toBe('sms:12306?body=6%26to%3D1');
  });
});
