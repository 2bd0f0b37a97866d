// Many Android phones never get a newer web view. Here is what the app and its packages call and Chromium
// lacks before 98. A file of its own, since the bundler does not keep the order of imports.
(() => {
  // Chromium before 92 and iOS before 15.4 lack more than this: the app is not even asked for.
  if (!Array.prototype.at) {
    stop();
    document.documentElement.innerHTML =
      '<body style="padding: 40vh 24px; text-align: center">当前系统或浏览器版本过低，请升级后再使用';
    return;
  }
  // Hidden from "for … in", as the real ones are.
  const add = (holder, name, value) =>
    name in holder ||
    Object.defineProperty(holder, name, { value, writable: true, configurable: true });

  add(Object, 'hasOwn', (holder, name) => Object.prototype.hasOwnProperty.call(holder, name));
  add(window, 'structuredClone', (record) => JSON.parse(JSON.stringify(record))); // of records alone
})();
