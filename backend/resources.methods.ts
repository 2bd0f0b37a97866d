/*
 * Hands out the lists of places and countries that a client keeps for itself. Each method passes
 * its list and the client's last update time through since(), which gives the whole list when the
 * time is missing or 0 and an empty one otherwise.
 */
import type { Methods } from './methods.ts';
import { countries, domesticAirports, foreignAirports, hotelCities, stations } from './places.ts';

/** The lists never change: whoever has one already gets nothing new. */
const since = <T>(list: T[], time?: number): T[] => (time ? [] : list);

interface Since {
  LastUpdateTime?: number;
}

/**
 * Differs from Since in the lower-case first letter. Reading the wrong spelling would give
 * undefined and send the full list each time.
 */
interface CountriesSince {
  lastUpdateTime?: number;
}

export const methods: Methods = {
  'TmcApiHomeUrl-Resource-Airport': (data: Since) => ({
    Trafficlines: since(domesticAirports, data.LastUpdateTime),
  }),
  'TmcApiHomeUrl-Resource-InternationalAirport': (data: Since) => ({
    Trafficlines: since(foreignAirports, data.LastUpdateTime),
  }),
  'TmcApiHomeUrl-Resource-TrainStation': (data: Since) => ({
    Trafficlines: since(stations, data.LastUpdateTime),
  }),
  'TmcApiHomeUrl-Resource-DomesticHotelCity': (data: Since) => ({
    Trafficlines: since(hotelCities, data.LastUpdateTime),
  }),
  'TmcTouristHotelUrl-City-Gets': (data: Since) => ({
    HotelCities: since(hotelCities, data.LastUpdateTime),
  }),
  'TmcApiHomeUrl-Agent-Country': (data: CountriesSince) => ({
    Countries: since(countries, data.lastUpdateTime),
  }),
  'TmcTouristBookUrl-Home-Country': (data: CountriesSince) => since(countries, data.lastUpdateTime),
};
