import type { MapEvent, MapPixel, ProviderMap } from '~/platform/map/map-provider';

/** Touches that move less are taps. */
const leastMove = 5;
const rest = 200;

/** Tells when the user has dragged a map and it has come to rest. `hold` drops a drag not yet told. */
export function watchDrag(map: ProviderMap, dragged: () => void): { hold(): void; end(): void } {
  let start: MapPixel | undefined;
  let isDragged = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      isDragged = false;
      dragged();
    }, rest);
  };
  const hold = () => {
    isDragged = false;
    clearTimeout(timer);
  };
  const listeners: [string, (event: MapEvent) => void][] = [
    [
      'touchstart',
      ({ pixel }) => {
        hold();
        start = pixel;
      },
    ],
    [
      'touchend',
      ({ pixel }) => {
        const moved = start && pixel && [pixel.x - start.x, pixel.y - start.y].map(Math.abs);
        isDragged = !!moved?.some((way) => way >= leastMove);
        if (isDragged) wait();
      },
    ],
    ['tilesloaded', () => isDragged && wait()],
  ];
  for (const [event, listener] of listeners) map.addEventListener(event, listener);
  return {
    hold,
    end: () => {
      hold();
      for (const [event, listener] of listeners) map.removeEventListener(event, listener);
    },
  };
}
