import type { HotelEntity, HotelImage } from '~/core/records/hotels';

const orDefault = (pictures: string[], ...defaults: (string | undefined)[]): string[] => {
  const stand = defaults.find(Boolean);
  return pictures.length || !stand ? pictures : [stand];
};

const urlOf = ({ ImageUrl, FullFileName, FileName }: HotelImage): string =>
  ImageUrl || FullFileName || FileName || '';

/** All pictures of a hotel; without any the first default that there is. */
export const hotelPictures = (
  { HotelImages = [] }: HotelEntity,
  ...defaults: (string | undefined)[]
): string[] => orDefault(HotelImages.map(urlOf).filter(Boolean), ...defaults);

/** The pictures of one room. */
export const roomPictures = (
  { HotelImages = [] }: HotelEntity,
  roomId: string | undefined,
  ...defaults: (string | undefined)[]
): string[] =>
  orDefault(
    HotelImages.filter(({ Room }) => !!roomId && Room?.Id === roomId)
      .map(({ ImageUrl, FullFileName }) => ImageUrl || FullFileName || '')
      .filter(Boolean),
    ...defaults,
  );

/** The server's small rendition of a picture. */
export const smallPicture = (url: string): string => url.replace('Mobile640_960', 'Hotel70_70');
