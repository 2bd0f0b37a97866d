import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { BackService } from '~/core/back';
import { CoreHelper } from '~/core/helper/core-helper';
import { type HotelPanelId, type HotelPanels, noPanels } from '../rules/hotel-panels';
import { HotelPanelsComponent } from './hotel-panels.component';

describe('HotelPanelsComponent', () => {
  const toast = vi.spyOn(CoreHelper, 'toast').mockResolvedValue(null);
  const confirmed = vi.fn<(panels: HotelPanels) => void>();
  let fixture: ComponentFixture<HotelPanelsComponent>;
  let back: () => void;

  const show = async (id: HotelPanelId) => {
    fixture.componentInstance.activeFilter.set(id);
    await fixture.whenStable();
  };
  const tap = async (...texts: string[]) => {
    for (const text of texts) {
      const all = [...fixture.nativeElement.querySelectorAll('button, ion-button, ion-item')];
      all.find((each: HTMLElement) => each.textContent.trim() === text).click();
      await fixture.whenStable();
    }
  };
  const chosen = () =>
    [...fixture.nativeElement.querySelectorAll('.ui-choices .active')].map((each: HTMLElement) =>
      each.textContent.trim(),
    );

  beforeEach(async () => {
    vi.clearAllMocks();
    const cover = (close: () => void) => {
      back = close;
      return () => undefined;
    };
    TestBed.configureTestingModule({
      providers: [{ provide: BackService, useValue: { cover } }],
    });
    fixture = TestBed.createComponent(HotelPanelsComponent);
    fixture.componentRef.setInput('panels', noPanels);
    fixture.componentRef.setInput('conditions', {
      Geos: [
        { Id: 's1', Name: '静安寺', Tag: 'Metro', VariablesObj: { SubName: '2号线' } },
        { Id: 's2', Name: '徐家汇', Tag: 'Metro', VariablesObj: { SubName: '1号线' } },
        { Id: 'd1', Name: '黄浦区', Tag: 'District' },
      ],
    });
    fixture.componentInstance.confirmed.subscribe(confirmed);
    await fixture.whenStable();
  });

  it('gives the list what was chosen with "确定" alone', async () => {
    await show('PriceStar');
    await tap('一星', '二星', '三星', '四星');
    expect(toast).toHaveBeenCalledExactlyOnceWith('星级(可多选)不能超过3个');
    back();
    await fixture.whenStable();
    await show('PriceStar');
    expect(chosen()).toEqual([]);

    await tap('五星', '确定');
    expect(confirmed).toHaveBeenCalledExactlyOnceWith({ chosen: { stars: ['5'] } });
    expect(fixture.componentInstance.activeFilter()).toBeUndefined();
    fixture.componentRef.setInput('panels', confirmed.mock.lastCall![0]);
    await show('PriceStar');
    expect(chosen()).toEqual(['五星']);
    await tap('重置', '确定');
    expect(confirmed).toHaveBeenLastCalledWith({ chosen: {}, range: undefined });
  });

  it('chooses one place; another line of the metro drops it', async () => {
    const place = () => confirmed.mock.lastCall![0].place;
    await show('Location');
    await tap('1号线', '徐家汇', '确定');
    expect(place()).toEqual({ id: 's2', area: 'Metro', line: '1号线' });
    await show('Location');
    await tap('静安寺', '行政区', '黄浦区', '确定');
    expect(place()).toEqual({ id: 'd1', area: 'District', line: undefined });
    await show('Location');
    await tap('地铁', '静安寺', '1号线', '确定');
    expect(place()).toBeUndefined();
  });
});
