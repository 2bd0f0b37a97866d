/** Scrolls a strip, in either direction, until one of its elements stands in the middle. */
export function scrollToMiddle(strip: Element, element: Element): void {
  const middle = (box: DOMRect) => ({ x: box.x + box.width / 2, y: box.y + box.height / 2 });
  const from = middle(strip.getBoundingClientRect());
  const to = middle(element.getBoundingClientRect());
  strip.scrollBy({ left: to.x - from.x, top: to.y - from.y, behavior: 'smooth' });
}
