/*
 * Drives the receipt form against a fake backend whose recognition answers without data, then
 * saves twice: the first try is refused, the second accepted. It checks that the typed number
 * survives, that both failures are told, and that a refused save leaves the form ready for
 * another.
 */
import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { CoreHelper } from '~/core/helper/core-helper';
import { AddinvoiceComponent } from './addinvoice.component';

it('sends the picture with every try, also when nothing could be read in it', async () => {
  const backend = new FakeBackend();
  const add = 'BpmApiExpenseUrl-Receipt-Add';
  backend.answers['BpmApiExpenseUrl-Receipt-GetReceiptType'] = { Status: true, Data: [] };
  backend.answers['BpmApiExpenseUrl-Receipt-Recognize'] = { Status: true, Data: null };
  backend.answers[add] = { Status: false, Message: '发票已存在' };
  const dismiss = vi.fn(async () => true);
  TestBed.configureTestingModule({ providers: [backend.provide()] });
  const toast = vi.spyOn(CoreHelper, 'toast').mockResolvedValue(null);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const { componentInstance: form, nativeElement } = TestBed.createComponent(AddinvoiceComponent);
  // The form sits in an ion-modal element with its own dismiss, so that closing it after the save
  // reaches the spy.
  Object.assign(document.createElement('ion-modal'), { dismiss }).append(nativeElement);
  form['set']('Number', '27312');
  await form['onImagesChange']({
    fileName: 'a.jpg',
    fileValue: 'data:image/jpeg;base64,AAAA',
    imageUrl: '',
  });
  expect(toast).toHaveBeenCalledWith('发票识别失败');
  expect(form['vm']().Number).toBe('27312');

  await form['onAdd']();
  expect(alert).toHaveBeenCalledWith('发票已存在');
  backend.answers[add] = { Status: true };
  await form['onAdd']();
  expect(dismiss).toHaveBeenCalledWith(true);
  // The head of the data URL is cut off: "data:image/jpeg;base64,AAAA" is sent as "AAAA".
  expect(backend.of(add).map(({ fields }) => [fields['FileName'], fields['FileValue']])).toEqual([
    ['a.jpg', 'AAAA'],
    ['a.jpg', 'AAAA'],
  ]);
  expect(backend.of(add)[1]!.fields['Data']).toContain('"FileName":"a.jpg"');
  vi.restoreAllMocks();
});
