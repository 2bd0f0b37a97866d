import { Injectable } from '@angular/core';

/**
 * How to forget the bookings under way. Each product's service adds itself when it is created, so
 * that the home screens can start afresh without loading the products.
 */
@Injectable({ providedIn: 'root' })
export class BookingRegistry {
  private readonly bookings: (() => void)[] = [];

  /** Takes the function that forgets one product's booking. */
  add(forget: () => void): void {
    this.bookings.push(forget);
  }

  forgetAll(): void {
    for (const forget of this.bookings) forget();
  }
}
