/*
 * Runs small pieces of HTML through `sanitizeHtml` and compares the exact string that comes back.
 */
import { sanitizeHtml } from './sanitize-html';

describe('sanitizeHtml', () => {
  // Name, input, expected output. Forbidden form tags go but their text stays, hence `ab`; scripts
  // and style sheets lose their content too. The `&#10;` is a line break inside the scheme.
  const cases: [string, string, string][] = [
    ['inline styles', '<p style="color:red">a</p>', '<p style="color:red">a</p>'],
    ["the app's own links", '<a href="path://shop?id=1">a</a>', '<a href="path://shop?id=1">a</a>'],
    ['pictures', '<img src="https://a.cn/1.png">', '<img src="https://a.cn/1.png">'],
    ['no script', 'a<script>x()</script>', 'a'],
    ['no event attribute', '<img src="x" onerror="x()">', '<img src="x">'],
    ['no script address', '<a href=" java&#10;script:x()">a</a>', '<a>a</a>'],
    [
      'no false login',
      '<form action="https://a.cn">a<input name="p"><textarea></textarea><button>b</button></form>',
      'ab',
    ],
    ['no style sheet', '<b>a</b><style>body{display:none}</style>', '<b>a</b>'],
  ];
  it.each(cases)('keeps %s', async (_, html, clean) => {
    expect(await sanitizeHtml(html)).toBe(clean);
  });
});
