import { TestBed } from '@angular/core/testing';
import { FakeApi } from '~/core/api/fake-api';
import { CoreHelper } from '~/core/helper/core-helper';
import { TravelFormCode } from './travel-form-code';

const trusted = 'https://forms.example.com/open';

it.each([
  ['', {}, undefined, '请扫码后重试'],
  ['hello', {}, undefined, 'hello'],
  [`${trusted}?codeinfo=1`, {}, undefined, `${trusted}?codeinfo=1`],
  [`${trusted}?codeinfo=1`, { TravelFormHosts: ['forms.example.com'] }, trusted, ''],
  ['http://forms.example.com?a=1', { TravelFormHosts: ['forms.example.com'] }, undefined, 'http'],
  ['https://x.forms.example.com?a', { TravelFormHosts: ['forms.example.com'] }, undefined, 'https'],
  ['any?codeinfo=1', { ScanQrCodeUrl: 'https://own.example.com' }, 'https://own.example.com', ''],
])('asks for the forms behind %j with %j at %s', async (code, settings, address, message) => {
  const api = Object.assign(new FakeApi({ '': [{ TravelFormId: '1' }] }), {
    getAppConfig: async () => settings,
  });
  const alert = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);
  TestBed.configureTestingModule({ providers: api.providers });
  const forms = await TestBed.inject(TravelFormCode).getTravelFormsByQrCode(code);
  expect(api.requests.map(({ Url }) => Url)).toEqual(address ? [address] : []);
  expect(!!forms).toBe(!!address);
  if (message) expect(alert).toHaveBeenCalledWith(expect.stringContaining(message));
  alert.mockRestore();
});
