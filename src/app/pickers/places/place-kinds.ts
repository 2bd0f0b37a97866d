/** What differs between the pickers of airports and stations, and those of hotel cities. */
export interface PlaceKind {
  /** Orders by `Sequence` from the highest. */
  readonly isDescending: boolean;
  /** Hot places come before all others, not only before those of the same `Sequence`. */
  readonly isHotFirst: boolean;
  /** A typed text of three letters is the code of a place, and finds all places of its city. */
  readonly hasCodes: boolean;
  /** Places are shown by `Name`: they are cities, not the stations of one. */
  readonly isByName: boolean;
  /** Longer codes are missing in the letter list: the search finds them. */
  readonly maxListedCode: number;
}

export const stations: PlaceKind = {
  isDescending: false,
  isHotFirst: true,
  hasCodes: true,
  isByName: false,
  maxListedCode: Infinity,
};

export const hotelCities: PlaceKind = {
  isDescending: true,
  isHotFirst: true,
  hasCodes: false,
  isByName: true,
  maxListedCode: Infinity,
};
