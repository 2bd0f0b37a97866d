import { Pipe, PipeTransform } from '@angular/core';

/** Whether there is a meal on board, by the airline's code for it. */
@Pipe({ name: 'flightMealType' })
export class FlightMealTypePipe implements PipeTransform {
  transform(code: number | string | null | undefined): string {
    if (code === undefined || code === null) return '其他';
    if (String(code).toUpperCase() === 'N') console.debug('出现餐食N的航班');
    return code === '' ? '无餐食' : '有餐食';
  }
}
