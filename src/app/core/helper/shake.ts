/** Points to a field whose input is wrong: it turns red and shakes once. */
export function shake(element: HTMLElement): void {
  const places = [0, -10, 10, -10, 10, -10, 10, -10, 10, -10, 0];
  element.animate(
    places.map((x) => ({
      transform: `translateX(${x}px)`,
      color: 'var(--ion-color-danger)',
      '--ion-placeholder-color': 'var(--ion-color-danger)',
    })),
    { duration: 1000 },
  );
}
