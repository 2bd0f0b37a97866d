import { Pipe, PipeTransform } from '@angular/core';
import { IdNumberHelper } from '~/core/records/id-number';
import type { CredentialsEntity } from '~/core/records/people';

/** The number of a company traveller's document, as others may see it. */
@Pipe({ name: 'hiddenNumber' })
export class HiddenNumberPipe implements PipeTransform {
  transform(document?: CredentialsEntity | null): string {
    return IdNumberHelper.hiddenNumberOf(document ?? {});
  }
}
