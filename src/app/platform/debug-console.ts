interface OnScreenConsole {
  destroy(): void;
}

interface ConsoleWindow {
  /** The library, when the page has loaded it. */
  VConsole?: new () => OnScreenConsole;
  /** The one console that is open. */
  vConsole?: OnScreenConsole;
}

const page = globalThis as ConsoleWindow;

/** The on-screen console for testers. Without its library nothing ever opens. */
export const debugConsole = {
  isAvailable: (): boolean => !!page.VConsole,
  isOpen: (): boolean => !!page.vConsole,

  open(): void {
    debugConsole.close();
    if (page.VConsole) page.vConsole = new page.VConsole();
  },

  close(): void {
    page.vConsole?.destroy();
    delete page.vConsole;
  },
};
