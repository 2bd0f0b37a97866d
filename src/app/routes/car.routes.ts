/*
 * Maps the car rental names, public and tmc, to functions that import their pages; unlike flights
 * and hotels, no name here has an _en or _qlv form.
 */
import { screens } from '~/core/routes/screens';

export const carScreens = screens({
  'public-car-open-rental': () =>
    import('~/car/public-car-open-rental/public-car-open-rental.page'),
  'public-car-rental': () => import('~/car/public-car-rental/public-car-rental.page'),
  'tmc-rental-car-poisearch': () =>
    import('~/car/tmc-rental-car-poisearch/tmc-rental-car-poisearch.page'),
  'tmc-car-rental': () => import('~/car/tmc-car-rental/tmc-car-rental.page'),
  'tmc-car-open-rental': () => import('~/car/tmc-car-open-rental/tmc-car-open-rental.page'),
});
