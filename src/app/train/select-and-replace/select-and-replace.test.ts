import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import { SelectAndReplacebookinfoComponent } from './select-and-replace.component';

describe('SelectAndReplacebookinfoComponent', () => {
  it('closes with the travellers ticked whose policy allows the seat', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    const modals = { dismiss: vi.fn() };
    TestBed.configureTestingModule({
      providers: [...new FakeApi({}).providers, { provide: ModalController, useValue: modals }],
    });
    const entries = ['a', 'b', 'c'].map(
      (id) => ({ id, credential: { Name: id }, passenger: {} }) as PassengerBookInfo,
    );
    const fixture = TestBed.createComponent(SelectAndReplacebookinfoComponent);
    fixture.componentRef.setInput('bookInfos', entries);
    fixture.componentRef.setInput('isAllowed', ({ id }: PassengerBookInfo) => id !== 'b');
    await fixture.whenStable();
    const cards = [...fixture.nativeElement.querySelectorAll('.ui-card')] as HTMLElement[];
    const [cancel, confirm] = fixture.nativeElement.querySelectorAll('ion-footer ion-button');
    expect(confirm.disabled).toBe(true);
    cards[2]!.click();
    cards[1]!.click();
    expect(alert).toHaveBeenCalledExactlyOnceWith('超标不可预订');
    cards[0]!.click();
    await fixture.whenStable();
    confirm.click();
    expect(modals.dismiss).toHaveBeenLastCalledWith([entries[0], entries[2]]);
    cancel.click();
    expect(modals.dismiss).toHaveBeenLastCalledWith([]);
    alert.mockRestore();
  });
});
