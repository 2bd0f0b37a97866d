/*
 * Drives the filter sheet through its buttons, with a mocked modal controller, to show that edits
 * stay in a draft until the user confirms.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { noTrainFilter } from '~/train/rules/shown-trains';
import { TrainFilterComponent } from './train-filter.component';

describe('TrainFilterComponent', () => {
  it('edits a copy that only 确定 hands over', async () => {
    const dismiss = vi.fn();
    TestBed.configureTestingModule({
      providers: [{ provide: ModalController, useValue: { dismiss } }],
    });
    const fixture = TestBed.createComponent(TrainFilterComponent);
    const filterCondition = { ...noTrainFilter, arrivalTimeSpan: { lower: 18, upper: 24 } };
    fixture.componentRef.setInput('filterCondition', filterCondition);
    await fixture.whenStable();
    // Collected once, so the later taps rely on these same elements surviving each render.
    const buttons = [...fixture.nativeElement.querySelectorAll('button, ion-button')];
    // Takes the first button with the label, which for a time span is the one for departure. An
    // unknown label throws and fails the test.
    const tap = (label: string) =>
      buttons.find((one: HTMLElement) => one.textContent!.trim() === label).click();
    const active = () =>
      [...fixture.nativeElement.querySelectorAll('.active')].map((one) => one.textContent.trim());

    expect(active()).toEqual(['18:00-00:00']);
    // The second tap on 普通列车 takes the group out again, while a second tap on a time span leaves
    // it chosen.
    ['高铁/动车', '普通列车', '普通列车', '只看有票', '00:00-12:00', '00:00-12:00'].forEach(tap);
    await fixture.whenStable();
    expect(active()).toEqual(['高铁/动车', '只看有票', '00:00-12:00', '18:00-00:00']);
    expect(filterCondition).toEqual({
      ...noTrainFilter,
      arrivalTimeSpan: { lower: 18, upper: 24 },
    });
    tap('确定');
    expect(dismiss).toHaveBeenLastCalledWith({
      groups: ['高铁/动车'],
      isOnlyHasSeat: true,
      departureTimeSpan: { lower: 0, upper: 12 },
      arrivalTimeSpan: { lower: 18, upper: 24 },
    });
    tap('重置');
    // Still the one call from before: a reset changes the draft but leaves the sheet open.
    expect(dismiss).toHaveBeenCalledOnce();
    tap('确定');
    expect(dismiss).toHaveBeenLastCalledWith(noTrainFilter);
  });
});
