/*
 * Sends made-up message events straight to `FrameMessages.onmessage` and watches what it opens,
 * downloads or closes. Opening and downloading are mocked, so the tests see the addresses that get
 * through the checks. A real iframe in the document serves as the sender, because the code walks
 * up the windows' parents to tell whether a message comes from a frame of the app.
 */
import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { givenPage } from '~/core/api/system-hosts';
import { CoreHelper } from '~/core/helper/core-helper';
import { DownloadService } from '~/platform/downloads/download.service';
import { FrameMessages } from './frame-messages';

describe('messages of pages in frames', () => {
  const opened = vi.fn(async () => undefined);
  const downloadFile = vi.fn(async () => undefined);
  const frame = document.createElement('iframe');
  let messages: FrameMessages;

  beforeEach(() => {
    // Both mocks are made once for the whole block, so calls from an earlier test would otherwise
    // be counted again.
    vi.clearAllMocks();
    vi.spyOn(CoreHelper, 'openUrlPage').mockImplementation(opened);
    TestBed.configureTestingModule({
      providers: [
        ...new FakeApi({}).providers,
        { provide: DownloadService, useValue: { downloadFile } },
      ],
    });
    messages = TestBed.inject(FrameMessages);
    givenPage('https://a.example/insurance');
    // Outside the document an iframe has no `contentWindow`, and `send` takes its default source
    // from there at each call.
    document.body.append(frame);
  });
  afterEach(() => {
    frame.remove();
    vi.restoreAllMocks();
  });

  const send = (
    data: unknown,
    source: Window | null = frame.contentWindow,
    origin = 'https://a.example',
  ) => messages.onmessage(new MessageEvent('message', { data, source, origin }));

  it('opens and downloads addresses of the web only', async () => {
    await send({ type: 'openmodal', url: 'https://a.example/x', title: 'T' });
    // Encoded as a whole, this is no web address until it has been decoded; the next one, a bare
    // path, gets the sender's origin in front.
    await send({ type: 'openmodal', url: 'https%3A%2F%2Fb.example%2Fx' });
    await send({ type: 'openmodal', url: '/y' });
    await send({ type: 'openmodal', url: 'javascript:alert(1)' });
    await send({ type: 'openmodal', url: 'json://{"checkUrl":"https://a.example"}' });
    expect(opened.mock.calls).toEqual([
      ['https://a.example/x', { title: 'T' }],
      ['https://b.example/x', { title: '' }],
      ['https://a.example/y', { title: '' }],
    ]);
    await send({ type: 'download', url: 'https://a.example/f', fileName: 'f' });
    // Without any name nothing is downloaded, and the next one has a name but no address of the
    // web.
    await send({ type: 'download', url: 'https://a.example/f' });
    await send({ type: 'download', url: 'file:///etc/passwd', name: 'f' });
    expect(downloadFile.mock.calls).toEqual([['https://a.example/f', 'f']]);
  });

  it('does nothing for a stranger’s page, and opens no file that the app has stored', async () => {
    vi.spyOn(CoreHelper.CONFIG, 'getApiUrl').mockReturnValue('https://api.example.com');
    const file = `${location.origin}/_capacitor_file_/data/evil.html`;
    // `undefined` brings in the default frame as source, so what differs from the messages above
    // is the origin.
    await send({ type: 'openmodal', url: 'https://b.example' }, undefined, 'https://b.example');
    // A page with an opaque origin, such as a sandboxed one, reports it as the text `null`.
    await send(
      { type: 'download', url: 'https://b.example/evil', name: 'evil.html' },
      undefined,
      'null',
    );
    // These two come from the usual origin, so it is the address that is refused. The encoded one
    // shows that the check looks at the decoded form.
    await send({ type: 'openmodal', url: file });
    await send({ type: 'openmodal', url: encodeURIComponent(file) });
    expect([...opened.mock.calls, ...downloadFile.mock.calls]).toEqual([]);
  });

  it('listens to pages in its own frames, nested ones too, and to nobody else', async () => {
    const message = { type: 'openmodal', url: 'https://a.example' };
    await send(message, window);
    // Unlike `undefined`, `null` doesn't bring in the default source.
    await send(message, null);
    expect(opened).not.toHaveBeenCalled();
    const nested = frame.contentDocument!.createElement('iframe');
    frame.contentDocument!.body.append(nested);
    // The walk goes from the nested window to its parent, whose own parent is the app's window.
    await send(message, nested.contentWindow);
    expect(opened).toHaveBeenCalledTimes(1);
    // Isolation is looked up on the frame that stands in the app's document, so it also silences
    // the page nested within. The count stays at 1.
    frame.setAttribute('sandbox', 'allow-same-origin');
    await send(message, nested.contentWindow);
    frame.removeAttribute('sandbox');
    expect(opened).toHaveBeenCalledTimes(1);
  });

  it('closes the page that can go back no further', async () => {
    const modal = document.createElement('ion-modal');
    // `closeFrame` closes the top modal only if it contains an iframe.
    modal.append(document.createElement('iframe'));
    modal.dismiss = vi.fn(async () => true);
    vi.spyOn(CoreHelper.modalController, 'getTop').mockResolvedValue(modal);
    await send({ type: 'appCheckGoBack', payload: false });
    expect(modal.dismiss).not.toHaveBeenCalled();
    // The type is compared in lower case, so this spelling matches.
    await send({ type: 'appCheckGoBack', payload: true });
    expect(modal.dismiss).toHaveBeenCalled();
  });

  it('notes that a list needs refreshing until the page above it has closed', async () => {
    const flag = () => (window as { __OpenPageUrlObj?: object }).__OpenPageUrlObj;
    await send({ type: 'DoRefreshList' });
    expect(flag()).toEqual({ isDorefreshList: true });
    // The flag is taken back after `openUrlPage` has resolved, which the mock does at once.
    await send({ type: 'openmodal', url: 'https://a.example' });
    expect(flag()).toEqual({ isDorefreshList: false });
  });
});
