import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { FakeApi } from '~/core/api/fake-api';
import type { ResponseEntity } from '~/core/api/response-entity';
import { Refused } from '~/core/api/unanswered';
import { HrService } from '~/core/company/hr.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import { RailwayAccount } from './railway-account';
import { Validate12306Component } from './validate12306.component';

const bound = { Name: 'lin_xt2046', Number: 'secret' };
const reply = (change: Partial<ResponseEntity>) => change as ResponseEntity;

function fakeCalls() {
  return {
    getBindAccountNumber: vi.fn(async () => bound),
    bind12306: vi.fn(async () => reply({ Status: true })),
    codeValidateAndBind12306: vi.fn(async () => reply({ Status: true })),
    Unbind12306: vi.fn(async () => null),
  };
}

describe('the account at the railway', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  beforeEach(() => void alert.mockReset().mockResolvedValue(true));
  afterAll(() => alert.mockRestore());

  describe('for a booking', () => {
    async function start(results: unknown[], isSelf = false) {
      const calls = fakeCalls();
      const modal = vi.fn(async () => results.shift());
      TestBed.configureTestingModule({
        providers: [
          { provide: Overlays, useValue: { modal } },
          { provide: HrService, useValue: { isSelfBookType: async () => isSelf } },
        ],
      });
      return {
        calls,
        modal,
        account: TestBed.runInInjectionContext(() => new RailwayAccount(calls)),
      };
    }

    it('is checked for each order, until the user gives up', async () => {
      const typed = { Name: 'other_name1', Number: 'new' };
      const { account, modal } = await start([undefined, false, typed, undefined]);
      expect(await account.verify(true)).toEqual(typed);
      expect(modal.mock.calls.map((call: unknown[]) => call[1])).toMatchObject([
        { name: bound.Name, password: bound.Number, isNamePasswordValidateFail: true },
        { isNamePasswordValidateFail: false },
        { isNamePasswordValidateFail: false },
      ]);
      expect(account.shownName()).toBe('oth****ame1');
      alert.mockResolvedValue(false);
      expect(await account.verify()).toBeUndefined();
    });

    it('has an order sent again only where its refusal wants proof, and tells of an SMS', async () => {
      const { account } = await start([bound], true);
      const refusals = [new Refused('请先核验', 'MessageCodeValidate'), new Refused('余票不足')];
      const told: boolean[] = [];
      const sent: unknown[] = [];
      await account.order(false, async () => {
        expect(await account.isReady()).toBe(true);
        sent.push(account.proof);
        told.push(await account.refused(refusals.shift()));
      });
      expect(told).toEqual([true, false]);
      expect(sent).toEqual([
        { IsOfficialBooked: false },
        { IsOfficialBooked: true, AccountNumber: bound },
      ]);
      expect(alert).toHaveBeenCalledExactlyOnceWith('请先核验', true);
      expect(await account.refused(new Refused('13800001234-1234'))).toBe(true);
      expect(alert).toHaveBeenLastCalledWith(expect.stringContaining('发送验证码1234到12306'));
    });

    it('comes without the notice for who books for himself', async () => {
      const { account } = await start([bound], true);
      await account.switchAccount();
      expect(alert).not.toHaveBeenCalled();
      expect(account.shownName()).toBe('lin****046');
    });
  });

  describe('in its window', () => {
    async function open(inputs = {}) {
      const calls = fakeCalls();
      const modals = { dismiss: vi.fn(async () => true) };
      TestBed.configureTestingModule({
        providers: [...new FakeApi({}).providers, { provide: ModalController, useValue: modals }],
      });
      const fixture = TestBed.createComponent(Validate12306Component);
      for (const [name, value] of Object.entries({ calls, ...inputs })) {
        fixture.componentRef.setInput(name, value);
      }
      await fixture.whenStable();
      const element: HTMLElement = fixture.nativeElement;
      const submit = async () => {
        element.querySelector('form')!.dispatchEvent(new Event('submit'));
        await vi.waitFor(() =>
          expect(alert.mock.calls.length + modals.dismiss.mock.calls.length).toBe(1),
        );
        await fixture.whenStable();
      };
      return { calls, modals, element, fixture, submit };
    }

    it('starts with the bound one, and closes with the one that the railway takes', async () => {
      const { calls, modals, submit } = await open();
      await submit();
      expect(calls.bind12306).toHaveBeenCalledWith({ name: 'lin_xt2046', password: 'secret' });
      expect(modals.dismiss).toHaveBeenCalledExactlyOnceWith(bound);
    });

    it('gives the account that the railway took, whatever is read meanwhile', async () => {
      const calls = fakeCalls();
      const reading = Promise.withResolvers<typeof bound>();
      calls.getBindAccountNumber.mockReturnValue(reading.promise);
      calls.bind12306.mockImplementation(async () => {
        reading.resolve(bound);
        await new Promise((resolve) => setTimeout(resolve));
        return reply({ Status: true });
      });
      const { modals, submit } = await open({ calls, name: 'other', password: 'new' });
      await submit();
      expect(modals.dismiss).toHaveBeenCalledExactlyOnceWith({ Name: 'other', Number: 'new' });
    });

    it.each([
      [
        { Code: 'TrainCheckPassenger', Message: '13800001234/777' },
        '发送 777至12306请您用手机尾号1234发送短信777至12306',
        '13800001234/777',
      ],
      [
        { Code: 'MessageCodeValidate', Message: '请先_发送短信888至12306或人脸核验_再试' },
        '发送 888至12306发送短信888至12306',
        '请先_发送短信888至12306或人脸核验_再试',
      ],
      [{ Code: 'MessageCodeValidate', Message: '' }, '登录12306', '验证码错误'],
      [{ Code: 'PasswordValidate', Message: '密码错误' }, '登录12306', '密码错误,请直接预订。'],
      [{ Code: 'AccountValidate', Message: '账号不存在' }, '登录12306', '账号不存在'],
    ])('%o', async (refusal, shown, told) => {
      const { calls, element, submit } = await open();
      calls.bind12306.mockResolvedValue(reply({ Status: false, ...refusal }));
      await submit();
      expect(element.textContent!.replace(/\s*\n\s*/g, '')).toContain(shown);
      expect(alert).toHaveBeenCalledExactlyOnceWith(told);
    });

    it('logs out', async () => {
      const { element, fixture } = await open({ isNamePasswordValidateFail: true });
      expect(element.querySelector('ion-title')!.textContent).toBe('信息核验');
      element.querySelector<HTMLElement>('.bound button')!.click();
      await fixture.whenStable();
      await vi.waitFor(() => expect(element.querySelector('.bound')).toBeNull());
      expect(element.querySelector('ion-input')!.value).toBeFalsy();
    });
  });
});
