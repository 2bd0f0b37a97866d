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
  /** In place of a screen that has lost the search, as after a reload of the page. */
  backToSearch(): Promise<boolean>;
}

const screens = (kind: 'tmc' | 'public'): Pick<StatusProfile, 'open' | 'backToSearch'> => ({
  open: (screen, query) => CoreHelper.open(`${kind}-flight-dynamic-${screen}`, query),
  backToSearch: () =>
    CoreHelper.go(CoreHelper.getRoutePath(`${kind}-flight-dynamic-search`), { replaceUrl: true }),
});

export const STATUS_PROFILE = new InjectionToken<StatusProfile>('flight status');

export const corporateStatus: Provider = {
  provide: STATUS_PROFILE,
  useFactory: (): StatusProfile => ({
    service: inject(FlightDynamicService),
    placeholder: '请输入航班号',
    hasFollow: false,
    ...screens('tmc'),
  }),
};

export const individualStatus: Provider = {
  provide: STATUS_PROFILE,
  useFactory: (): StatusProfile => ({
    service: inject(PublicFlightDynamicService),
    placeholder: '',
    hasFollow: true,
    ...screens('public'),
  }),
};
