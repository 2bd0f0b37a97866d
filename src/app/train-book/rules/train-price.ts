import type { CombindInfo } from '~/booking/form/combind-info';
import { chosenInsurance } from '~/booking/form/rules/chosen-items';
import type { InitializeBookReply } from '~/core/company/book-reply';
import { add, type Amount, multiply } from '~/core/helper/money';
import type { PassengerBookInfo } from '~/train/model/passenger-book-info';
import type { PriceLine } from '~/widgets/booking/price-sheet.component';

/** What a traveller's train costs, line by line. In a change the ticket that it replaces is paid back. */
export function priceLines(row: CombindInfo<PassengerBookInfo>): PriceLine[] {
  const { bookInfo, exchangeInfo } = row.modal;
  const fare = { text: '票价', amount: add(bookInfo?.selectedSeat.SalesPrice) };
  if (exchangeInfo) {
    return [fare, { text: '原票价', amount: multiply(exchangeInfo.ticket?.TicketPrice ?? 0, -1) }];
  }
  const insurance = chosenInsurance(row);
  return insurance ? [fare, { text: insurance.Name, amount: insurance.Price }] : [fare];
}

/** A change costs the company's own fee where it has one, once for the whole order. */
export function changeFees({ ServiceFees, Tmc }: InitializeBookReply): Record<string, Amount> {
  const online = Number(Tmc.TrainExchangeOnlineFee);
  const charged = Object.entries(ServiceFees).filter(([, fee]) => Number(fee));
  return online && charged.length ? { [charged[0]![0]]: online } : ServiceFees;
}
