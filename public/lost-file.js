// A kept page of an older release names files that are gone: it is loaded anew, once.
// Not in the page itself, where a strict content security policy forbids scripts.
addEventListener(
  'error',
  ({ target }) => {
    if (target.localName !== 'script' || target.type !== 'module') return; // texts of others lose files, too
    const [opened] = performance.getEntriesByType('navigation');
    if (opened && opened.type !== 'reload') return location.reload();
    const again = document.createElement('button');
    again.textContent = '点击刷新';
    again.onclick = () => location.reload();
    document.body.replaceChildren(again);
  },
  true,
);
