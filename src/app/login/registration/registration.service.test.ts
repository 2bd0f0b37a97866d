/*
 * Tests registration by code from the parsing of a scanned text to the login, with the real
 * services and screen on a fake backend. The helper register puts a form into RegistrationService,
 * opens the screen and presses its button; the cases then look at the calls that the backend
 * recorded. Entering the app and the identity check are replaced, so a login ends at enterApp,
 * which the tests wait for.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeBackend, type FakeCall } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { RegistrationRegisterQrcodePage } from '../registration-register-qrcode/registration-register-qrcode.page';
import { LoginService } from '../login.service';
import type { QrCodeRegisterInfo, QrCodeRegisterResult } from './qr-code-records';
import { RegistrationService } from './registration.service';

const registerMethod = 'ApiRegisterUrl-Home-RegisterMobile';
const own = () => CoreHelper.getApiUrl();

describe('registration by code', () => {
  let backend: FakeBackend;
  // Made once for the whole suite, so clearAllMocks has to wipe their calls before each test.
  const alert = vi.fn(async () => null);
  const enterApp = vi.fn(async () => undefined);

  beforeEach(() => {
    vi.clearAllMocks();
    backend = new FakeBackend();
    TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
    vi.spyOn(CoreHelper, 'alert').mockImplementation(alert);
    vi.spyOn(TestBed.inject(LoginService), 'enterApp').mockImplementation(enterApp);
    vi.spyOn(TestBed.inject(IdentityService), 'identityCheck').mockResolvedValue();
    backend.answers['ApiLoginUrl-Home-Login'] = { Status: true, Data: { Id: '1', Ticket: 't' } };
    // Both logins answer with a Ticket, since RegisteredLogin goes on to enterApp only with one.
    backend.answers['ApiLoginUrl-Home-MobileLogin'] = backend.answers['ApiLoginUrl-Home-Login'];
  });
  afterEach(() => {
    vi.restoreAllMocks();
    CoreHelper.setTicket('');
  });

  it('has codes read by the own hosts alone, or where the settings say', async () => {
    const service = TestBed.inject(RegistrationService);
    const form = { QrCodeKey: 'key', Infos: [{ Tag: 'Name', Name: '姓名' }] };
    backend.answers['parse'] = { Status: true, Data: form };
    // The settings name no scan address here, so the host in the code itself is tested and turned
    // down.
    expect(await service.getQrCodeRegisterResult('https://a.example/parse?codeinfo=1')).toEqual({
      ok: false,
      errmsg: '扫码解析出错',
    });
    // Refused before a request went out, not after a failed one.
    expect(backend.of('parse')).toEqual([]);
    // The part before the question mark becomes the address, and codeinfo is sent decoded: a%20b
    // arrives as "a b".
    const code = `${own()}/parse?codeinfo=a%20b`;
    expect(await service.getQrCodeRegisterResult(code)).toMatchObject({ ok: true });
    expect(backend.of('parse')[0]!.fields['codeinfo']).toBe('a b');
    // A form needs both a key and at least one field; each of these lacks one of the two.
    for (const part of [{ QrCodeKey: 'key', Infos: [] }, { Infos: form.Infos }]) {
      backend.answers['parse'] = { Status: true, Data: part };
      expect(await service.checkIfCanRegister(code)).toEqual({ ok: false });
    }
  });

  /** Fills in the form as the user sees it, and sends it. */
  async function register(fields: QrCodeRegisterInfo[], more: QrCodeRegisterResult = {}) {
    // Has to precede createComponent, because the screen reads the fields and fills the birthday
    // in while it is constructed.
    TestBed.inject(RegistrationService).qrCodeModelResult = {
      QrCodeKey: 'key',
      Infos: fields,
      ...more,
    };
    const fixture = TestBed.createComponent(RegistrationRegisterQrcodePage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    page.querySelector<HTMLElement>('[role=checkbox]')!.click();
    // The click does not wait for the sending, so callers wait for its effects themselves.
    page.querySelector<HTMLElement>('.ui-pad ion-button')!.click();
    return page;
  }

  const mobile = { Tag: 'Mobile', Name: '手机号', Value: '13900000000', IsAllowModify: true };

  it('sends what may be changed, and logs in with the code', async () => {
    // Upper case on purpose: the screen compares the code without regard to case.
    backend.answers[registerMethod] = { Status: false, Code: 'EXIST' };
    const page = await register(
      [
        { Tag: 'Gender', Name: '性别', Value: '男' },
        { Tag: 'CredentialsNumber', Name: '证件号', Value: '310101199203154219' },
        {
          Tag: 'CredentialsBirthday',
          Name: '生日',
          Value: '0001-01-01',
          ControlType: 'Date',
          IsAllowModify: true,
        },
        { ...mobile, MobileCode: '123456' },
      ],
      { RegisterUrl: 'https://a.example/register' },
    );
    // The gender may not be changed, so there is nothing to choose from.
    expect(page.querySelector('ion-radio')).toBeNull();
    await vi.waitFor(() => expect(enterApp).toHaveBeenCalledOnce());
    const [{ url, fields }] = backend.of(registerMethod) as [FakeCall];
    // An exact match, which also proves that the fixed gender and identity number stay out. The
    // birthday 0001-01-01 counts as unknown and is taken from digits 7 to 14 of the identity
    // number: 19920315 gives 1992-03-15.
    expect(JSON.parse(fields['Data']!)).toEqual({
      Password: '',
      SurePassword: '',
      CredentialsBirthday: '1992-03-15',
      Mobile: '13900000000',
      MobileCode: '123456',
      RegisterType: 'QrCode',
      QrCodeKey: 'key',
    });
    // The form's RegisterUrl lies on a host that mayHaveTicket turns down, so the method's usual
    // address is used.
    expect(url).not.toContain('a.example');
    // An existing account with a changeable number and an SMS code takes the byCode path.
    expect(backend.of('ApiLoginUrl-Home-MobileLogin')).toHaveLength(1);
  });

  it('logs in with the new password when the number is fixed', async () => {
    backend.answers[registerMethod] = { Status: true };
    // There is no MobileCode on this field, so success leads to byPassword.
    await register([{ ...mobile, IsAllowModify: false }]);
    await vi.waitFor(() => expect(enterApp).toHaveBeenCalledOnce());
    expect(backend.of('ApiLoginUrl-Home-Login')).toHaveLength(1);
  });

  it('needs a mobile number', async () => {
    // Without fields there is no mobile field either, and the check in the screen stops before
    // sending.
    await register([]);
    expect(alert).toHaveBeenLastCalledWith('请输入手机号');
    expect(backend.of(registerMethod)).toEqual([]);
  });
});
