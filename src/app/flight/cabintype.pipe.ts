import { Pipe, PipeTransform } from '@angular/core';
import { cabinName } from './rules/cabin-name';

/** The name of a cabin kind in the user's language. */
@Pipe({ name: 'cabintype' })
export class CabintypePipe implements PipeTransform {
  transform(value: unknown): string {
    return cabinName(value);
  }
}
