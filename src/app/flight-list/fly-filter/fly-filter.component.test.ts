import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { FakeApi } from '~/core/api/fake-api';
import { HrService } from '~/core/company/hr.service';
import { FlightFilterCondition } from '~/core/records/flight-filter';
import { FlyFilterComponent } from './fly-filter.component';

const given = (): FlightFilterCondition => ({
  ...FlightFilterCondition.init(),
  airCompanies: [
    { id: 'MU', label: '东方航空' },
    { id: 'CA', label: '中国国航' },
  ],
  cabins: [
    { id: 1, label: '经济舱' },
    { id: 2, label: '公务舱' },
  ],
});

describe('FlyFilterComponent', () => {
  const dismiss = vi.fn();
  let fixture: ComponentFixture<FlyFilterComponent>;
  let sheet: HTMLElement;

  const open = async (filterCondition: FlightFilterCondition, isSelf = false) => {
    TestBed.configureTestingModule({
      providers: [
        ...new FakeApi({}).providers,
        { provide: ModalController, useValue: { dismiss } },
        { provide: HrService, useValue: { isSelfBookType: async () => isSelf } },
      ],
    });
    fixture = TestBed.createComponent(FlyFilterComponent);
    fixture.componentRef.setInput('filterCondition', filterCondition);
    sheet = fixture.nativeElement;
    await fixture.whenStable();
  };
  const tap = async (text: string) => {
    const all = [
      ...sheet.querySelectorAll<HTMLElement>('button, ion-button, ion-radio, ion-checkbox'),
    ];
    all.find(({ textContent }) => textContent.includes(text))!.click();
    await new Promise(requestAnimationFrame);
    await fixture.whenStable();
  };
  const dots = () => [...sheet.querySelectorAll('.ui-dot')].map(({ textContent }) => textContent);
  const marked = () =>
    [...sheet.querySelectorAll<HTMLIonRadioElement>('.radio-checked, .checkbox-checked')].map(
      ({ textContent }) => textContent.trim(),
    );
  const confirmed = async (): Promise<FlightFilterCondition> => {
    await tap('确定');
    return dismiss.mock.lastCall![0].filterCondition;
  };

  it('gives back a new condition and leaves the one that it got', async () => {
    const condition = given();
    await open(condition);
    await tap('21:00-24:00');
    await tap('航空公司');
    await tap('东方航空(MU)');
    expect(dots()).toEqual(['起飞时段', '航空公司']);
    const chosen = await confirmed();
    expect(chosen.takeOffTimeSpan).toEqual({ lower: 21, upper: 24 });
    expect(chosen.airCompanies.map(({ isChecked }) => !!isChecked)).toEqual([true, false]);
    expect(condition).toEqual(given());

    await tap('重置');
    expect(dots()).toEqual([]);
    await vi.waitFor(() => expect(marked()).toEqual(['不限']));
  });

  it.each([
    [true, ['公务舱'], [false, true]],
    [false, ['经济舱', '公务舱'], [true, true]],
  ])('offers cabins; to who books only for himself (%s) just one', async (isSelf, rows, ticks) => {
    const condition = given();
    condition.cabins[0]!.isChecked = true;
    await open(condition, isSelf);
    await tap('舱位');
    await vi.waitFor(() => expect(marked()).toEqual(['经济舱']));
    await tap('公务舱');
    await vi.waitFor(() => expect(marked()).toEqual(rows));
    expect((await confirmed()).cabins.map(({ isChecked }) => !!isChecked)).toEqual(ticks);
  });
});
