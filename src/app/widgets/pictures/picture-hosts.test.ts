/*
 * Checks how a failed picture address moves on to another host and how two addresses are compared.
 * Each case passes a host list through `nextHost`, which writes the failure into the list's
 * records, so a later call on the same list sees what earlier ones left.
 */
import { isSamePicture, nextHost } from './picture-hosts';

describe('nextHost', () => {
  // Built anew for each test, since `nextHost` sets `IsNormal` on these records.
  const hosts = () => [
    { Url: 'https://a.cn/img', GroupName: 'g' },
    { Url: 'https://b.cn/img', GroupName: 'g' },
    { Url: 'https://c.cn', GroupName: 'h' },
  ];

  it('moves a picture to the next healthy host of its group, without its own query', () => {
    const list = hosts();
    const moved = nextHost(list, 'https://a.cn/img/1.png?w=80')!;
    expect(moved).toMatch(/^https:\/\/b\.cn\/img\/1\.png\?v=\w+/);
    expect(nextHost(list, moved)).toBeUndefined();
  });

  it('avoids a host that failed for another picture', () => {
    const list = hosts();
    list.push({ Url: 'https://d.cn/img', GroupName: 'g' });
    nextHost(list, 'https://b.cn/img/2.png');
    expect(nextHost(list, 'https://a.cn/img/1.png')).toContain('https://d.cn/img/1.png');
  });

  it('knows no way for an address of no host', () => {
    expect(nextHost(hosts(), 'https://x.cn/1.png')).toBeUndefined();
  });

  it('does not come back to a host whose address holds that of the failed one', () => {
    const list = [
      { Url: 'https://a.cn', GroupName: 'g' },
      { Url: 'https://a.cn/mirror', GroupName: 'g' },
    ];
    const tried = new Set<string>();
    const moved = nextHost(list, 'https://a.cn/1.png', tried)!;
    expect(moved).toContain('https://a.cn/mirror/1.png');
    expect(nextHost(list, moved, tried)).toBeUndefined();
  });
});

it('tells the same picture by its address without query and case', () => {
  expect(isSamePicture('https://a.cn/No.png?v=1', 'https://A.cn/no.png')).toBe(true);
  expect(isSamePicture('https://a.cn/1.png', 'https://a.cn/2.png')).toBe(false);
});
