import { CredentialsType, FlightHotelTrainType } from '~/core/records/enums';
import { documentFor } from './product-documents';

const { Flight, InternationalFlight, Train, Hotel, HotelInternational } = FlightHotelTrainType;
const { IdCard, Passport, HmPass, ResidencePermit } = CredentialsType;

it.each([
  ['the ID card before others', Train, [Passport, IdCard], IdCard],
  ['no pass that the railway refuses', Train, [HmPass, Passport], Passport],
  ['nothing that is refused, if it is all there is', Flight, [HmPass, ResidencePermit], undefined],
  ['any document for a hotel', Hotel, [HmPass, Passport], HmPass],
  ['what leads abroad', HotelInternational, [IdCard, ResidencePermit, HmPass], HmPass],
  ['what leads abroad', InternationalFlight, [IdCard], undefined],
])('picks %s', (_, product, owned, picked) => {
  const credentials = owned.map((Type) => ({ Type }));
  expect(documentFor(product, credentials)?.Type).toBe(picked);
});

it.each([
  ['one that is valid to the end', ['2030-05-02', '2030-05-03'], 1],
  ['one without an end', ['2030-05-02T00:00:00', undefined], 1],
  ['the first when none is valid', ['2020/05/02', '2030-05-01'], 0],
])('picks %s of the journey', (_, ends, picked) => {
  const credentials = ends.map((ExpirationDate) => ({ Type: Passport, ExpirationDate }));
  expect(documentFor(Flight, credentials, '2030-05-03')).toBe(credentials[picked]);
});

it('picks an ID card whatever end its record names', () => {
  const card = { Type: IdCard, ExpirationDate: '2020-01-01' };
  const owned = [{ Type: Passport, ExpirationDate: '2040-01-01' }, card];
  expect(documentFor(Flight, owned, '2030-05-03')).toBe(card);
});
