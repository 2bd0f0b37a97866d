/**
 * Said wherever another day has taken the place of one that has passed: the new one may lie outside the
 * travel form, and the user goes on only knowing it.
 */
export const dayMoved = '您选择的出发日期已过，已自动更新';
