import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { TravelFormCode } from './travel-form-code';

const named = 'https://forms.partner.test';
const own = 'https://h5.example.com';

it.each([
  ['', {}, undefined, '请扫码后重试'],
  ['hello', {}, undefined, 'hello'],
  [`${named}/open?codeinfo=1`, {}, `${named}/open`, ''],
  [`${own}/open?codeinfo=1`, { ScanQrCodeUrl: '' }, `${own}/open`, ''],
  ['http://forms.partner.test?a=1', {}, undefined, 'http'],
  ['https://x.forms.partner.test?a', {}, undefined, 'https'],
  [`${named}/home/set%49dentity?codeinfo=1`, {}, undefined, 'https'],
  [`${own}/home/setidentity?codeinfo=1`, {}, undefined, 'https'],
  ['any?codeinfo=1', { ScanQrCodeUrl: 'https://own.example.com' }, 'https://own.example.com', ''],
])('asks for the forms behind %j with %j at %s', async (code, settings, address, message) => {
  const api = Object.assign(new FakeApi({ '': [{ TravelFormId: '1' }] }), {
    getAppConfig: async () => settings,
  });
  vi.spyOn(CoreHelper.CONFIG, 'travelFormHosts', 'get').mockReturnValue(['forms.partner.test']);
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  TestBed.configureTestingModule({ providers: api.providers });
  const forms = await TestBed.inject(TravelFormCode).getTravelFormsByQrCode(code);
  expect(api.requests.map(({ Url }) => Url)).toEqual(address ? [address] : []);
  expect(!!forms).toBe(!!address);
  if (message) expect(alert).toHaveBeenCalledWith(expect.stringContaining(message));
  vi.restoreAllMocks();
});
