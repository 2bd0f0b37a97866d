import { inject, InjectionToken, type Provider } from '@angular/core';
import { CoreHelper } from '~/core/helper/core-helper';
import {
  FlightDynamicService,
  type FlightStatusService,
  PublicFlightDynamicService,
} from './flight-status.service';

type StatusScreen = 'info' | 'list' | 'details' | 'preorder';

/** In what the flight status of companies and of individual users differs. */
export interface StatusProfile {
  readonly service: FlightStatusService;
  readonly placeholder: string;
  /** Offers to follow and to share a flight. */
  readonly hasFollow: boolean;
  open(screen: StatusScreen, query?: Record<string, string | undefined>): Promise<boolean>;
}

export const STATUS_PROFILE = new InjectionToken<StatusProfile>('flight status');

export const corporateStatus: Provider = {
  provide: STATUS_PROFILE,
  useFactory: (): StatusProfile => ({
    service: inject(FlightDynamicService),
    placeholder: '请输入航班号',
    hasFollow: false,
    open: (screen, query) => CoreHelper.open(`tmc-flight-dynamic-${screen}`, query),
  }),
};

export const individualStatus: Provider = {
  provide: STATUS_PROFILE,
  useFactory: (): StatusProfile => ({
    service: inject(PublicFlightDynamicService),
    placeholder: '',
    hasFollow: true,
    open: (screen, query) => CoreHelper.open(`public-flight-dynamic-${screen}`, query),
  }),
};
