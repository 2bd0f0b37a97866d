import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreHelper } from '~/core/helper/core-helper';
import { PublicFlightService } from '~/flight/public-flight.service';
import { ValidateComComponent } from './validate-com.component';

const traveller = (Number: string, Surname: string, Givenname: string) => ({
  Credentials: { Number, Surname, Givenname },
});
const dto = {
  Passengers: [
    traveller('1', '陈', '立群'),
    traveller('1', '陈', '立群'),
    traveller('2', '周', '启明'),
  ],
};

describe('the check for the soldiers’ fare', () => {
  const alert = vi.spyOn(CoreHelper, 'alert');
  const bookValidateInfo = vi.fn();

  beforeEach(() => {
    document.querySelector('ion-popover')?.remove();
    alert.mockReset().mockResolvedValue(null);
    TestBed.configureTestingModule({
      providers: [{ provide: PublicFlightService, useValue: { bookValidateInfo } }],
    });
  });

  async function show() {
    const fixture = TestBed.createComponent(ValidateComComponent);
    fixture.componentRef.setInput('dto', dto);
    const popover = document.createElement('ion-popover');
    const dismiss = vi.spyOn(popover, 'dismiss').mockResolvedValue(true);
    popover.append(fixture.nativeElement);
    document.body.append(popover);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const rows = [...element.querySelectorAll('li')].map(
      (row) => row.textContent.trim() + row.querySelector('ion-icon')!.ariaLabel,
    );
    return { element, rows, text: element.textContent, dismiss };
  }

  it('lets the user go on once everybody has passed', async () => {
    bookValidateInfo.mockResolvedValue({ Status: true, Data: [{ Key: '1', Message: '' }] });
    const { element, text, dismiss } = await show();
    expect(text).toContain('恭喜您，验证成功');
    element.querySelector('ion-button')!.click();
    expect(dismiss.mock.calls).toEqual([[true]]);
  });

  it('marks who has not', async () => {
    bookValidateInfo.mockResolvedValue({ Status: false, Data: [{ Key: '2', Message: '' }] });
    const { rows, text } = await show();
    expect(rows).toEqual(['陈立群通过', '周启明未通过']);
    expect(text).toContain('请您联系单位军人保障卡办公室确认信息是否入库');
  });

  it('marks nobody when the answer is missing, and says why', async () => {
    bookValidateInfo.mockRejectedValue('网络错误');
    const { rows, text } = await show();
    expect(rows).toEqual(['陈立群等待验证', '周启明等待验证']);
    expect(text).toContain('网络错误');
  });

  it.each([
    [{ Data: [{ Key: '9', Message: '系统繁忙' }] }, '系统繁忙'],
    [{}, '验证失败'],
  ])('closes when the refusal names none of them', async (reply, message) => {
    bookValidateInfo.mockResolvedValue({ Status: false, ...reply });
    const { dismiss } = await show();
    expect(dismiss).toHaveBeenCalledWith(undefined);
    expect(alert).toHaveBeenCalledWith(message);
  });
});
