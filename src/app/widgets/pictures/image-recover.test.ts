import { ImageRecover } from './image-recover';

it('moves a failing picture from host to host and ends at the default picture', async () => {
  const Nodes = ['//127.0.0.1:1/a', '//127.0.0.1:1/b'].map((Url) => ({ Url, GroupName: 'g' }));
  const picture = new Image();
  new ImageRecover(Nodes, '/none.png').LoadImages(picture);
  picture.src = 'http://127.0.0.1:1/a/1.png';
  await vi.waitFor(() => expect(picture.src).toMatch(/\/none\.png$/));
  await picture.decode().catch(() => undefined);
  expect(picture.src).toMatch(/\/none\.png$/);
});
