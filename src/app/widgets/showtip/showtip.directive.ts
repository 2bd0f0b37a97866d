import { Directive, ElementRef, inject } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';

/** Milliseconds that a text of this length stays to be read: 2 s for each 22 characters, at most 10. */
export const readingTime = (text: string): number =>
  Math.min(Math.max(1, Math.floor(text.length / 22)) * 2000, 10_000);

/** A tap on a text that is cut off shows the whole of it; the next tap closes it. */
@Directive({ selector: '[appShowtip]', host: { '(click)': 'showTip()' } })
export class ShowtipDirective {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  protected async showTip(): Promise<void> {
    if (this.element.scrollWidth <= this.element.clientWidth) return;
    const toasts = CoreHelper.toastController;
    if (await toasts.getTop()) {
      await toasts.dismiss();
      return;
    }
    const text = this.element.textContent.trim();
    const toast = await toasts.create({
      message: text,
      duration: readingTime(text),
      position: 'middle',
      keyboardClose: true,
      buttons: [{ side: 'end', text: 'X', role: 'cancel' }],
    });
    toast.addEventListener('click', () => void toast.dismiss());
    await toast.present();
  }
}
