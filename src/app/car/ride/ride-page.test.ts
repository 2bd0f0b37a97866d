/*
 * Checks what the partner page's screen does in the app with the address from its route. Each row
 * gives the raw query value and the address that should reach payH5Url, or undefined when none
 * may. That call is made to fail here, so a usable address ends in the alert, an unusable one goes
 * without it, and both leave the screen.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { of } from 'rxjs';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { TmcCarOpenRentalPage } from '../tmc-car-open-rental/tmc-car-open-rental.page';

afterEach(() => vi.restoreAllMocks());

it.each([
  ['https%3A%2F%2Fride.test%2F%3Fa%3D%2525', 'https://ride.test/?a=%25'],
  ['https://ride.test/?off=5%', 'https://ride.test/?off=5%'],
  ['javascript%3Aalert(1)', undefined],
  ['', undefined],
])(
  'in the app %j opens %j; the user hears that it failed, and the empty screen is left',
  async (url, opened) => {
    // Mocked before the component exists, since isApp is read once, in a field initialiser.
    vi.spyOn(CoreHelper, 'isApp').mockReturnValue(true);
    const pay = vi.spyOn(CoreHelper, 'payH5Url').mockRejectedValue(new Error('No activity'));
    const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
    const leave = vi.spyOn(CoreHelper, 'goRoot').mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        ...new FakeApi({}).providers,
        { provide: ActivatedRoute, useValue: { queryParams: of({ url }) } },
      ],
    });
    TestBed.createComponent(TmcCarOpenRentalPage);
    await vi.waitFor(() => expect(leave).toHaveBeenCalledOnce());
    expect(pay.mock.calls.map(([address]) => address)).toEqual(opened ? [opened] : []);
    expect(alert.mock.calls).toEqual(opened ? [['用车页面打开失败，请稍后重试']] : []);
  },
);
