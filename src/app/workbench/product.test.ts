/*
 * Tests the functions that make a product ready to be sent: which picture and tag fields go out,
 * and which details are added.
 */
import { completed, newProduct, productFields, productToModify, withExtensions } from './product';

it('sends a new picture as JPEG, a kept one by its address and a removed one not at all', () => {
  // The last ending alone is replaced, so a.b.heic becomes a.b.jpg, and the data prefix is cut
  // off.
  const file = { name: 'a.b.heic', fileValue: 'data:image/jpeg;base64,AAAA' };
  const product = completed({ ...newProduct(), file }, '');
  expect([product.FullFileName, product.Tag]).toEqual(['a.b.jpg', '']);
  expect(productFields(product)).toEqual({ FileName: 'a.b.jpg', FileValue: 'AAAA' });

  const kept = productToModify({ ...newProduct(), ImageUrl: 'https://x/1.png', Tag: '新品' });
  expect(productFields(completed(kept, undefined))).toEqual({
    Tag: '新品',
    FileName: '',
    FileValue: 'https://x/1.png',
  });
  expect(productFields({ ...kept, Tag: '', file: null })).toEqual({});
});

it('adds what every product tells, unless it stands there', () => {
  const product = { ...newProduct(), ProductDetails: [{ Name: '材质', Content: '铝' }] };
  // 材质 is there already and keeps its content; 产地 is added with a name alone.
  const { ProductDetails } = withExtensions(product, { ProductExtensions: '材质,产地' });
  expect(ProductDetails).toEqual([{ Name: '材质', Content: '铝' }, { Name: '产地' }]);
});
