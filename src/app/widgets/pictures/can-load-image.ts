/** Whether a picture loads, and within the limit when there is one. */
export function canLoadImage(address: string, limit?: number): Promise<boolean> {
  return new Promise((resolve) => {
    const picture = new Image();
    const timer = limit === undefined ? undefined : setTimeout(() => settle(false), limit);
    const settle = (loaded: boolean) => {
      clearTimeout(timer);
      resolve(loaded);
    };
    picture.onload = () => settle(true);
    picture.onerror = () => settle(false);
    picture.src = address;
  });
}
