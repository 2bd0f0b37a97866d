import { TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import { Overlays } from '~/core/overlays';
import type { AddContactEntity } from '~/booking/form/contacts';
import { FlightbookAddcontactsComponent } from './flightbook-addcontacts.component';

describe('the contacts of a booking', () => {
  const overlays = { modal: vi.fn() };

  function open() {
    TestBed.configureTestingModule({ providers: [{ provide: Overlays, useValue: overlays }] });
    const fixture = TestBed.createComponent(FlightbookAddcontactsComponent);
    const told: (readonly AddContactEntity[])[] = [];
    fixture.componentInstance.contactsChange.subscribe((list) => {
      told.push(list);
      fixture.componentRef.setInput('contacts', list);
    });
    return { fixture, widget: fixture.componentInstance, told };
  }

  it('takes a person in as often as he is chosen, and out at once', async () => {
    const ask = vi.spyOn(CoreHelper, 'ask');
    const { widget, told } = open();
    for (const Value of ['a@b|139|1', '|138|2', 'a@b|139|1', 'nobody']) {
      overlays.modal.mockResolvedValueOnce({ Text: '刘思涵', Value });
      await widget.onAddContacts();
    }
    expect(told.at(-1)!.map(({ accountId }) => accountId)).toEqual(['1', '2', '1']);
    ask.mockResolvedValueOnce(false);
    await widget.remove(told.at(-1)![0]!);
    expect(told.at(-1)).toHaveLength(3);
    ask.mockResolvedValueOnce(true);
    await widget.remove(told.at(-1)![0]!);
    expect(told.at(-1)!.map(({ accountId }) => accountId)).toEqual(['2']);
    ask.mockRestore();
  });

  it('tells what is typed without changing the record given', async () => {
    const { fixture, told } = open();
    const contact = { accountId: '1', name: '刘思涵', mobile: '139' };
    fixture.componentRef.setInput('contacts', [contact]);
    await fixture.whenStable();
    fixture.nativeElement
      .querySelector('ion-input[type=tel]')
      .dispatchEvent(new CustomEvent('ionInput', { detail: { value: '137' } }));
    expect(told).toEqual([[{ ...contact, mobile: '137' }]]);
    expect(contact.mobile).toBe('139');
  });
});
