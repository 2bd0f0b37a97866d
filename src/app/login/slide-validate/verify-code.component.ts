import {
  afterNextRender,
  Component,
  ElementRef,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { LanguageHelper } from '~/core/catalogue/language-helper';
import { cutPiece, paintPicture, type Place, puzzle, randomPlace } from './puzzle';

/** How far from its place the piece may be left, in pixels. */
const tolerance = 5;

/** A picture with a piece missing, which the user slides back to its place. */
@Component({
  selector: 'app-verify-code',
  templateUrl: './verify-code.component.html',
  styleUrl: './verify-code.component.css',
})
export class VerifyCodeComponent {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** Whether the piece was left in its place. */
  readonly verifyresult = output<boolean>();

  private readonly painted = viewChild.required<ElementRef<HTMLCanvasElement>>('painted');
  private readonly picture = viewChild.required<ElementRef<HTMLCanvasElement>>('picture');
  private readonly piece = viewChild.required<ElementRef<HTMLCanvasElement>>('piece');

  protected readonly size = puzzle;
  protected readonly end = puzzle.width - puzzle.piece;
  /** How far the piece has been slid. */
  protected readonly offset = signal(0);
  protected readonly place = signal<Place>({ x: 0, y: 0 });
  protected readonly message = signal('');
  private readonly started = signal(0);
  /** By a finger or the mouse. */
  protected readonly held = signal(false);

  constructor() {
    afterNextRender(() => this.restart());
  }

  protected slide(offset: number): void {
    this.offset.set(Math.min(Math.max(offset, 0), this.end));
  }

  /** Keys move the piece in steps and Enter lets go of it. */
  protected press(event: KeyboardEvent): void {
    const step = { ArrowLeft: -4, ArrowRight: 4 }[event.key];
    if (step) this.slide(this.offset() + step);
    else if (event.key === 'Enter') this.verify();
    else return;
    event.preventDefault();
  }

  /** The steps of a screen reader change the slider, too: they are no tries. */
  protected letGo(): void {
    if (this.held()) this.verify();
  }

  protected verify(): void {
    this.held.set(false);
    const isInPlace = Math.abs(this.offset() - this.place().x) <= tolerance;
    if (isInPlace) {
      const seconds = ((Date.now() - this.started()) / 1000).toFixed(1);
      this.message.set(`${LanguageHelper.slideValidateUseTime()}${seconds}s`);
    } else {
      this.restart();
      this.message.set(LanguageHelper.slideValidateFailure());
    }
    this.verifyresult.emit(isInPlace);
  }

  private restart(): void {
    const style = getComputedStyle(this.element);
    const colour = (token: string) => style.getPropertyValue(token).trim() || '#888';
    const [painted, picture, piece] = [this.painted(), this.picture(), this.piece()];
    const place = randomPlace();
    paintPicture(painted.nativeElement, colour('--app-band-from'), colour('--app-band-to'));
    cutPiece(painted.nativeElement, picture.nativeElement, piece.nativeElement, place);
    this.place.set(place);
    this.offset.set(0);
    this.message.set(LanguageHelper.getSlidvalidateInnerTip());
    this.started.set(Date.now());
  }
}
