import { TestBed } from '@angular/core/testing';
import { TmcService } from '~/core/company/tmc.service';
import { Overlays } from '~/core/overlays';
import type { OutNumberChoice, TmcOutNumberInfo } from '~/booking/form/combind-info';
import { BookTmcOutnumberComponent } from './book-tmc-outnumber.component';
import { FlightOutnumberComponent } from './flight-outnumber.component';
import { InterHotelOutnumberComponent } from './inter-hotel-outnumber.component';

const field = (label: string, change: Partial<TmcOutNumberInfo> = {}): TmcOutNumberInfo => ({
  label,
  key: label,
  required: false,
  isTravelNumber: label === 'TravelNumber',
  isLoadNumber: true,
  isDisabled: false,
  staffNumber: 'XL1',
  labelDataList: [],
  travelUrlInfos: [],
  ...change,
});

describe("the company's numbers of a booking", () => {
  const overlays = { modal: vi.fn() };
  const tmcService = { getStaffsTravelNumbers: vi.fn() };
  const form = { TravelNumber: 'CC1', key: 'K1', CostCenterCode: 'CB' };

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: Overlays, useValue: overlays },
        { provide: TmcService, useValue: tmcService },
      ],
    });
  });

  async function open(
    component: typeof FlightOutnumberComponent | typeof BookTmcOutnumberComponent,
    inputs: Record<string, unknown>,
  ) {
    const fixture = TestBed.createComponent<FlightOutnumberComponent | BookTmcOutnumberComponent>(
      component,
    );
    const all = { isShowGroupedInfo: true, ...inputs };
    for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
    const told: OutNumberChoice[] = [];
    fixture.componentInstance.tmcOutNumber.subscribe((choice) => told.push(choice));
    await fixture.whenStable();
    const rows = [...fixture.nativeElement.querySelectorAll('ion-item')] as HTMLElement[];
    return { rows, told };
  }

  it('asks for the travel forms, offers them, and tells the whole form that is chosen', async () => {
    tmcService.getStaffsTravelNumbers.mockResolvedValue({ XL1: { Data: [form] } });
    overlays.modal.mockResolvedValue(form);
    const tmcOutNumberInfos = [field('TravelNumber'), field('项目编号')];
    const { rows, told } = await open(FlightOutnumberComponent, { tmcOutNumberInfos });
    expect(rows.map((row) => row.querySelector('span')!.textContent)).toEqual([
      '项目编号:',
      'TravelNumber:',
    ]);
    rows[1]!.click();
    await vi.waitFor(() => expect(told).toHaveLength(1));
    expect(tmcService.getStaffsTravelNumbers.mock.lastCall![1]).toBe('Flight');
    expect(overlays.modal.mock.lastCall![1].travelInfos).toMatchObject([form]);
    expect(told[0]).toMatchObject({
      tmcOutNumberInfos: [{ value: 'K1' }, {}],
      travelUrlInfo: form,
    });
  });

  it('takes a typed number where there is nothing to choose from, else one that is offered', async () => {
    const tmcOutNumberInfos = [field('项目编号'), field('部门', { labelDataList: ['A', 'B'] })];
    const inputs = { tmcOutNumberInfos, travelType: 'Hotel' };
    const { rows, told } = await open(InterHotelOutnumberComponent, inputs);
    const typed = new CustomEvent('ionInput', { detail: { value: 'X1' } });
    rows[0]!.querySelector('ion-input')!.dispatchEvent(typed);
    const chosen = new CustomEvent('ionChange', { detail: { value: 'B' } });
    rows[1]!.querySelector('ion-select')!.dispatchEvent(chosen);
    expect(told.at(-1)!.tmcOutNumberInfos).toMatchObject([{ value: 'X1' }, { value: 'B' }]);
  });

  it.each([
    ['while a ticket is changed', {}, { isExchange: true }],
    ['where the form forbids it', {}, { isDisabled: true }],
    ['once the travel form has settled it', { isDisabled: true }, {}],
  ])('cannot be chosen %s', async (_, change, inputs) => {
    const tmcOutNumberInfos = [field('项目编号', change)];
    const { rows } = await open(FlightOutnumberComponent, { tmcOutNumberInfos, ...inputs });
    rows[0]!.click();
    expect(overlays.modal).not.toHaveBeenCalled();
    expect(rows[0]!.textContent).not.toContain('请选择');
  });
});
