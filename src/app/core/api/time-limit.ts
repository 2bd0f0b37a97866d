import { CoreHelper } from '~/core/helper/core-helper';

/** A call's patience in milliseconds: below 1000 it is given in seconds. */
export const timeLimit = (given?: number): number => {
  const limit = given || CoreHelper.CONFIG.apiTimemoutTime;
  return limit < 1000 ? limit * 1000 : limit;
};
