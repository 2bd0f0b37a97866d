import type { BpmPrice, BpmSettings, CategoryEntity } from './bpm-records';

/** A picture as the picking tile gives it, or the address of the one that the product has. */
export interface ProductFile {
  readonly fileValue?: string;
  readonly fileName?: string;
  readonly name?: string;
  readonly imageUrl?: string;
}

export interface ProductDetail {
  readonly Name?: string;
  readonly Content?: string;
}

/** A product as the server keeps it. The order of its keys decides which empty field is told first. */
export interface ProductEntity {
  readonly Id?: string;
  readonly Name: string;
  /** 1 is sold, 2 no longer. */
  readonly Status: number | string;
  readonly Prices: readonly BpmPrice[];
  readonly ProductDetails: readonly ProductDetail[];
  readonly Price: string | number;
  readonly Cost: string | number;
  readonly Moq: string | number;
  readonly FullFileName: string;
  readonly LowWarningCount: number | null;
  readonly HighWarningCount: number | null;
  readonly Package: string | null;
  readonly Description: string | null;
  readonly Remark: string | null;
  readonly Category: CategoryEntity | null;
  readonly 'Category.Id'?: string | null;
  readonly 'Category.Name'?: string | null;
  readonly file?: ProductFile | null;
  readonly FileName?: string;
  /** Joined by ",". */
  readonly Tag?: string;
  readonly ImageUrl?: string;
  readonly StatusName?: string;
}

export const newProduct = (): ProductEntity => ({
  Name: '',
  Status: 1,
  Prices: [],
  ProductDetails: [],
  Price: '',
  Cost: '',
  Moq: 1,
  FullFileName: '',
  LowWarningCount: null,
  HighWarningCount: null,
  Package: null,
  Description: null,
  Remark: null,
  Category: null,
  'Category.Id': null,
  'Category.Name': null,
});

/** The names in a text of the server that joins them by ",". */
export const namesOf = (text: string | undefined): string[] =>
  text?.split(',').filter((name) => name) ?? [];

export const withCategory = (
  product: ProductEntity,
  Category: CategoryEntity | null,
): ProductEntity => ({
  ...product,
  Category,
  'Category.Id': Category?.Id,
  'Category.Name': Category?.Name,
});

/** A product of the server, ready to be changed. */
export const productToModify = (product: ProductEntity): ProductEntity =>
  withCategory(
    {
      ...product,
      Prices: product.Prices ?? [],
      ProductDetails: product.ProductDetails ?? [],
      ...(product.ImageUrl && { file: { fileValue: product.ImageUrl } }),
    },
    product.Category,
  );

/** Every product tells what the workbench asks of all. */
export function withExtensions(
  product: ProductEntity,
  settings: BpmSettings | null,
): ProductEntity {
  const told = new Set(product.ProductDetails.map(({ Name }) => Name));
  const missing = namesOf(settings?.ProductExtensions).filter((name) => !told.has(name));
  const added = missing.map((Name) => ({ Name }));
  return { ...product, ProductDetails: [...product.ProductDetails, ...added] };
}

/** Pictures are sent as JPEG, whatever they were. */
const jpegName = (name: string) => `${name.replace(/\.[^.]*$/, '')}.jpg`;

/** What the product lacks before it is checked and sent; `Tag` only once the tags are known. */
export function completed(product: ProductEntity, Tag: string | undefined): ProductEntity {
  const { file } = product;
  const name = file?.fileName || file?.name;
  const fileName = name && jpegName(name);
  return withCategory(
    {
      ...product,
      ...(fileName && { file: { ...file, fileName }, FullFileName: fileName, FileName: fileName }),
      ...(Tag !== undefined && { Tag }),
    },
    product.Category,
  );
}

/** The fields that travel beside the product. */
export const productFields = ({ Tag, file }: ProductEntity) => ({
  ...(Tag && { Tag }),
  ...(file && {
    FileName: file.fileName ?? '',
    FileValue: file.fileValue?.replace('data:image/jpeg;base64,', '') ?? '',
  }),
});
