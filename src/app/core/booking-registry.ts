import { Injectable } from '@angular/core';

/**
 * How to forget the bookings under way. Each product's service adds itself when it is created, so
 * that the home screens can start afresh without loading the products.
 */
@Injectable({ providedIn: 'root' })
export class BookingRegistry {
  private readonly bookings: { forget(): void; isChange(): boolean }[] = [];
  /** Homes leave the bookings as they are while the user is on the way back to where he had to log in anew. */
  isOnWayBack = false;

  /** Takes what forgets one product's booking, and what tells whether that changes a ticket. */
  add(forget: () => void, isChange = () => false): void {
    this.bookings.push({ forget, isChange });
  }

  /** Whether a ticket is being changed. */
  isChange(): boolean {
    return this.bookings.some((booking) => booking.isChange());
  }

  forgetAll(): void {
    for (const booking of this.bookings) booking.forget();
  }
}
