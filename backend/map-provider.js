// Stands for the map provider's script: flat maps of paper with a grid for streets, a handful of
// cities, and a user who stands on the People's Square in Shanghai.
(() => {
  class Point {
    constructor(lng, lat) {
      Object.assign(this, { lng: Number(lng), lat: Number(lat) });
    }
  }

  class Size {
    constructor(width, height) {
      Object.assign(this, { width, height });
    }
  }

  /** The real one does nothing with other records; here that shows. */
  const own = (kind, given) => {
    if (given instanceof kind) return given;
    throw new TypeError(`Not a ${kind.name}: ${JSON.stringify(given)}`);
  };

  const cities = [
    ['上海市', '上海市', '黄浦区', '人民大道', 121.4803, 31.2363],
    ['北京市', '北京市', '东城区', '东长安街', 116.4039, 39.9151],
    ['广东省', '广州市', '越秀区', '府前路', 113.2708, 23.1353],
    ['广东省', '深圳市', '福田区', '福中三路', 114.0661, 22.5485],
    ['浙江省', '杭州市', '上城区', '解放东路', 120.2155, 30.2531],
    ['江苏省', '南京市', '玄武区', '北京东路', 118.8028, 32.0647],
    ['四川省', '成都市', '青羊区', '人民南路', 104.0723, 30.6634],
  ].map(([province, city, district, street, lng, lat]) => ({
    addressComponents: { province, city, district, street, streetNumber: '1号' },
    point: new Point(lng, lat),
  }));
  const pin = `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path fill="#e5484d" d="M12 24C8 17 4 13 4 8a8 8 0 0 1 16 0c0 5-4 9-8 16z"/><circle cx="12" cy="8" r="3" fill="#fff"/></svg>',
  )}`;
  const metres = { lng: 95_000, lat: 111_000 };

  const distance = (a, b) => Math.hypot((a.lng - b.lng) * metres.lng, (a.lat - b.lat) * metres.lat);
  const nearest = (point) =>
    cities.reduce((best, city) =>
      distance(city.point, point) < distance(best.point, point) ? city : best,
    );
  const named = (text) =>
    cities.find(({ addressComponents: { city } }) => text.includes(city.slice(0, -1)));
  const later = (run) => setTimeout(run, 50);

  /** A place near a centre that is always the same for a text. */
  const near = (centre, text) => {
    const seed = [...text].reduce((sum, char) => (sum * 31 + char.charCodeAt(0)) % 9973, 7);
    return new Point(
      centre.lng + ((seed % 97) - 48) / 8000,
      centre.lat + ((seed % 89) - 44) / 8000,
    );
  };

  class Icon {
    constructor(imageUrl, size, options = {}) {
      Object.assign(this, { imageUrl, size, ...options });
    }
  }

  class Events extends EventTarget {
    listeners = new Map();

    addEventListener(type, listener) {
      const wrapped = ({ detail }) => listener.call(this, { type, target: this, ...detail });
      this.listeners.set(listener, wrapped);
      super.addEventListener(type, wrapped);
    }

    removeEventListener(type, listener) {
      super.removeEventListener(type, this.listeners.get(listener));
    }

    tell(type, detail) {
      this.dispatchEvent(new CustomEvent(type, { detail }));
    }
  }

  class Overlay extends Events {
    static getZIndex(lat) {
      return Math.round(-lat * 100_000);
    }
  }

  class Marker extends Overlay {
    constructor(point, { icon } = {}) {
      super();
      Object.assign(this, { point: own(Point, point), icon });
    }

    initialize(map) {
      this.map = map;
      this.element = document.createElement('div');
      this.element.style.cssText = 'position:absolute;width:24px;height:24px';
      this.setIcon(this.icon);
      map.getPanes().markerPane.append(this.element);
      return this.element;
    }

    draw() {
      const { x, y } = this.map.pointToOverlayPixel(this.point);
      Object.assign(this.element.style, { left: `${x - 12}px`, top: `${y - 24}px` });
    }

    setIcon(icon) {
      this.icon = icon;
      if (!this.element) return;
      this.element.style.background = `url("${icon?.imageUrl ?? pin}") center / contain no-repeat`;
    }

    setAnimation(animation) {
      this.element?.getAnimations().forEach((running) => running.cancel());
      if (!animation) return;
      this.element?.animate([{ transform: 'none' }, { transform: 'translateY(-12px)' }], {
        duration: 400,
        direction: 'alternate',
        iterations: Infinity,
      });
    }
  }

  class Control extends Events {
    constructor({ anchor = 0, offset = new Size(10, 10) } = {}) {
      super();
      Object.assign(this, { anchor, offset: own(Size, offset) });
    }

    addTo(map) {
      const isBottom = this.anchor >= 2;
      const isRight = this.anchor % 2 === 1;
      this.element = document.createElement('button');
      this.element.style.cssText = `position:absolute;${isBottom ? 'bottom' : 'top'}:${this.offset.height}px;${isRight ? 'right' : 'left'}:${this.offset.width}px`;
      map.element.append(this.element);
      this.show(map);
    }
  }

  class ScaleControl extends Control {
    show(map) {
      const label = () => (this.element.textContent = `${Math.round(60 / map.scale)} 米`);
      map.addEventListener('tilesloaded', label);
      label();
    }
  }

  class GeolocationControl extends Control {
    show() {
      this.element.textContent = '◎';
      this.element.ariaLabel = '定位';
      this.element.onclick = () => {
        const { point, addressComponents } = cities[0];
        const addressComponent = { ...addressComponents, cityName: addressComponents.city };
        this.tell('locationSuccess', { point, addressComponent });
      };
    }
  }

  class Map_ extends Events {
    centre = cities[0].point;
    zoom = 12;
    overlays = new Set();

    constructor(container) {
      super();
      this.element = typeof container === 'string' ? document.getElementById(container) : container;
      this.element.style.cssText +=
        ';overflow:hidden;touch-action:none;user-select:none;background-color:#f3f1ec;background-image:linear-gradient(#fff 4px,transparent 0),linear-gradient(90deg,#fff 4px,transparent 0);background-size:72px 72px';
      if (getComputedStyle(this.element).position === 'static') {
        this.element.style.position = 'relative';
      }
      const pane = document.createElement('div');
      pane.style.cssText = 'position:absolute;inset:0 auto auto 0;z-index:0';
      this.element.append(pane);
      this.panes = { labelPane: pane, markerPane: pane };
      this.listen();
    }

    /** Pixels for a metre. */
    get scale() {
      return 2 ** (this.zoom - 18);
    }

    listen() {
      let last;
      const pixel = ({ clientX, clientY }) => {
        const { left, top } = this.element.getBoundingClientRect();
        return { x: clientX - left, y: clientY - top };
      };
      this.element.addEventListener('pointerdown', (event) => {
        last = pixel(event);
        this.tell('touchstart', { pixel: last });
      });
      this.element.addEventListener('pointermove', (event) => {
        if (!last) return;
        const { x, y } = pixel(event);
        const lng = this.centre.lng - (x - last.x) / this.scale / metres.lng;
        const lat = this.centre.lat + (y - last.y) / this.scale / metres.lat;
        last = { x, y };
        this.setCenter(new Point(lng, lat));
      });
      addEventListener('pointerup', (event) => {
        if (!last) return;
        last = undefined;
        this.tell('touchend', { pixel: pixel(event) });
      });
      this.element.addEventListener('wheel', ({ deltaY }) =>
        this.setZoom(this.zoom - Math.sign(deltaY)),
      );
    }

    redraw() {
      const { x, y } = this.pointToOverlayPixel(cities[0].point);
      this.element.style.backgroundPosition = `${x}px ${y}px`;
      this.overlays.forEach((overlay) => overlay.draw());
      clearTimeout(this.loading);
      this.loading = later(() => this.tell('tilesloaded'));
    }

    centerAndZoom(point, zoom) {
      this.zoom = zoom;
      this.setCenter(point);
    }

    setCenter(point) {
      this.centre = own(Point, point);
      this.redraw();
    }

    panTo(point) {
      this.setCenter(point);
    }

    setZoom(zoom) {
      this.centerAndZoom(this.centre, Math.min(19, Math.max(4, zoom)));
    }

    getZoom() {
      return this.zoom;
    }

    getCenter() {
      return this.centre;
    }

    getDistance(from, to) {
      return distance(own(Point, from), own(Point, to));
    }

    getPanes() {
      return this.panes;
    }

    pointToOverlayPixel(point) {
      const { lng, lat } = own(Point, point);
      const { clientWidth, clientHeight } = this.element;
      return {
        x: clientWidth / 2 + (lng - this.centre.lng) * metres.lng * this.scale,
        y: clientHeight / 2 - (lat - this.centre.lat) * metres.lat * this.scale,
      };
    }

    addControl(control) {
      control.addTo(this);
    }

    addOverlay(overlay) {
      overlay.drawn = overlay.initialize(this);
      this.overlays.add(overlay);
      overlay.draw();
    }

    removeOverlay(overlay) {
      if (this.overlays.delete(overlay)) overlay.drawn.remove();
    }
  }

  class Geolocation {
    getCurrentPosition(callback) {
      const { point, addressComponents } = cities[0];
      later(() => callback({ point, address: addressComponents }));
    }

    getStatus() {
      return 0;
    }
  }

  class Geocoder {
    getLocation(point, callback) {
      const { addressComponents } = nearest(own(Point, point));
      const { province, city, district, street, streetNumber } = addressComponents;
      const address = [province, city, district, street, streetNumber].join('');
      later(() => callback({ point, address, addressComponents }));
    }

    getPoint(address, callback, city = '') {
      const found = named(city) ?? named(address);
      later(() => callback(found ? near(found.point, address) : null));
    }
  }

  class LocalCity {
    get(callback) {
      const { point, addressComponents } = cities[0];
      later(() => callback({ name: addressComponents.city, center: point }));
    }
  }

  class LocalSearch {
    constructor(location, options) {
      Object.assign(this, { location, options });
    }

    search(keyword) {
      const { location } = this;
      const centre =
        typeof location === 'string' ? named(location)?.point : (location.centre ?? location);
      const titles = ['', '站', '广场', '大厦'].map((end) => keyword + end);
      const places = centre
        ? titles.map((title) => ({ title, point: near(centre, title), isAccurate: !!keyword }))
        : [];
      const results = { getCurrentNumPois: () => places.length, getPoi: (index) => places[index] };
      later(() => this.options.onSearchComplete(results));
    }
  }

  class Convertor {
    /** Roughly what lies between GPS and this provider's degrees. */
    translate(points, _from, _to, callback) {
      const moved = points
        .map((point) => own(Point, point))
        .map(({ lng, lat }) => new Point(lng + 0.0111, lat + 0.0041));
      later(() => callback({ status: 0, points: moved }));
    }
  }

  Object.assign(window, {
    BMAP_STATUS_SUCCESS: 0,
    BMAP_ANIMATION_BOUNCE: 2,
    BMAP_ANCHOR_TOP_LEFT: 0,
    BMAP_ANCHOR_TOP_RIGHT: 1,
    BMAP_ANCHOR_BOTTOM_LEFT: 2,
    BMAP_ANCHOR_BOTTOM_RIGHT: 3,
    BMap: {
      ...{ Map: Map_, Point, Size, Icon, Overlay, Marker, ScaleControl, GeolocationControl },
      ...{ Geolocation, Geocoder, LocalCity, LocalSearch, Convertor },
    },
  });
  window.init();
})();
