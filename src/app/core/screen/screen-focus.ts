/** The focused element itself, which for the kit's controls lies inside them. */
export function focusedElement(): HTMLElement | null {
  let element = document.activeElement;
  while (element?.shadowRoot?.activeElement) element = element.shadowRoot.activeElement;
  return element as HTMLElement | null;
}

/**
 * Leads screen readers and the keyboard from screen to screen: a new one is read out by its title, and
 * back returns to what was tapped. The kit's own way would focus its controls from outside, where
 * Enter does nothing. Called once, when the app starts.
 */
export function followScreens(): void {
  const tapped = new WeakMap<EventTarget, HTMLElement>();
  const follow = (event: string, act: (screen: HTMLElement) => void) => {
    const hear = ({ target }: Event) => {
      const screen = target as HTMLElement;
      if (screen.parentElement?.matches('ion-router-outlet')) act(screen); // else a modal's
    };
    document.addEventListener(event, hear, true);
  };

  follow('ionViewWillLeave', (screen) => {
    const focused = focusedElement();
    if (focused && screen.contains(document.activeElement)) tapped.set(screen, focused);
    else tapped.delete(screen);
  });
  follow('ionViewDidEnter', (screen) => {
    const { activeElement } = document;
    // A tab keeps the focus, and so does a dialog or a field that the screen has led to.
    const isFree = activeElement === document.body || screen.parentElement?.contains(activeElement);
    if (!isFree || screen.contains(activeElement)) return;
    tapped.get(screen)?.focus({ preventScroll: true });
    if (screen.contains(document.activeElement)) return;
    readOut(screen);
  });
}

/** Screens without a title have a heading of the same use: `<ion-header aria-label="…">`. */
const titles = 'ion-header[aria-label], h1, ion-title';
const nameOf = (title: HTMLElement) => title.ariaLabel || title.textContent.trim();

/** What a dialog is read out as: its title, or its first heading, be it `hidden`. */
export function dialogName(dialog: HTMLElement): string | null {
  const headings = [titles, 'h2'].flatMap((kind) => [
    ...dialog.querySelectorAll<HTMLElement>(kind),
  ]);
  return headings.map(nameOf).find(Boolean) ?? null;
}

/** Has a screen read out by its title, which for some arrives with their data. */
export function readOut(screen: HTMLElement): void {
  const take = (element: HTMLElement) => {
    element.tabIndex = -1;
    element.focus({ preventScroll: true });
    return element === document.activeElement; // not while it is hidden
  };
  const isRead = () =>
    [...screen.querySelectorAll<HTMLElement>(titles)].some((title) => nameOf(title) && take(title));
  if (isRead()) return;
  const header = screen.querySelector<HTMLElement>('ion-header');
  if (header) take(header);
  const start = document.activeElement;
  const changes = new MutationObserver(() => {
    if (document.activeElement !== start || isRead()) changes.disconnect();
  });
  changes.observe(screen, {
    attributeFilter: ['aria-label'],
    characterData: true,
    childList: true,
    subtree: true,
  });
}
