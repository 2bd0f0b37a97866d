import { WebPlugin } from '@capacitor/core';

/** Browsers dial through "tel:" links; a call of this plugin fails as not implemented. */
export class CallNumberWeb extends WebPlugin {}
