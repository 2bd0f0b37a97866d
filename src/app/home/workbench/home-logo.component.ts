import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ConfigService } from '~/core/storage/config.service';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

/** The company's logo at the start of a home's header. */
@Component({
  selector: 'app-home-logo',
  imports: [LazyLoadDirective],
  template: `
    <img
      alt=""
      [lazyLoad]="config().LogoImageUrl"
      [loadingImage]="config().PrerenderImageUrl"
      [defaultImage]="config().DefaultImageUrl"
    />
  `,
  styles: `
    img {
      display: block;
      width: 28px;
      height: 28px;
      margin-left: 12px;
      object-fit: contain;
    }
  `,
  host: { slot: 'start' },
})
export class HomeLogoComponent {
  protected readonly config = toSignal(inject(ConfigService).getConfigSource(), {
    requireSync: true,
  });
}
