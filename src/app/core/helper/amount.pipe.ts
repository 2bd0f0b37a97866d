import { Pipe, type PipeTransform } from '@angular/core';
import { amountText } from './money';

/** Every price, fee and total of a template; in code `amountText`. */
@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  readonly transform = amountText;
}
