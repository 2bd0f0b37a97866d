// The slider with its modules, in a file of its own that loads with the first slider.
import { Swiper } from 'swiper';
import {
  Autoplay,
  EffectCoverflow,
  EffectCube,
  EffectFade,
  EffectFlip,
  FreeMode,
  Keyboard,
  Zoom,
} from 'swiper/modules';

Swiper.use([
  Autoplay,
  EffectCoverflow,
  EffectCube,
  EffectFade,
  EffectFlip,
  FreeMode,
  Keyboard,
  Zoom,
]);

export { Swiper };
