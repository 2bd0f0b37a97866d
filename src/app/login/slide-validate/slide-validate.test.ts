/*
 * Drives the whole check through its DOM, first the puzzle and then the question, and collects
 * what the host would hear in one list. Random numbers are fixed, so the right answers are known
 * beforehand.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { FakeApi } from '~/core/api/fake-api';
import { SlideValidateComponent } from './slide-validate.component';

describe('the check for humans', () => {
  // Shared by the tests, so it is emptied before each one.
  const told: boolean[] = [];
  let layer: HTMLElement;

  beforeEach(async () => {
    told.length = 0;
    // The piece belongs at x = 66 + 0.5 * 170 = 151, and each digit is floor(0.5 * 10) = 5.
    vi.spyOn(Math, 'random').mockReturnValue(0.5); // the piece's place, and both numbers
    TestBed.configureTestingModule({
      providers: [...new FakeApi({}).providers, provideRouter([])],
    });
    const fixture = TestBed.createComponent(SlideValidateComponent);
    fixture.componentInstance.slideEvent.subscribe((isPassed) => told.push(isPassed));
    fixture.autoDetectChanges();
    await fixture.whenStable();
    layer = fixture.nativeElement;
  });
  afterEach(() => vi.restoreAllMocks());

  const shows = (text: string) => vi.waitFor(() => expect(layer.textContent).toContain(text));

  it('takes the slider at its word only when it is let go', async () => {
    const slider = layer.querySelector<HTMLInputElement>('input[type=range]')!;
    const slide = (offset: string, isHeld: boolean) => {
      if (isHeld) slider.dispatchEvent(new Event('pointerdown'));
      slider.value = offset;
      slider.dispatchEvent(new Event('input'));
      slider.dispatchEvent(new Event('change'));
    };
    // Without a pointerdown nothing is held, so the change event does not count as a try.
    slide('20', false); // a step of a screen reader
    expect(told).toEqual([]);
    slide('40', true);
    await shows('拼图没有对准');
    // 40 was 111 pixels off and started a new puzzle, whose place is 151 again.
    slide('151', true);
    expect(told).toEqual([false, true]);
  });

  it('can be passed without seeing the picture', async () => {
    layer.querySelector<HTMLElement>('ion-button')!.click();
    await shows('改为滑动拼图');
    const field = layer.querySelector('ion-input')!;
    expect(field.label).toBe('五加五等于几？');
    const answer = async (text: string) => {
      field.value = text;
      field.dispatchEvent(new CustomEvent('ionInput', { detail: { value: text } }));
      layer.querySelector('form')!.dispatchEvent(new Event('submit'));
    };
    await answer('9');
    await shows('答案不对');
    // Wide digits have to count as 10.
    await answer('１０');
    expect(told).toEqual([false, true]);
  });
});
