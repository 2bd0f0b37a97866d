import { CoreHelper } from '~/core/helper/core-helper';
import { openPictures } from '~/widgets/pictures/open-pictures';

interface Pictured {
  readonly ImageUrl?: string;
}

/** Shows the picture of a receipt full screen, with those of the others that it stands among. */
export function showReceiptPicture(
  receipt: Pictured,
  all: readonly Pictured[] = [receipt],
): Promise<unknown> {
  if (!receipt.ImageUrl) return CoreHelper.alert('找不到图片');
  const pictured = all.filter(({ ImageUrl }) => ImageUrl);
  return openPictures(
    pictured.map(({ ImageUrl }) => ({ imageUrl: ImageUrl! })),
    pictured.indexOf(receipt),
  );
}
