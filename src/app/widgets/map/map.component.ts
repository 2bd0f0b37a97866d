import {
  afterNextRender,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { MapService } from '~/platform/map/map.service';
import {
  type MapMarker,
  type MapPoint,
  mapWindow,
  type ProviderMap,
} from '~/platform/map/map-provider';

/** Near enough to read the names of the streets. */
const zoomLevel = 19;

/** A map around one place, which a marker shows. A new `latLng` leads back to it. */
@Component({
  selector: 'app-map',
  template: `<div #map></div>`,
  styles: `
    :host,
    div {
      display: block;
      height: 100%;
    }
  `,
})
export class MapComponent {
  private readonly mapService = inject(MapService);
  private readonly element = viewChild.required<ElementRef<HTMLElement>>('map');

  readonly latLng = input<MapPoint>();

  private readonly map = signal<ProviderMap | undefined>(undefined);

  constructor() {
    afterNextRender(() => void this.draw());
    effect((onCleanup) => {
      const map = this.map();
      const marker = this.mark(map, this.latLng());
      if (marker) onCleanup(() => this.mapService.removeOverlay(map, marker));
    });
  }

  private async draw(): Promise<void> {
    const map = await this.mapService.getBMap(this.element().nativeElement).catch(console.error);
    const { BMap, BMAP_ANCHOR_TOP_LEFT: anchor } = mapWindow();
    if (!map || !BMap) return;
    if (BMap.ScaleControl) {
      map.addControl(new BMap.ScaleControl({ anchor, offset: new BMap.Size(10, 30) }));
    }
    this.map.set(map);
  }

  private mark(map?: ProviderMap, latLng?: MapPoint): MapMarker | undefined {
    const { BMap } = mapWindow();
    if (!BMap || !map || !latLng) return undefined;
    const point = new BMap.Point(latLng.lng, latLng.lat);
    map.centerAndZoom(point, zoomLevel);
    return this.mapService.addMarker(map, point);
  }
}
