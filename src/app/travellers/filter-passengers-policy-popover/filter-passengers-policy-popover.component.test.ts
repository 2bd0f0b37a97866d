import { TestBed } from '@angular/core/testing';
import { PopoverController } from '@ionic/angular/popover-controller';
import { BehaviorSubject } from 'rxjs';
import { HrService } from '~/core/company/hr.service';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { FilterPassengersPolicyPopoverComponent } from './filter-passengers-policy-popover.component';

const traveller = (id: string, marks: Partial<TravellerEntry> = {}): TravellerEntry => ({
  id,
  passenger: {},
  credential: { Name: id },
  ...marks,
});
const filtered = { isFilterPolicy: true };
const off = '不过滤差标';

describe('whose policy filters', () => {
  it.each<[string, TravellerEntry[], string[], unknown, boolean?]>([
    ['nobody, nothing chosen', [traveller('a'), traveller('b')], [], 'isUnFilterPolicy'],
    ['b, nothing chosen', [traveller('a'), traveller('b', filtered)], [], undefined],
    ['a, then b', [traveller('a', filtered), traveller('b')], ['b'], traveller('b', filtered)],
    [
      'b, then nobody',
      [traveller('a'), traveller('b')],
      ['b', off],
      traveller('b', { isFilterPolicy: false }),
    ],
    [
      'who chooses again',
      [traveller('a'), traveller('b', { isReselect: true })],
      [],
      traveller('b', { isReselect: true, ...filtered }),
    ],
    [
      'who books for himself',
      [traveller('a', filtered), traveller('a2')],
      [],
      traveller('a', filtered),
      true,
    ],
  ])('%s', async (_, entries, taps, result, isSelf = false) => {
    const dismiss = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: HrService, useValue: { isSelfBookType: async () => isSelf } },
        { provide: PopoverController, useValue: { dismiss } },
      ],
    });
    const before = structuredClone(entries);
    const fixture = TestBed.createComponent(FilterPassengersPolicyPopoverComponent);
    fixture.componentRef.setInput('bookInfos$', new BehaviorSubject(entries));
    const popover: HTMLElement = fixture.nativeElement;
    document.body.append(popover);
    const radios = () => [...popover.querySelectorAll('ion-radio')];
    await vi.waitFor(() => expect(radios()).toHaveLength(isSelf ? 2 : entries.length + 1));
    for (const tap of taps) {
      radios()
        .find(({ textContent }) => textContent.includes(tap))!
        .click();
      await fixture.whenStable();
    }
    popover.querySelector('ion-button')!.click();
    expect(dismiss).toHaveBeenCalledWith(result);
    expect(entries).toEqual(before);
    popover.remove();
  });
});
