import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import type { SearchedTrain, SeatOffer } from '~/train/model/train-records';
import { TrainListItemComponent } from './train-list-item.component';
import { TrainListItemDfComponent } from './train-list-item-df.component';
import { TrainListItemEnComponent } from './train-list-item-en.component';
import { TrainListItemQlvComponent } from './train-list-item-qlv.component';
import type { TrainRowBase } from './train-row.base';

const Seats: SeatOffer[] = [
  { SeatType: 11, SeatTypeName: '一等座', SalesPrice: '933', Count: 19, color: 'warning' },
  { SeatType: 10, SeatTypeName: '二等座', SalesPrice: '99.5', Count: 0, color: 'success' },
  { SeatType: 5, SeatTypeName: '硬卧', SalesPrice: 1000, Count: '20', color: 'danger' },
  { SeatType: 1, SeatTypeName: '无座', SalesPrice: 1001, Count: 3 },
];
Seats[0]!.Policy = { Descriptions: ['超标', '限二等座'] };
Seats[2]!.BedInfos = [
  { BedTypeName: '上铺', BedTicketPrice: '900' },
  { BedTypeName: '下铺', BedTicketPrice: 1000 },
];
const train = {
  TrainNo: '5l000G10410',
  TrainCode: 'G104',
  TravelTimeName: '4h28m',
  FromStationName: '上海虹桥',
  ToStationName: '北京南',
  IsAccessByIdCard: true,
  isHasSeats: true,
  Seats,
} as SearchedTrain;

describe('train rows', () => {
  let element: HTMLElement;
  const text = () => element.textContent!.replace(/\s+/g, '');
  const lines = () =>
    [...element.querySelectorAll('app-seat-line')].map((line) =>
      line.textContent!.replace(/\s+/g, ''),
    );

  async function open<C extends TrainRowBase>(component: Type<C>, inputs = {}) {
    const fixture: ComponentFixture<C> = TestBed.createComponent(component);
    for (const [name, value] of Object.entries({ train, ...inputs })) {
      fixture.componentRef.setInput(name, value);
    }
    element = fixture.nativeElement;
    await fixture.whenStable();
    const tap = async (selector: string) => {
      element.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    };
    return { fixture, tap };
  }

  it('show the cheapest price and what is left of each class', async () => {
    await open(TrainListItemComponent);
    expect(text()).toContain('4时28分经停');
    expect(text()).toContain('￥99.50二等座：无一等座：19张硬卧：有无座：3张');
    expect(Seats[0]!.SeatTypeName).toBe('一等座'); // the list's own record keeps its order

    await open(TrainListItemComponent, { train: { ...train, Seats: [{ Count: 0 }, Seats[0]] } });
    expect(text()).toContain('￥933');
    await open(TrainListItemComponent, { train: { ...train, Seats: [] } });
    expect(text()).not.toContain('￥');
  });

  it.each([
    [
      TrainListItemComponent,
      ['一等座￥93319张超标,限二等座违规预订', '硬卧￥1000有票不可预订', '无座￥10013张预订'],
    ],
    [
      TrainListItemDfComponent,
      ['一等座￥93319张违规预订', '硬卧￥1000有票不可预订', '无座￥10013张预订'],
    ],
    [
      TrainListItemEnComponent,
      ['一等的￥933Left:19Book', '硬卧￥1000Left:20Book', '无的￥1001Left:3Book'],
    ],
    [
      TrainListItemQlvComponent,
      [
        '一等座￥93319张超标,限二等座预订',
        '硬卧￥1000有票预订上铺￥900下铺￥1000',
        '无座￥10013张预订',
      ],
    ],
  ])('%o: open the classes that have tickets', async (component, expected) => {
    const { fixture, tap } = await open<TrainRowBase>(component);
    const booked = vi.fn();
    fixture.componentInstance.bookTicket.subscribe(booked);
    const scroll = vi.spyOn(element, 'scrollIntoView'); // below the edge nobody would see them
    await tap('.head');
    expect(lines()).toEqual(expected);
    await vi.waitFor(() => expect(scroll).toHaveBeenCalledOnce());
    await tap('.is-off'); // the list says why not
    expect(booked).toHaveBeenCalledWith(Seats[2]);
    await tap('.head');
    expect(lines()).toEqual([]);
  });

  it('stay closed when everything is sold out', async () => {
    const soldOut = { ...train, isHasSeats: false, Seats: [Seats[1]] };
    const { tap } = await open(TrainListItemComponent, { train: soldOut });
    await tap('.head');
    expect(lines()).toEqual([]);
  });

  it('tell once what the card means, and leave the stops to the list', async () => {
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(true);
    const { fixture, tap } = await open(TrainListItemComponent);
    const stops = vi.fn();
    fixture.componentInstance.scheduleEmit.subscribe(stops);
    await tap('.code');
    expect(alert).toHaveBeenCalledExactlyOnceWith('可刷身份证进站');
    await tap('.ui-link');
    expect(stops).toHaveBeenCalledOnce();
    expect(lines()).toEqual([]);
    await tap('.code');
    expect(lines()).toHaveLength(3);
    alert.mockRestore();
  });

  it('of the skin show either the classes or the stops', async () => {
    const stopsOf = vi.fn(async () => [{ StationName: '上海虹桥' }, { StationName: '苏州北' }]);
    const { tap } = await open(TrainListItemQlvComponent, { stopsOf });
    await tap('.head');
    await tap('.code');
    expect(lines()).toEqual([]);
    expect(element.querySelectorAll('tbody tr')).toHaveLength(2);
    expect(element.querySelector('.is-own')!.textContent).toContain('上海虹桥');
    await tap('.head');
    expect(element.querySelector('table')).toBeNull();
  });

  it('show a chosen seat: berths have no fixed price', async () => {
    await open(TrainListItemComponent, { seat: Seats[2] });
    expect(text()).toContain('票价￥1000起硬卧有票卧铺席位，以实际出票为准');
    await open(TrainListItemDfComponent, { seat: Seats[3] });
    expect(text()).toContain('票价￥1001无座3张票');
    await open(TrainListItemEnComponent, { seat: Seats[0] });
    expect(text()).toContain('一等车厢19Left￥933窗户AC');
    await open(TrainListItemQlvComponent, { seat: Seats[0] });
    expect(text()).toBe('4时28分上海虹桥经停站北京南');
  });
});
