import { TestBed } from '@angular/core/testing';
import { AddNumberComponent } from './add-number.component';

describe('AddNumberComponent', () => {
  async function open(inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(AddNumberComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const told: number[] = [];
    fixture.componentInstance.addNumberChange.subscribe((number) => told.push(number));
    const element: HTMLElement = fixture.nativeElement;
    const [minus, plus] = element.querySelectorAll('button') as Iterable<HTMLElement> as [
      HTMLElement,
      HTMLElement,
    ];
    const field = element.querySelector('input')!;
    const type = (text: string) => {
      field.dispatchEvent(new Event('focus'));
      field.value = text;
      field.dispatchEvent(new Event('change'));
      field.dispatchEvent(new Event('blur'));
    };
    return { fixture, told, minus, plus, field, type };
  }

  it('steps between its bounds and tells only what changed', async () => {
    const { told, minus, plus } = await open({ min: 0, max: 2 });
    for (const button of [minus, plus, plus, plus, minus]) button.click();
    expect(told).toEqual([1, 2, 1]);
  });

  it('counts from 0 while the screen has no number yet', async () => {
    const { told, plus } = await open({ addNumber: undefined });
    plus.click();
    expect(told).toEqual([1]);
  });

  it('tells a step back to a number that it told before the screen set another', async () => {
    const { fixture, told, minus, plus } = await open({ addNumber: 5 });
    plus.click();
    fixture.componentRef.setInput('addNumber', 7);
    minus.click();
    expect(told).toEqual([6, 6]);
  });

  it.each([
    ['25', [10], '10'],
    ['3', [3], '3'],
    ['', [], '3'],
    ['many', [], '3'],
  ])('takes the typed text "%s"', async (text, numbers, shown) => {
    const { told, field, type } = await open({ addNumber: 3, max: 10 });
    type(text);
    expect(told).toEqual(numbers);
    expect(field.value).toBe(shown);
  });
});
