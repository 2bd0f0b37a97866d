import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { MemberService } from '~/core/member/member.service';
import { RegionSheetComponent } from './region-sheet.component';

const districts: Record<string, string[]> = {
  0: ['广东省', '浙江省'],
  广东省: ['深圳市', '东莞市'],
  浙江省: ['杭州市'],
  深圳市: ['南山区'],
  东莞市: [],
};

function open(slow: Record<string, Promise<void>> = {}) {
  const dismiss = vi.fn(async () => true);
  const getDistrictList = async ({ ParentId }: { ParentId: string }) => {
    await slow[ParentId];
    return districts[ParentId]!.map((Name) => ({ Id: Name, Name }));
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: MemberService, useValue: { getDistrictList } },
      { provide: ModalController, useValue: { dismiss } },
    ],
  });
  const page: HTMLElement = TestBed.createComponent(RegionSheetComponent).nativeElement;
  const tap = (name: string) =>
    vi.waitFor(() => {
      const buttons = [...page.querySelectorAll<HTMLElement>('.columns button')];
      buttons.find((one) => one.textContent.trim() === name)!.click();
    });
  return { page, tap, dismiss };
}

it.each([
  [['广东省', '深圳市', '南山区'], { Province: '广东省', City: '深圳市', County: '南山区' }],
  [['广东省', '东莞市'], { Province: '广东省', City: '东莞市', County: '' }],
])('%j completes the region', async (taps, region) => {
  const { tap, dismiss } = open();
  for (const name of taps) await tap(name);
  await vi.waitFor(() => expect(dismiss).toHaveBeenCalledExactlyOnceWith(region));
});

it('shows the cities of the province tapped last', async () => {
  const late = Promise.withResolvers<void>();
  const { page, tap } = open({ 广东省: late.promise });
  await tap('广东省');
  await tap('浙江省');
  await vi.waitFor(() => expect(page.textContent).toContain('杭州市'));
  late.resolve();
  await new Promise((resolve) => setTimeout(resolve));
  expect(page.textContent).not.toContain('深圳市');
});
