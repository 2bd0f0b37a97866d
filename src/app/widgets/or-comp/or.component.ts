import { Component } from '@angular/core';

/** A short text between two lines: the notice of an empty or failed list, or a caption. */
@Component({
  selector: 'app-or-comp',
  template: `<span><ng-content /></span>`,
  host: { class: 'ui-or', role: 'status' },
  styles: `
    span {
      max-width: 50vw;
      white-space: pre-line;
    }
  `,
})
export class OrComponent {}
