/*
 * Tests what the back button does in a page opened as a modal: ask the framed page to go back, or
 * close the modal. `open` builds the component and hands out the frame, a spy on its messages, a
 * click on back and the fake `dismiss`.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { FakeApi } from '~/core/api/fake-api';
import { OpenUrlComponent } from './open-url.component';

async function open(url: string) {
  const dismiss = vi.fn(async () => true);
  TestBed.configureTestingModule({
    providers: [...new FakeApi({}).providers, { provide: ModalController, useValue: { dismiss } }],
  });
  const fixture = TestBed.createComponent(OpenUrlComponent);
  fixture.componentRef.setInput('isOpenAsModal', true);
  fixture.componentRef.setInput('url', url);
  // A frame has a `contentWindow` only while it is in the document, and the spy below needs one.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const frame: HTMLIFrameElement = fixture.nativeElement.querySelector('iframe');
  const asked = vi.spyOn(frame.contentWindow!, 'postMessage');
  const back = () => fixture.nativeElement.querySelector('app-back-button ion-button').click();
  return { frame, asked, back, dismiss };
}

it('back closes a page of others at once: it would not understand the question', async () => {
  const { asked, back, dismiss } = await open('https://pay.invalid/');
  back();
  expect(dismiss).toHaveBeenCalledOnce();
  expect(asked).not.toHaveBeenCalled();
});

it('back asks the page first, and closes it when it does not react', async () => {
  const { frame, asked, back, dismiss } = await open('/none');
  back();
  expect(asked.mock.calls.map(([message]) => message.type)).toEqual(['back', 'appCheckGoBack']);
  // Loading sets `askedAt` to 0, so the next press asks again instead of closing.
  frame.dispatchEvent(new Event('load')); // it went back
  back();
  expect(dismiss).not.toHaveBeenCalled();
  // The history's length has not changed, so the 2 seconds of `patience` don't count and the
  // unanswered question still closes the page.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 10_000); // however long the user waits
  back();
  expect(dismiss).toHaveBeenCalledOnce();
});
