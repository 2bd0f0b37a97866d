import { Injectable } from '@angular/core';

/**
 * How to forget the bookings under way. Each product's service adds itself when it is created, so
 * that the home screens can start afresh without loading the products.
 */
@Injectable({ providedIn: 'root' })
export class BookingRegistry {
  private readonly bookings: { forget(): void; isChange(): boolean }[] = [];
  private isKeptOnce = false;

  /** Takes what forgets one product's booking, and what tells whether that changes a ticket. */
  add(forget: () => void, isChange = () => false): void {
    this.bookings.push({ forget, isChange });
  }

  /** Whether a ticket is being changed. */
  isChange(): boolean {
    return this.bookings.some((booking) => booking.isChange());
  }

  /** Whether the next home only lies on the way back to where the user had to log in anew. */
  keepOnce(isOnWayBack: boolean): void {
    this.isKeptOnce = isOnWayBack;
  }

  /** True, once, for a home that leaves the bookings as they are. */
  takeKept(): boolean {
    const isKept = this.isKeptOnce;
    this.isKeptOnce = false;
    return isKept;
  }

  forgetAll(): void {
    for (const booking of this.bookings) booking.forget();
  }
}
