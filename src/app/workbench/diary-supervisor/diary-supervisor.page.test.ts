/*
 * Drives the supervisor's list through a fake backend that refuses the answer, and checks that the
 * message is shown and the row stays unchanged.
 */
import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { DiarySupervisorPage } from './diary-supervisor.page';

it('shows an entry as answered only once the server has taken the answer', async () => {
  const backend = new FakeBackend();
  const entry = { Id: '7', Content: '报告', Status: 1, StatusName: '进行中', Reply: '请抓紧' };
  backend.answers['BpmApiHomeUrl-DiarySupervisor-List'] = { Status: true, Data: [entry] };
  const modify = 'BpmApiHomeUrl-DiarySupervisor-Modify';
  // A reply with Status false has to reach the page as a failure whose reason is this Message.
  backend.answers[modify] = { Status: false, Message: '系统繁忙' };
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  TestBed.configureTestingModule({ providers: [backend.provide()] });
  const screen = TestBed.createComponent(DiarySupervisorPage).nativeElement as HTMLElement;
  await vi.waitFor(() => expect(screen.querySelector('.diary ion-button')).toBeTruthy());
  // Taken before the click, to be compared once the alert shows that the request is over.
  const before = screen.querySelector('dl')!.textContent;
  screen.querySelector<HTMLElement>('.diary ion-button')!.click();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('系统繁忙'));
  expect(screen.querySelector('dl')!.textContent).toBe(before);
  // The entry has more fields than these, yet only three may be sent. The quick answer repeats the
  // Reply already there and adds the finishing time to the minute.
  expect(JSON.parse(backend.of(modify)[0]!.fields['Data']!)).toEqual({
    Id: '7',
    Reply: '请抓紧',
    FinishTime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d$/),
  });
  alert.mockRestore();
});
