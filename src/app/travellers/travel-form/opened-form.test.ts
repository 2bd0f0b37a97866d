import { TestBed } from '@angular/core/testing';
import type { TravellerEntry } from '~/booking/traveller-entry';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { FlightHotelTrainType } from '~/core/records/enums';
import { QlvService } from '../qlv.service';
import { OpenedForm } from './opened-form';

describe('OpenedForm', () => {
  const onForm = { travelFormId: '7', travelNumber: 'CL7' };
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  const own = { id: 'own', passenger: { Name: '李雨桐' }, credential: {} };
  let entries: TravellerEntry[];
  let isSelf: boolean;

  beforeEach(() => {
    alert.mockClear();
    entries = [{ id: '1', passenger: onForm, credential: {} }];
    isSelf = false;
    TestBed.configureTestingModule({ providers: new FakeApi({}).providers });
  });
  afterAll(() => vi.restoreAllMocks());

  const open = () =>
    TestBed.runInInjectionContext(
      () =>
        new OpenedForm(
          {
            getBookInfos: () => entries,
            setBookInfosSource: (all) => (entries = [...all]),
            removeAllBookInfos: () => (entries = []),
            initSelfBookTypeBookInfos: async () => {
              if (isSelf && !entries.length) entries = [own];
            },
          },
          FlightHotelTrainType.Train,
        ),
    );

  it('books nobody twice who has several codes', async () => {
    TestBed.inject(QlvService).initTrips([
      {
        TravelFormId: '7',
        TravelNumber: 'CL7',
        Passengers: [{ Number: '310', Name: '李雨桐' }],
        Extensions: ['AA01a', 'BB01a', 'AAF1a'].map((Content) => ({
          Tag: 'TravelCode',
          Number: '310',
          Content,
        })),
      },
    ]);
    const form = open();
    expect(await form.settle()).toBe(false);
    expect(alert).toHaveBeenCalledExactlyOnceWith('请选择出差人');
    expect(entries).toEqual([]);
    expect(form.travellers().map(({ travelCode }) => travelCode)).toEqual(['01', 'F1']);
    form.travellers.update((all) => all.map((one) => ({ ...one, isSelected: true })));
    expect(await form.settle()).toBe(true);
    expect(entries).toMatchObject([{ passenger: { Name: '李雨桐', ...onForm } }]);
  });

  it('whoever travels does so on a form that names nobody', async () => {
    expect(await open().settle()).toBe(false); // who books for others has still to choose
    entries = [{ id: '1', passenger: onForm, credential: {} }];
    isSelf = true;
    expect(await open().settle()).toBe(true);
    expect(entries).toEqual([{ ...own, passenger: { ...own.passenger, ...onForm } }]);
  });

  it('leaves the change of a ticket alone', async () => {
    const changing = { id: '1', passenger: onForm, credential: {}, exchangeInfo: {} };
    entries = [changing];
    expect(await open().settle()).toBe(true);
    expect(entries).toEqual([changing]);
  });
});
