import { TestBed } from '@angular/core/testing';
import { TrainSeatType } from '~/train/model/train-records';
import { type SeatLetter, tapLetter } from './seat-letters';
import { SeatLocationPickerComponent } from './seat-location-picker.component';
import { newSeatRow, SeatPickerComponent } from './seat-picker.component';

const taps = (limit: number, ...letters: SeatLetter[]) =>
  letters.reduce<SeatLetter[]>((marked, letter) => tapLetter(marked, letter, limit), []).join('');

describe('seat letters', () => {
  it.each([
    [1, 'AC', 'C'],
    [1, 'ACC', ''],
    [2, 'ACF', 'AF'],
    [2, 'FCA', 'AC'],
    [2, 'ACA', 'C'],
    [0, 'A', ''],
  ])('at most %d: tapping %s leaves "%s"', (limit, letters, left) =>
    expect(taps(limit, ...([...letters] as SeatLetter[]))).toBe(left),
  );

  it('are those of the class, and none for sleepers', async () => {
    const fixture = TestBed.createComponent(SeatLocationPickerComponent);
    const shown = async (SeatType: number) => {
      fixture.componentRef.setInput('selectedSeat', { SeatType });
      await fixture.whenStable();
      return fixture.nativeElement.textContent.replace(/\s/g, '');
    };
    expect(await shown(TrainSeatType.SecondClassSeat)).toBe('窗户ABC过道DF窗户');
    expect(await shown(TrainSeatType.FirstClassSeat)).toBe('窗户AC过道DF窗户');
    expect(await shown(TrainSeatType.BusinessSeat)).toBe('窗户AC过道F窗户');
    expect(await shown(TrainSeatType.HardBerth)).toBe('');
  });

  it('of one traveller start with his earlier wish and tell each tap', async () => {
    const fixture = TestBed.createComponent(SeatLocationPickerComponent);
    fixture.componentRef.setInput('selectedSeat', { SeatType: '10' });
    fixture.componentRef.setInput('selectSeatLocation', 'F');
    const told: string[] = [];
    fixture.componentInstance.seatPicker.subscribe((letter) => told.push(letter));
    await fixture.whenStable();
    const buttons = [...fixture.nativeElement.querySelectorAll('button')] as HTMLElement[];
    expect(buttons.at(-1)!.className).toBe('active');
    buttons[0]!.click();
    buttons[0]!.click();
    expect(told).toEqual(['A', '']);
  });

  it('of a party are marked in a new list', async () => {
    const fixture = TestBed.createComponent(SeatPickerComponent);
    const row = newSeatRow('2');
    fixture.componentRef.setInput('model', row);
    fixture.componentRef.setInput('selectdSeat', { SeatType: 10 });
    fixture.componentRef.setInput('isMulti', true);
    fixture.componentRef.setInput('count', 2);
    await fixture.whenStable();
    const buttons = [...fixture.nativeElement.querySelectorAll('button')] as HTMLElement[];
    [0, 2, 4].forEach((index) => buttons[index]!.click());
    const marked = fixture.componentInstance.model().filter(({ isSelected }) => isSelected);
    expect(marked).toEqual([
      { seat: 'A', isSelected: true, row: '2' },
      { seat: 'F', isSelected: true, row: '2' },
    ]);
    expect(row.some(({ isSelected }) => isSelected)).toBe(false);
  });
});
