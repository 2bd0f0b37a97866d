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
    const shown = (selector: string) =>
      [...screen.querySelectorAll<HTMLElement>(selector)].find((one) => one.offsetParent);
    const title = shown('h1, ion-title') ?? shown('ion-header');
    if (!title) return;
    title.tabIndex = -1;
    title.focus({ preventScroll: true });
  });
}
