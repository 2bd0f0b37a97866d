import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeBackend } from '~/core/api/fake-backend';
import { setServerHosts } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { windowMsgSource } from '~/core/helper/sources';
import { taskAddress, taskTitle } from './task-page';
import { TmcApprovalTaskPage } from './tmc-approval-task.page';

it('gives the login to the pages of the system alone', () => {
  setServerHosts({ Tasks: 'https://tasks.example.com' });
  vi.spyOn(CoreHelper, 'getTicket').mockReturnValue('a+b');
  const address = (TaskUrl?: string) => taskAddress({ Id: '7', VariablesObj: { TaskUrl } });
  expect(address('https://tasks.example.com/do?x=1')).toMatch(
    /\?x=1&taskid=7&ticket=a%2Bb&isApp=true&lang=/,
  );
  expect(address('https://elsewhere.example.org/do')).toContain('?taskid=7&ticket=&isApp=true');
  expect(address()).toBe('');
  setServerHosts({});
  vi.restoreAllMocks();
});

it('titles a page by what stands between the marks', () => {
  expect(['【出差申请】王五', '王五', undefined].map(taskTitle)).toEqual(['出差申请', '', '']);
});

it('shows the tasks of a tab and loads them anew when a task page has been left', async () => {
  const backend = new FakeBackend();
  const method = 'TmcApiOrderUrl-Task-List';
  backend.answers[method] = ({ fields }) => ({
    Status: true,
    Data: fields['Data']!.includes('"Type":2')
      ? [{ Id: '2', Name: '【出差申请】王五', StatusPicName: 'Refuse' }]
      : [{ Id: '1', Name: '不显示', Tag: 'TravelForm' }],
  });
  TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
  const screen = TestBed.createComponent(TmcApprovalTaskPage).nativeElement as HTMLElement;
  await vi.waitFor(() => expect(screen.querySelector('ion-item')).toBeTruthy());
  expect(screen.textContent).not.toContain('不显示');

  screen.querySelectorAll<HTMLElement>('.ui-tabs button')[1]!.click();
  await vi.waitFor(() => expect(screen.querySelector('.stamp')?.textContent).toBe('已拒绝'));

  windowMsgSource.emit(new MessageEvent('message', { data: { type: 'back' } }));
  await vi.waitFor(() => expect(backend.of(method)).toHaveLength(3));
  expect(backend.of(method)[2]!.fields['Data']).toContain('"Type":2');

  backend.answers[method] = { Status: false, Message: '系统繁忙' };
  screen.querySelectorAll<HTMLElement>('.ui-tabs button')[0]!.click();
  await vi.waitFor(() =>
    expect(screen.querySelector('[role=alert]')?.textContent).toContain('系统繁忙'),
  );
});

it('shows every task that waits, also when some are decided elsewhere meanwhile', async () => {
  let waiting = Array.from({ length: 50 }, (_, i) => ({ Id: `${i + 1}`, Name: `任务${i + 1}。` }));
  const backend = new FakeBackend();
  backend.answers['TmcApiOrderUrl-Task-List'] = ({ fields }) => {
    const from = JSON.parse(fields['Data']!).PageIndex * 20;
    return { Status: true, Data: waiting.slice(from, from + 20) };
  };
  backend.answers['TmcApiOrderUrl-Task-GetWaitingCount'] = () => ({
    Status: true,
    Data: { DataCount: waiting.length },
  });
  TestBed.configureTestingModule({ providers: [backend.provide(), provideRouter([])] });
  const screen = TestBed.createComponent(TmcApprovalTaskPage).nativeElement as HTMLElement;
  const names = () =>
    Array.from(screen.querySelectorAll<HTMLElement>('ion-label'), (row) => row.innerText.trim());
  await vi.waitFor(() => expect(screen.querySelector('ion-badge')?.textContent).toBe('50'));

  waiting = waiting.slice(5);
  screen.querySelector('ion-infinite-scroll')!.dispatchEvent(new CustomEvent('ionInfinite'));
  await vi.waitFor(() => expect(names()).toEqual(waiting.slice(0, 40).map(({ Name }) => Name)));
});
