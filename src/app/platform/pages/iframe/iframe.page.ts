import { Component, input } from '@angular/core';
import { screenRoutes } from '~/core/routes/screens';
import { WebFrameComponent } from '../web-frame.component';

/** A bare web page, for links into the app. */
@Component({
  selector: 'app-iframe',
  imports: [WebFrameComponent],
  template: `<app-web-frame [url]="url()" />`,
})
export class IframePage {
  /** From the query of the route. */
  readonly url = input<string>();
}

export const IframePageModule = screenRoutes(IframePage);
