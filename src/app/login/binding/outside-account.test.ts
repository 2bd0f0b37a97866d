import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { startParams } from '~/core/start/start-params';
import { AccountWechatPage } from '../account-wechat/account-wechat.page';
import { codePage, markAsked, outsideAccounts } from './outside-accounts';

const method = (action: string) => `ApiPasswordUrl-Wechat-${action}`;

describe('outside accounts', () => {
  let backend: FakeBackend;
  const ask = vi.fn(async () => false);

  beforeEach(() => {
    backend = new FakeBackend();
    backend.answers[method('List')] = { Status: true, Data: [{ Id: '1', Name: '小林' }] };
    backend.answers[method('Bind')] = { Status: true, Message: '绑定成功' };
    TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
    vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    vi.spyOn(CoreHelper, 'ask').mockImplementation(ask);
    ask.mockClear();
  });
  afterEach(() => {
    vi.restoreAllMocks();
    CoreHelper.setTicket('');
    for (const name of Object.keys(startParams)) delete startParams[name];
  });

  async function open(query: Record<string, string>): Promise<HTMLElement> {
    Object.assign(startParams, query);
    const fixture = TestBed.createComponent(AccountWechatPage);
    const page: HTMLElement = fixture.nativeElement;
    await vi.waitFor(() => expect(page.textContent).toContain('小林'));
    return page;
  }

  const bound = () => backend.of(method('Bind')).map(({ fields }) => JSON.parse(fields['Data']!));

  it('get their code with what the app was started with, encoded', () => {
    CoreHelper.setTicket('a+b=');
    const query = { path: 'x', islogin: 'true', LARKCODE: 'old', goods: 'a&b' };
    // A link may name a domain, but the ticket goes to no stranger's.
    for (const [domain, sent] of [
      ['h5.example.com', 'h5.example.com'],
      ['stranger.test', 'example.com'],
      ['x@example.com/', 'example.com'],
    ]) {
      Object.assign(startParams, query, { domain });
      expect(codePage(outsideAccounts.lark)).toBe(
        `${CoreHelper.getApiUrl()}/home/GetLarkCode?domain=${sent}&ticket=a%2Bb%3D&path=account-lark&goods=a%26b`,
      );
    }
  });

  it('are bound once with the code that the user went to get', async () => {
    markAsked('account-wechat');
    await open({ path: 'account-wechat', wechatcode: 'c', wechatminicode: 'm' });
    await vi.waitFor(() => expect(bound()).toEqual([{ Code: 'c' }]));
    expect(startParams).toEqual({ path: 'account-wechat', wechatminicode: 'm' });

    ask.mockResolvedValueOnce(true);
    startParams['wechatmininickname'] = 'n';
    await open({});
    const second = { Code: 'm', NickName: 'n', SdkType: 'Mini' };
    await vi.waitFor(() => expect(bound()).toEqual([{ Code: 'c' }, second]));
  });

  it("are not bound with a stranger's code, nor with that of another screen", async () => {
    await open({ path: 'account-lark', wechatcode: 'c' });
    expect(ask).not.toHaveBeenCalled();
    await open({ path: 'account-wechat' });
    await vi.waitFor(() => expect(ask).toHaveBeenCalledOnce());
    expect(bound()).toEqual([]);
  });

  it('stay in the list when the backend refuses to remove them', async () => {
    backend.answers[method('Remove')] = { Status: false, Message: '请稍后再试' };
    const page = await open({});
    page.querySelector<HTMLElement>('ion-item-option')!.click();
    await vi.waitFor(() => expect(CoreHelper.alert).toHaveBeenLastCalledWith('请稍后再试'));
    expect(page.textContent).toContain('小林');
  });
});
