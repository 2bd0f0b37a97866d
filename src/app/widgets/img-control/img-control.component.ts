import { Component, input, output } from '@angular/core';

/** A picture that the user chose. */
export interface PickedImage {
  fileName: string;
  /** The picture as a data URL; empty for one of the gallery. */
  fileValue: string;
  imageUrl: string;
  name?: string;
}

/** The tile beside a form's picture field: takes a picture, crops it and hands it over. */
@Component({ selector: 'app-img-control', template: `` })
export class ImgControlComponent {
  /** A tap asks for the source; otherwise it opens the system's file chooser. */
  readonly chooseScene = input(false);
  readonly canSelectFromGallery = input(true);
  /** Settings of the crop screen, laid over its own. */
  readonly cropperOptions = input<Record<string, unknown>>();
  readonly file = input<PickedImage>();
  readonly fileChange = output<PickedImage>();
}
