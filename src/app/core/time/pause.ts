/** Resolves once the time has passed. What awaits an event or an answer has better means. */
export const pause = (ms = 0): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));
