import {
  booleanAttribute,
  Component,
  computed,
  contentChildren,
  inject,
  input,
} from '@angular/core';

/** A vertical timeline of `app-timeline-item`, such as the levels of an approval. */
@Component({
  selector: 'app-timeline',
  template: `<ng-content />`,
  host: { role: 'list' },
  styles: `
    :host {
      display: block;
      padding: 0 0.5em;
    }
  `,
})
export class TimelineComponent {
  /** Whether the line ends at the last item. */
  readonly hideLastTimeLineTail = input(true, { transform: booleanAttribute });

  private readonly items = contentChildren(TimelineItemComponent);

  /** The item without a line below it. */
  readonly end = computed((): TimelineItemComponent | undefined =>
    this.hideLastTimeLineTail() ? this.items().at(-1) : undefined,
  );
}

/** One entry of a timeline: a dot, the line to the next one, the content. */
@Component({
  selector: 'app-timeline-item',
  template: `<ng-content />`,
  host: { role: 'listitem', '[class.last]': 'last()' },
  styles: `
    :host {
      display: block;
      position: relative;
      padding: 0 0 var(--app-space-12) 18px;
      font-size: var(--app-text-m);
    }
    :host::before {
      content: '';
      position: absolute;
      z-index: 1;
      inset: 0.3em auto auto 0;
      width: 10px;
      height: 10px;
      border: 2px solid var(--ion-color-secondary);
      border-radius: 50%;
      background: var(--ion-background-color);
    }
    :host(:not(.last))::after {
      content: '';
      position: absolute;
      inset: calc(0.3em + 10px) auto -0.3em 4px;
      border-inline-start: 2px solid var(--ion-border-color);
    }
  `,
})
export class TimelineItemComponent {
  private readonly timeline = inject(TimelineComponent);
  protected readonly last = computed((): boolean => this.timeline.end() === this);
}
