import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { IdentityService } from '~/core/identity/identity.service';
import { TabTmcMyQlvPage } from './tab-tmc-my-qlv.page';

describe('the my tab of company users', () => {
  const member = 'ApiMemberUrl-Member-Get';
  const count = 'ApiAccountUrl-Message-GetCount';

  it('shows each user and company anew, and a changed avatar', async () => {
    const backend = new FakeBackend();
    const setName = (name: string) =>
      (backend.answers[member] = {
        Status: true,
        Data: { RealName: name, HeadUrl: 'https://example.com/a.png?sign=v1' },
      });
    backend.answers['TmcApiHomeUrl-Tmc-GetTmc'] = { Status: true, Data: { Code: 'XLKJ' } };
    backend.answers[count] = { Status: true, Data: { Count: 4 } };
    TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
    const logIn = (Numbers: object) =>
      TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers });

    setName('李雨桐');
    logIn({ TmcId: '1' });
    const screen: HTMLElement = TestBed.createComponent(TabTmcMyQlvPage).nativeElement;
    const shows = (text: string) => vi.waitFor(() => expect(screen.textContent).toContain(text));
    await shows('李雨桐');
    await shows('组织编码：XLKJ');
    expect(screen.textContent).not.toContain('我的消息');
    expect(backend.of(count)).toEqual([]);

    setName('王海涛');
    logIn({ TmcId: '2', AgentId: '3' });
    await shows('王海涛');
    await vi.waitFor(() => expect(screen.querySelector('ion-badge')?.textContent).toBe('4'));

    const enter = () => {
      screen.dispatchEvent(new CustomEvent('ionViewWillLeave'));
      screen.dispatchEvent(new CustomEvent('ionViewWillEnter'));
    };
    setName('王小涛');
    enter();
    await vi.waitFor(() => expect(backend.of(count)).toHaveLength(2));
    expect(screen.textContent).toContain('王海涛');
    CoreHelper.setRouteData(true);
    enter();
    await shows('王小涛');
    expect(CoreHelper.getRouteData()).toBe(false);
  });
});
