import type { CityPickerOptions } from '~/pickers/places/city-picker.records';

/** What the place picker offers for a domestic flight: cities with their codes. */
export const placeChoice = (isFrom: boolean): Partial<CityPickerOptions> => ({
  isShowPage: true,
  isDomestic: true,
  isFrom,
  isShowAirports: false,
  isShow3Code: true,
  isShowCityName: false,
  isShowSegs: false,
});
