import { describe, expect, it } from 'vitest';
import { newGuarantee } from '~/booking/form/card-guarantee';
import { cardFault, isGuaranteeDue, monthsOf, orderCardOf } from './guarantee-rules';

const window = {
  GuaranteeStartTime: '2030-05-01 18:00:00',
  GuaranteeEndTime: '2030-05-02T06:00:00',
};
const empty = newGuarantee();
const card = {
  creditCardInfo: {
    ...empty.creditCardInfo,
    creditCardType: 'VI',
    creditCardNumber: ' 40 00',
    cardCredentialsMobile: '138',
    creditCardCvv: '123',
    expirationYear: '2031',
    expirationMonth: '5',
  },
  creditCardPersionInfo: { credentialType: '1', credentialNumber: '33' },
};

describe('the card for a late arrival', () => {
  it.each([
    ['2030-05-01 17:59:59', window, false],
    ['2030-05-01 18:00:00', window, true],
    ['2030-05-02 6:00:00', window, true],
    ['2030-05-02 6:00:01', window, false],
    ['2030-05-01 20:00:00', { GuaranteeStartTime: window.GuaranteeStartTime }, false],
    ['', window, false],
    ['2030-05-01 20:00:00', undefined, false],
  ])('is due for who arrives at %s', (arrival, times, isDue) => {
    expect(isGuaranteeDue(arrival, times)).toBe(isDue);
  });

  it('ends this year in a month that is still to come', () => {
    const now = new Date(2030, 10, 5);
    expect(monthsOf('2030', now)).toEqual(['11', '12']);
    expect(monthsOf('2031', now)).toHaveLength(12);
  });

  it('is asked for what the product needs of it', () => {
    const { creditCardInfo, creditCardPersionInfo } = card;
    const without = (change: object) => ({
      creditCardInfo: { ...creditCardInfo, ...change },
      creditCardPersionInfo,
    });
    const all = { mobile: true, expiry: true };
    expect(cardFault(card, 'x', all)).toBeUndefined();
    expect(cardFault(card, 'x', { holderName: true })).toEqual({
      text: '请输入持卡人姓名',
      marker: { attribute: 'creditCardPersionInfoname', id: 'x' },
    });
    expect(cardFault(without({ expirationMonth: '' }), 'x', all)?.text).toBe('请选择信用卡有效期');
    expect(cardFault(without({ cardCredentialsMobile: '' }), 'x', {})).toBeUndefined();
    expect(cardFault(empty, 'x', {})?.text).toBe('请选择信用卡类型');
  });

  it('goes out with every key, whatever is missing', () => {
    expect(orderCardOf(card, 'CardCredentialsMobile')).toEqual({
      Number: '4000',
      Description: '',
      Variables:
        '{"CredentialsName":"","CredentialsNumber":"33","CredentialsType":"1","Year":"2031",' +
        '"Month":5,"Cvv":"123","VendorCode":"VI","CardCredentialsMobile":"138"}',
    });
  });
});
