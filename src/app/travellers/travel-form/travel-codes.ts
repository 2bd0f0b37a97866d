import { FlightHotelTrainType } from '~/core/records/enums';
import type { TravelFormPassenger } from '~/core/records/travel-form';

/** A traveller of a travel form with what tells whom he may travel with. */
export interface TravelCodePassenger extends TravelFormPassenger {
  travelFormId?: string;
  travelNumber?: string;
  /** The whole code, or the part of it that counts for a product. */
  travelCode?: string;
}

/** The part of a travel code that counts for the product. */
export function codeFor(forType: FlightHotelTrainType, code = ''): string {
  switch (forType) {
    case FlightHotelTrainType.Flight:
      return code.slice(0, 1);
    case FlightHotelTrainType.InternationalFlight:
      return code.slice(1, 2);
    case FlightHotelTrainType.Train:
      return code.slice(2, 4);
    case FlightHotelTrainType.Hotel:
      return hotelGroup(code);
    default:
      return code;
  }
}

/** Four letters make one group; a code without such a letter stands for itself. */
function hotelGroup(code: string): string {
  const place = 'abcdefghijklmnop'.indexOf(code[4]?.toLowerCase() ?? '-');
  return place < 0 ? code : String(Math.floor(place / 4) + 1);
}

/** Such a traveller may be booked together with anyone. */
const isWildcard = ({ travelCode = '' }: TravelCodePassenger): boolean => /f/i.test(travelCode);

/** Chooses a traveller or lets him go, and marks who may still join him. */
export function toggleTraveller(all: TravelCodePassenger[], tapped: TravelCodePassenger): void {
  tapped.isSelected = !tapped.isSelected;
  const isAnyoneChosen = all.some(({ isSelected }) => isSelected);
  for (const one of all) {
    const fits = isWildcard(tapped) || isWildcard(one) || one.travelCode === tapped.travelCode;
    if (!fits) one.isSelected = false;
    one.disabled = !fits && isAnyoneChosen;
  }
}
