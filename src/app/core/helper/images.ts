// Pictures shipped with the app
export const getDefaultAvatar = (): string => 'assets/images/avatar.svg';
/** Stands while a picture loads. */
export const getDefaultLoadingImage = (): string => 'assets/images/loading.svg';
/** Stands for a picture that does not load. */
export const getFailoverDefaultUrl = (): string => 'assets/images/missing.svg';

/** The picture as a PNG data URL, so that it shows without a network; null when it does not load. */
export async function image2Base64(image: string | HTMLImageElement): Promise<string | null> {
  const copy = new Image();
  copy.crossOrigin = 'anonymous';
  copy.src = typeof image === 'string' ? image : image.src;
  try {
    await copy.decode();
    const canvas = document.createElement('canvas');
    canvas.width = copy.naturalWidth;
    canvas.height = copy.naturalHeight;
    canvas.getContext('2d')!.drawImage(copy, 0, 0);
    return canvas.toDataURL('image/png');
  } catch {
    return null;
  }
}
