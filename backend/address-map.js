// Stands for the script of the map provider that finds addresses: four ends for whatever is typed.
(() => {
  const districts = [
    ['上海市黄浦区', 121.4737, 31.2305],
    ['北京市东城区', 116.4074, 39.9042],
    ['浙江省杭州市西湖区', 120.1302, 30.2595],
    ['广东省深圳市南山区', 113.9304, 22.5333],
  ];
  const ends = ['', '地铁站', '广场', '停车场'];

  class Autocomplete {
    search(text, answer) {
      const tips = ends.flatMap((end, row) =>
        districts.map(([district, lng, lat]) => ({
          name: text + end,
          district,
          location: { lng: lng + row / 500, lat: lat + row / 700 },
        })),
      );
      // The words alone, without a place, come first.
      const words = { name: text, district: '', location: '' };
      const found = text.includes('无') ? [] : [words, ...tips];
      setTimeout(() => answer(found.length ? 'complete' : 'no_data', { tips: found }), 200);
    }
  }

  window.AMap = { Autocomplete, plugin: (_name, ready) => setTimeout(ready) };
  window[new URL(document.currentScript.src).searchParams.get('callback')]();
})();
