/*
 * Maps the home, bulletin and message names to functions that import their pages; only the
 * bulletin list has a second look, _qlv, which needs its own entry.
 */
import { screens } from '~/core/routes/screens';

export const homeScreens = screens({
  'tmc-bulletin-list': () => import('~/home/tmc-bulletin-list/tmc-bulletin-list.page'),
  'tmc-bulletin-list_qlv': () => import('~/home/tmc-bulletin-list/tmc-bulletin-list-qlv.page'),
  'tmc-bulletin-detail': () => import('~/home/tmc-bulletin-detail/tmc-bulletin-detail.page'),
  home: () => import('~/home/home/home.page'),
  'message-list': () => import('~/home/message-list/message-list.page'),
  'message-detail': () => import('~/home/message-detail/message-detail.page'),
});
