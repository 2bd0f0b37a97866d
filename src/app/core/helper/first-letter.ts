/** The first character, in pinyin order, of each letter's stretch; the last letter first. */
const starts = [
  ...'阿A八B嚓C咑D妸E发F旮G哈H丌J咔K垃L妈M拏N噢O妑P七Q呥R仨S他T穵W夕X丫Y帀Z'.matchAll(
    /(.)([A-Z])/gu,
  ),
]
  .map(([, character, letter]) => ({ character: character!, letter: letter! }))
  .reverse();

/** Names whose first character is read otherwise than alone. */
const readOtherwise: readonly [names: RegExp, letter: string][] = [
  [/^(重庆|长|朝阳|朝鲜|澄|车)/u, 'C'],
  [/^(厦门|解州|莘县)/u, 'X'],
];

/** Made when first needed: the browser takes long over it. */
let collator: Intl.Collator | undefined;

/** Thousands of stations begin with a few hundred characters. */
const letters = new Map<string, string>();

/** The capital by which lists group a place: the initial of its name written in pinyin. */
export function getFirstLetter(text = ''): string {
  const first = text.trim().charAt(0);
  if (/[a-z]/i.test(first)) return first.toUpperCase();
  if (!/\p{Script=Han}/u.test(first)) return '';
  const special = readOtherwise.find(([names]) => names.test(text));
  if (special) return special[1];
  const letter = letters.get(first) ?? letterOf(first);
  letters.set(first, letter);
  return letter;
}

function letterOf(first: string): string {
  collator ??= new Intl.Collator('zh-Hans-CN-u-co-pinyin');
  const { compare } = collator;
  return starts.find(({ character }) => compare(character, first) <= 0)?.letter ?? '';
}
