// Sorts flights and draws their rows beside the app's own thread. Nothing starts it so far.
const sortBy =
  (field) =>
  ({ segments, l2h }) => ({
    segments: segments.toSorted((a, b) => (l2h ? 1 : -1) * (a[field] - b[field])),
  });

const escapes = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** Fills a template with texts of the server, none of which may become markup. */
const html = (parts, ...values) =>
  String.raw(
    { raw: parts },
    ...values.map((value) => String(value ?? '').replace(/[&<>"']/g, (char) => escapes[char])),
  );

const terminal = (name) => (name ? `(${name})` : '');

const row = (flight) => html`
  <div class="times">
    <b>${flight.TakeoffShortTime}</b>
    <span>${flight.IsStop ? '经停' : '直飞'}</span>
    <b>${flight.ArrivalShortTime}<sup>${flight.AddOneDayTip}</sup></b>
  </div>
  <div class="airports">
    <span>${flight.FromAirportName}${terminal(flight.FromTerminal)}</span>
    <span>${flight.ToAirportName}${terminal(flight.ToTerminal)}</span>
  </div>
  <div class="airline">
    <img alt="" src="${flight.AirlineSrc}" />
    ${flight.AirlineName} ${flight.Number} ${flight.PlaneType}
    ${flight.CodeShareNumber ? `共享${flight.CodeShareNumber}` : ''}
  </div>
  <div class="price">￥${flight.LowestFare}</div>
`;

const answers = {
  sortByPrice: sortBy('LowestFare'),
  sortByTime: sortBy('TakeoffTimeStamp'),
  getHtmlTemplate: ({ array }) => ({
    data: array.map((item) => ({ item, templateHtmlString: row(item) })),
  }),
};

addEventListener('message', ({ data }) => {
  const answer = answers[data.message]?.(data);
  if (answer) postMessage({ message: data.message, ...answer });
});
