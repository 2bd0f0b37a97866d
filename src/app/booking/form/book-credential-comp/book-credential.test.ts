import { TestBed } from '@angular/core/testing';
import { CoreHelper } from '~/core/helper/core-helper';
import { LangService } from '~/core/language/lang.service';
import { CredentialsType } from '~/core/records/enums';
import { BookCredentialEnComponent } from './book-credential-en.component';
import { BookCredentialComponent } from './book-credential.component';

const card = { Type: CredentialsType.IdCard, Number: '3101', HideNumber: '3***', Surname: '李' };
const passport = { Type: CredentialsType.Passport, Number: 'E12', HideNumber: 'E**' };

describe('BookCredentialComponent', () => {
  beforeEach(() => {
    const lang = { provide: LangService, useValue: { isEn: true } };
    TestBed.configureTestingModule({ providers: [lang] });
  });

  async function open(component: typeof BookCredentialComponent, inputs = {}) {
    const fixture = TestBed.createComponent(component);
    const all = { credential: card, credentials: [card, passport], ...inputs };
    for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
    const calls: unknown[] = [];
    fixture.componentInstance.modify.subscribe(() => calls.push('modify'));
    fixture.componentInstance.savecredential.subscribe((document) => calls.push(document));
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const button = (name: string) =>
      [...element.querySelectorAll('ion-button')].find((one) => one.textContent.trim() === name);
    return { fixture, element, calls, button };
  }

  it('wants all documents when editing begins, and tells the one chosen', async () => {
    const { fixture, element, calls, button } = await open(BookCredentialComponent);
    button('修改')!.click();
    await fixture.whenStable();
    element
      .querySelector('ion-select')!
      .dispatchEvent(new CustomEvent('ionChange', { detail: { value: passport } }));
    button('保存')!.click();
    await fixture.whenStable();
    expect(calls).toEqual(['modify', passport, passport]);
    expect(button('修改')).toBeDefined();
  });

  it('hides a typed number as it hides all others', async () => {
    const { element, calls } = await open(BookCredentialComponent, { canEditNumber: true });
    const number = '310101199001011234';
    element
      .querySelector('ion-input[ValidateName="Number"]')!
      .dispatchEvent(new CustomEvent('ionInput', { detail: { value: number } }));
    expect(calls).toEqual([{ ...card, Number: number, HideNumber: '310101********1234' }]);
  });

  it('leaves the document of a traveller outside the staff list alone', async () => {
    const { button } = await open(BookCredentialComponent, { isNotWihte: true });
    expect([button('修改'), button('维护证件')]).toEqual([undefined, undefined]);
  });

  it.each([
    [BookCredentialComponent, '3***', '维护证件'],
    [BookCredentialEnComponent, '3101', 'Id maintain'],
  ])('shows the number as its language does, and leads to a new document', async (...given) => {
    const [component, number, maintain] = given;
    const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
    const { element, button } = await open(component);
    expect(element.querySelector('.number')!.textContent).toBe(number);
    button(maintain)!.click();
    expect(go).toHaveBeenCalledWith('member-credential-management_en', {
      queryParams: { addNew: true },
    });
    go.mockRestore();
  });
});
