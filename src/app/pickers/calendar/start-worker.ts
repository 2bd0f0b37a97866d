/** Starts the calendar's worker for the life of the page; what it answers is not needed so far. */
export function startCalendarWorker(): void {
  if (typeof Worker === 'undefined') return;
  const worker = new Worker(new URL('./calendar.worker', import.meta.url), { type: 'module' });
  worker.postMessage('hello');
}
