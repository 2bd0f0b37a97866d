import { handles } from '~/core/helper/handles';
import { startParams } from './start-params';

interface DebugConsole {
  destroy(): void;
}

/** The on-screen console that some web views bring along. */
interface DebugWindow {
  VConsole?: new () => DebugConsole;
  vConsole?: DebugConsole;
  isShowDebugConsole?: boolean;
}

export function openDebugConsole(): void {
  const view = window as DebugWindow;
  const isWanted =
    handles.CONFIG.isShowDebugConsole || view.isShowDebugConsole || startParams['isDebug'];
  if (!view.VConsole || !isWanted) return;
  view.vConsole?.destroy();
  view.vConsole = new view.VConsole();
}
