/*
 * Runs scanned texts through openScanResult and checks the one navigation that each causes.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { CoreHelper } from '~/core/helper/core-helper';
import { openScanResult } from './open-scan-result';

// In the first code "null" becomes empty and autoClose is added; in the second the code's own
// autoClose wins, and the upper-case name is found too. An unknown screen falls back to the result
// screen with the whole text encoded.
it.each<[string, string, object]>([
  [
    'https://a.example/q?app_path=tmc-hotel-search&a=null&b=%E4%BA%AC',
    'tmc-hotel-search',
    { autoClose: true, app_path: 'tmc-hotel-search', a: '', b: '京' },
  ],
  [
    'APP_PATH=tmc-hotel-search&autoClose=false',
    'tmc-hotel-search',
    { autoClose: 'false', APP_PATH: 'tmc-hotel-search' },
  ],
  ['?app_path=no-such-screen', 'scan-result', { scanResult: '%3Fapp_path%3Dno-such-screen' }],
  ['6901234567892', 'scan-result', { scanResult: '6901234567892' }],
])('%s opens %s', async (text, path, queryParams) => {
  // openAppPath opens only paths that the router knows, so the target has to be registered.
  const routes = [{ path: 'tmc-hotel-search', children: [] }];
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  CoreHelper.Router = TestBed.inject(Router);
  const go = vi.spyOn(CoreHelper, 'go').mockResolvedValue(true);
  await openScanResult(text);
  expect(go).toHaveBeenCalledExactlyOnceWith(path, { queryParams });
  go.mockRestore();
});
