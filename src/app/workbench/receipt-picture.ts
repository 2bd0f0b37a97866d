import { CoreHelper } from '~/core/helper/core-helper';
import { openPictures } from '~/widgets/pictures/open-pictures';

/** Shows the picture of a receipt full screen. */
export const showReceiptPicture = ({ ImageUrl }: { ImageUrl?: string }): Promise<unknown> =>
  ImageUrl ? openPictures([{ imageUrl: ImageUrl }]) : CoreHelper.alert('找不到图片');
