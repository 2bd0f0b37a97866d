/*
 * Checks how many slides the carousel puts into the DOM for 45 items, both at opening and after a
 * move. `open` renders the component with a start position and returns readers that query the DOM
 * afresh at each call, so they also serve after later changes.
 */
import { TestBed } from '@angular/core/testing';
import { LazyLoadService } from '../pictures/lazy-load.service';
import { SwiperSlidesComponent } from './swiper-slides.component';

describe('SwiperSlidesComponent', () => {
  const items = Array.from({ length: 45 }, (_, i) => ({ text: `${i}` }));

  beforeEach(() => {
    const lazyLoadService = { addIO: () => () => undefined };
    TestBed.configureTestingModule({
      providers: [{ provide: LazyLoadService, useValue: lazyLoadService }],
    });
  });

  async function open(initialPos: number) {
    const fixture = TestBed.createComponent(SwiperSlidesComponent);
    fixture.componentRef.setInput('items', items);
    fixture.componentRef.setInput('initialPos', initialPos);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const drawn = () => element.querySelectorAll('.slide').length;
    const counter = () => element.querySelector('.counter')!.textContent.trim();
    return { fixture, drawn, counter, carousel: fixture.componentInstance };
  }

  // The count is (position + 4) / 20 rounded up, times 20: 19 gives 40, while 44 gives 60, cut to
  // the 45 items. Position 90 lies past the end and falls back to the first slide.
  it.each([
    [0, 20, '1/45'],
    [19, 40, '20/45'],
    [30, 40, '31/45'],
    [44, 45, '45/45'],
    [90, 20, '1/45'],
  ])('opened at %i draws %i slides', async (position, slides, text) => {
    const { drawn, counter } = await open(position);
    expect(drawn()).toBe(slides);
    expect(counter()).toBe(text);
  });

  it('draws more slides when the user comes near the last one', async () => {
    const { fixture, drawn, counter, carousel } = await open(0);
    // Repeats the move until the counter follows it. Position 17 is the first to need a second
    // page: 21 / 20 rounds up to 2.
    await vi.waitFor(() => {
      carousel.slideToSlide(17);
      expect(counter()).toBe('18/45');
    });
    await fixture.whenStable();
    expect(drawn()).toBe(40);
  });
});
