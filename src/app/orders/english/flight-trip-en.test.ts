import { TestBed } from '@angular/core/testing';
import { FakeBackend } from '~/core/api/fake-backend';
import { FlightTripEnComponent } from './flight-trip-en.component';

it('names the places without their airports', async () => {
  TestBed.configureTestingModule({ providers: [new FakeBackend().provide()] });
  const fixture = TestBed.createComponent(FlightTripEnComponent);
  const trip = { Type: 'Flight', OrderId: '7', FromName: '虹桥国际机场', ToName: '南苑机场' };
  fixture.componentRef.setInput('trip', trip);
  await fixture.whenStable();
  const card: HTMLElement = fixture.nativeElement;
  expect(card.textContent).toMatch(/虹桥\s*南苑/);
});
