import { CredentialsType } from '~/core/records/enums';
import { IdNumberHelper } from '~/core/records/id-number';
import type { CredentialsEntity } from '~/core/records/people';
import { pause } from '~/core/time/pause';
import {
  birthdayOf,
  isIdNubmerValidate,
  isNameRight,
  residentIdPattern,
  typeOf,
} from './credential-checks';

const nameFields = ['Name', 'Surname', 'Givenname'];

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
const inputOf = (form: HTMLElement, name: string) =>
  form.querySelector<HTMLInputElement>(`input[name="${name}"]`);

/** Marks an input as wrong, with a message beside it, or as right. */
export async function addMessageTipEl(
  input: HTMLInputElement,
  isError: boolean,
  message = '',
): Promise<void> {
  await nextFrame();
  let slot = input.parentElement?.querySelector('.idnumbervalidate');
  if (!slot) {
    slot = document.createElement('span');
    slot.className = 'idnumbervalidate';
    input.after(slot);
  }
  input.classList.toggle('validctrlerror', isError);
  if (isError) input.classList.remove('validctrlsucess');
  slot.classList.toggle('validerrormess', isError);
  slot.classList.toggle('validsucessmess', !isError);
  slot.textContent = isError ? message : '';
}

/** Fills birthday and gender from an identity card's number. */
export async function changeBirthByIdNumber(
  number: string,
  credential: CredentialsEntity,
): Promise<void> {
  await nextFrame();
  const birthday = birthdayOf(number, credential);
  if (!birthday) return;
  credential.Birthday = birthday;
  credential.Gender = IdNumberHelper.getGenderFromIdNumber(number.trim());
}

export async function idNumberTip(
  input: HTMLInputElement,
  credential: CredentialsEntity,
): Promise<void> {
  await pause(100);
  const isWrong = typeOf(credential) === CredentialsType.IdCard && !isIdNubmerValidate(input.value);
  await addMessageTipEl(input, isWrong, '请填写正确的18位身份证号码');
  await changeBirthByIdNumber(input.value, credential);
}

/** Checks the number anew after another type was chosen. */
export async function idTypeChange(
  form: HTMLElement,
  credential: CredentialsEntity,
): Promise<void> {
  await pause(100);
  const input = inputOf(form, 'Number');
  if (input?.value) await idNumberTip(input, credential);
}

/** An identity card takes Chinese names, a passport those without Chinese characters. */
export async function changeName(
  credential: CredentialsEntity,
  ...inputs: (HTMLInputElement | null | undefined)[]
): Promise<void> {
  const type = typeOf(credential);
  if (type !== CredentialsType.IdCard && type !== CredentialsType.Passport) return;
  await Promise.all(
    inputs
      .filter((input) => !!input)
      .map((input) =>
        addMessageTipEl(input, !isNameRight(input.value, credential), input.placeholder),
      ),
  );
}

/** What an event in the form means for its marks; resolves when they and the birthday are set. */
async function checkInput(
  event: Event,
  form: HTMLElement,
  credential: CredentialsEntity,
): Promise<void> {
  const input = event.target as HTMLInputElement;
  const isLeft = event.type === 'focusout';
  if (nameFields.includes(input.name)) {
    if (isLeft) await changeName(credential, ...nameFields.map((name) => inputOf(form, name)));
  } else if (input.name === 'Number' && input.matches('input')) {
    if (event.type === 'focusin') clearWrong(input);
    else if (isLeft) await idNumberTip(input, credential);
    else if (residentIdPattern.test(input.value))
      await changeBirthByIdNumber(input.value, credential);
  }
}

/** Checks names and number while the user fills the form, and fills birthday and gender from the number. */
export function listenInputChange(form: HTMLElement, credential: CredentialsEntity): void {
  for (const type of ['focusin', 'input', 'focusout'])
    form.addEventListener(type, (event) => void checkInput(event, form, credential));
}

/** A wrong number is typed anew; the form hears of it as of any typing. */
function clearWrong(input: HTMLInputElement): void {
  if (!input.classList.contains('validctrlerror')) return;
  input.value = '';
  input.dispatchEvent(new Event('input', { bubbles: true }));
}
