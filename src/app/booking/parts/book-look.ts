/** The looks of the booking form: the default one, the English layout and the product's own style. */
export type BookLook = 'default' | 'en' | 'qlv';
