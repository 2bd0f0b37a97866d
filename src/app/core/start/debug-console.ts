/*
 * Opens the debug console if the configuration, a flag on `window` or a non-empty `isDebug` in
 * `startParams` asks for it.
 */
import { handles } from '~/core/helper/handles';
import { debugConsole } from '~/platform/debug-console';
import { startParams } from './start-params';

export function openDebugConsole(): void {
  const view = window as { isShowDebugConsole?: boolean };
  const isWanted =
    handles.CONFIG.isShowDebugConsole || view.isShowDebugConsole || startParams['isDebug'];
  if (isWanted) debugConsole.open();
}
