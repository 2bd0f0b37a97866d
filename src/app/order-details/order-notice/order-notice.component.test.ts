/*
 * Drives the notice dialog through its rendered elements, with the message service and the modal
 * controller replaced by fakes. open builds the component and waits until its templates show; the
 * tests queue server replies and then read the page, the alerts or what dismiss was given.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { FakeApi } from '~/core/api/fake-api';
import { OrderMessages } from '~/core/company/order-messages';
import { CoreHelper } from '~/core/helper/core-helper';
import { OrderNoticeComponent } from './order-notice.component';

/**
 * The list lacks FlightIssue, so the component has to fall back to its first entry, Changed.
 */
const messages = {
  getEmailTemplateSelectItemList: vi.fn(async () => [{ Value: 'Changed', Text: '改签通知' }]),
  getFlightMessage: vi.fn(),
  GetFlightEmail: vi.fn(),
};
const dismiss = vi.fn(async () => true);

async function open(kind: 'sms' | 'email', recipient = '138') {
  TestBed.configureTestingModule({
    providers: [
      ...new FakeApi({}).providers,
      { provide: OrderMessages, useValue: messages },
      { provide: ModalController, useValue: { dismiss } },
    ],
  });
  const fixture = TestBed.createComponent(OrderNoticeComponent);
  // The inputs are set before the first change detection, since the component reads the required
  // ones as soon as it starts to load.
  fixture.componentRef.setInput('kind', kind);
  fixture.componentRef.setInput('orderTicketId', '7');
  fixture.componentRef.setInput('recipient', recipient);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const send = () => element.querySelector<HTMLElement>('[slot=end] ion-button')!.click();
  // Takes the place of a choice in Ionic's select, which reports it by ionChange with the value in
  // detail.
  const chooseLanguage = (value: string) =>
    element
      .querySelector('ion-select')!
      .dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
  const isLoaded = () => expect(element.textContent).not.toContain('正在加载');
  await vi.waitFor(() => expect(element.textContent).toContain('模板'));
  return { element, send, chooseLanguage, isLoaded };
}

describe('a notice about an order', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  beforeEach(() => {
    // Drops the calls of the test before, which the checks on alert and dismiss would otherwise
    // still see.
    vi.clearAllMocks();
    alert.mockResolvedValue(null);
  });
  afterAll(() => alert.mockRestore());

  it('takes the first template when the usual one is missing, and the newest choice alone', async () => {
    // Keeps the first reply open until the test calls answer, so that it can arrive after the
    // reply to the later choice.
    let answer: (reply: object) => void = () => undefined;
    messages.getFlightMessage.mockReturnValueOnce(new Promise((done) => (answer = done)));
    const { chooseLanguage, isLoaded, send } = await open('sms');
    const asked = messages.getFlightMessage;
    await vi.waitFor(() => expect(asked).toHaveBeenCalledWith('Changed', '7', 'cn'));
    messages.getFlightMessage.mockResolvedValueOnce({ Body: 'Changed', ToMobiles: ['139'] });
    chooseLanguage('en');
    await vi.waitFor(isLoaded);
    answer({ Body: '已改签' });
    // Gives the late reply a turn of the event loop to be handled. Without the wait the check
    // could pass before the old text had its chance to replace the new one.
    await new Promise((done) => setTimeout(done));
    send();
    // The traveller's own number comes first, then the one from the reply; the late 已改签 must not
    // appear.
    expect(dismiss).toHaveBeenCalledWith({
      recipients: ['138', '139'],
      subject: '',
      content: 'Changed',
    });
  });

  it('says why a template is missing, and what an e-mail still lacks', async () => {
    messages.GetFlightEmail.mockRejectedValueOnce('模板不存在');
    const { isLoaded, send } = await open('email', '');
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('模板不存在'));
    await vi.waitFor(isLoaded);
    send();
    // The subject and the text are missing as well, but done() names only the first gap it finds.
    expect(alert).toHaveBeenLastCalledWith('邮件地址不能为空');
    expect(dismiss).not.toHaveBeenCalled();
  });

  it('shows the server’s e-mail as it will look, without its scripts', async () => {
    const Body = '<b>出票</b><img src="x" onerror="alert(1)">';
    messages.GetFlightEmail.mockResolvedValueOnce({ Subject: '通知', Body, ToEmails: ['a@b'] });
    const { element } = await open('email', 'a@b');
    await vi.waitFor(() => expect(element.querySelector('.markup b')?.textContent).toBe('出票'));
    expect(element.querySelector('[onerror]')).toBeNull();
    // The reply names the same address as the recipient input, which must not become a second
    // chip.
    expect(element.querySelectorAll('.ui-chip:not(.is-add)')).toHaveLength(1);
  });
});
