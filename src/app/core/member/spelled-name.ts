import { getFirstLetter } from '~/core/helper/first-letter';

/** Characters that names read otherwise than places do: 曾 is ZENG. */
const readInNames = new Map(
  [...'曾Z单S解X仇Q查Z覃Q区O翟Z乐Y折S种C召S郇X尉Y祭Z句G秘B晟S重C莘X'.matchAll(/(.)([A-Z])/gu)].map(
    ([, character, letter]) => [character, letter],
  ),
);

const spelling = (characters: readonly string[]): string =>
  characters
    .map((one) => `[${getFirstLetter(one) || 'A-Z'}${readInNames.get(one) ?? ''}]\\p{L}*`)
    .join('');

/**
 * Whether a passport's name may be this Chinese one, by the initials of surname and given name: 张明轩 is
 * ZHANG/MINGXUAN, but 李娜 not LIU/YAN.
 */
export function isSpelled(name: string, surname: string, given: string): boolean {
  const characters = [...name];
  const written = [`${surname}/${given}`, `${given}/${surname}`];
  return [1, 2].some((length) => {
    const parts = [characters.slice(0, length), characters.slice(length)].map(spelling);
    const pattern = new RegExp(`^${parts.join('/?')}$`, 'iu');
    return written.some((one) => pattern.test(one.replace(/^\/|\/$/, '')));
  });
}
