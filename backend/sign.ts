import { createHash } from 'node:crypto';

/** Goes out with the settings and into every signature. */
export const token = 'stand-in';

/** The signature of a call; src/app/core/api/sign-digest.ts makes the same. */
export const sign = (data: string, timestamp: string): string =>
  createHash('sha256').update(`${data}${timestamp}${token}`).digest('hex');
