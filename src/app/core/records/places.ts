/** A city, an airport or a station of the server's place lists. */
export interface TrafficlineEntity {
  Id?: string;
  /** Some records lack it. */
  Code?: string;
  Name: string;
  Nickname?: string;
  CityCode?: string;
  CityName?: string;
  CountryCode?: string;
  /** Joins the airports of one city. */
  AirportCityCode?: string;
  Pinyin?: string;
  EnglishName?: string;
  /** First letters of the city's syllables. */
  Initial?: string;
  IsHot?: boolean;
  Sequence?: number;
  /** "Airport", "AirportCity" (all airports of its city) or "AirportInternational". */
  Tag?: string;
  DestinationAreaType?: number;
  /** The capital by which pickers group; added by the client. */
  FirstLetter?: string;
  Description?: string;
}

export interface CountryEntity {
  /** Some records lack it. */
  Code?: string;
  Name: string;
  /** The order of the list: a number, or its text. */
  Sequence?: number | string;
}
