/*
 * Draws tags as toggle buttons and has the functions that work on their list. The component keeps
 * no marks itself: a tap emits the name, and the mark changes when the parent passes in a new
 * list, such as toggleTag makes.
 */
import { Component, input, output } from '@angular/core';

export interface TagChip {
  readonly name: string;
  readonly selected: boolean;
}

/**
 * Gives a new array and leaves the old one untouched; a name that no tag has changes no mark.
 * Names must be unique, as two tags of the same name would flip together.
 */
export const toggleTag = (tags: readonly TagChip[], name: string): TagChip[] =>
  tags.map((tag) => (tag.name === name ? { ...tag, selected: !tag.selected } : tag));

/** As the server takes them: joined by ",". */
export const markedTags = (tags: readonly TagChip[]): string =>
  tags
    .filter(({ selected }) => selected)
    .map(({ name }) => name)
    .join(',');

/** Tags to mark, on one line that slides. */
@Component({
  selector: 'app-tag-strip',
  template: `
    @for (tag of tags(); track tag.name) {
      <button
        class="ui-chip"
        [class.active]="tag.selected"
        [attr.aria-pressed]="tag.selected"
        (click)="tapped.emit(tag.name)"
      >
        {{ tag.name }}
      </button>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-8);
      padding: var(--app-space-4) var(--app-space-12) var(--app-space-8);
      overflow-x: auto;
      scrollbar-width: none;
    }
    button {
      flex: none;
      background: var(--ion-color-light);
      color: inherit;
    }
    .active {
      background: var(--ion-color-secondary);
      color: var(--ion-color-secondary-contrast);
    }
  `,
})
export class TagStripComponent {
  readonly tags = input.required<readonly TagChip[]>();
  readonly tapped = output<string>();
}
