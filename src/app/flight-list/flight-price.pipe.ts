import { Pipe, PipeTransform } from '@angular/core';
import type { Amount } from '~/core/helper/money';

/** A price in whole yuan, or with as many decimals as asked for; what is no price stays as it is. */
@Pipe({ name: 'flightprice' })
export class FlightPricePipe implements PipeTransform {
  transform(price: Amount, decimals?: number | string): Amount {
    const value = Number(price);
    return value ? value.toFixed(Number(decimals) || 0) : price;
  }
}
