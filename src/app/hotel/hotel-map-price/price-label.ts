import type { MapOverlay, MapPoint, ProviderMap } from '~/platform/map/map-provider';
import { mapWindow } from '~/platform/map/map-provider';

/** A price on the map, with its tip at the hotel. */
export interface PriceLabel {
  readonly overlay: MapOverlay;
  /** Stands out, above all others; once shown it stays marked as seen. */
  activate(isActive: boolean): void;
}

/** Draws the label; nothing without the map provider. */
export function drawPriceLabel(
  map: ProviderMap,
  { lat, lng }: MapPoint,
  text: string,
  tapped: () => void,
): PriceLabel | undefined {
  const { BMap } = mapWindow();
  if (!BMap) return undefined;
  const point = new BMap.Point(lng, lat);
  const element = document.createElement('button');
  element.className = 'my-custom-overlay';
  element.textContent = text;
  element.style.zIndex = `${BMap.Overlay.getZIndex(lat)}`;
  // The map takes the touches for itself: a click may never come.
  element.addEventListener('touchend', tapped);
  element.addEventListener('click', tapped);

  class Label extends BMap.Overlay {
    override initialize(): HTMLElement {
      map.getPanes().labelPane.append(element);
      return element;
    }
    override draw(): void {
      const { x, y } = map.pointToOverlayPixel(point);
      element.style.transform = `translate(${x}px, ${y - 30}px)`;
    }
  }
  const overlay = new Label();
  map.addOverlay(overlay);
  return {
    overlay,
    activate: (isActive) => {
      element.classList.toggle('active', isActive);
      if (isActive) element.classList.add('activated');
      element.style.zIndex = `${isActive ? 2 ** 31 - 1 : BMap.Overlay.getZIndex(lat)}`;
    },
  };
}
