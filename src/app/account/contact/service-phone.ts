import { CoreHelper } from '~/core/helper/core-helper';

/** The operator's service line, as far as the build names one. */
export const servicePhone = (): string =>
  CoreHelper.CONFIG.contactus.phone || CoreHelper.CONFIG.contactus.mobile;
