/** The server's tags of money lines. Every service fee ends in "Fee", and nothing else does. */
export class OrderItemHelper {
  static readonly FlightTicket = 'FlightTicket';
  static readonly FlightTicketTax = 'FlightTicketTax';
  static readonly FlightTicketRate = 'FlightTicketRate';
  static readonly FlightTicketReward = 'FlightTicketReward';
  static readonly FlightTicketExchange = 'FlightTicketExchange';
  static readonly FlightTicketExchangeTax = 'FlightTicketExchangeTax';
  static readonly FlightTicketExchangeRate = 'FlightTicketExchangeRate';
  static readonly FlightTicketExchangeReward = 'FlightTicketExchangeReward';
  static readonly FlightTicketRefund = 'FlightTicketRefund';
  static readonly FlightTicketRefundTax = 'FlightTicketRefundTax';
  static readonly FlightTicketRefundUsedTicket = 'FlightTicketRefundUsedTicket';
  static readonly FlightTicketRefundUsedTax = 'FlightTicketRefundUsedTax';
  static readonly FlightTicketRefundDeduction = 'FlightTicketRefundDeduction';
  static readonly FlightTicketRefundRate = 'FlightTicketRefundRate';
  static readonly FlightTicketRefundReward = 'FlightTicketRefundReward';
  static readonly FlightTicketOnlineFee = 'FlightTicketOnlineFee';
  static readonly FlightTicketOfflineFee = 'FlightTicketOfflineFee';
  static readonly FlightTicketExchangeOnlineFee = 'FlightTicketExchangeOnlineFee';
  static readonly FlightTicketExchangeOfflineFee = 'FlightTicketExchangeOfflineFee';
  static readonly FlightTicketRefundOnlineFee = 'FlightTicketRefundOnlineFee';
  static readonly FlightTicketRefundOfflineFee = 'FlightTicketRefundOfflineFee';
  static readonly FlightTicketApiFee = 'FlightTicketApiFee';
  static readonly FlightTicketExchangeApiFee = 'FlightTicketExchangeApiFee';
  static readonly FlightTicketRefundApiFee = 'FlightTicketRefundApiFee';

  static readonly TrainTicket = 'TrainTicket';
  static readonly TrainTicketExchange = 'TrainTicketExchange';
  static readonly TrainTicketRefund = 'TrainTicketRefund';
  static readonly TrainTicketRefundDeduction = 'TrainTicketRefundDeduction';
  static readonly TrainTicketOnlineFee = 'TrainTicketOnlineFee';
  static readonly TrainTicketOfflineFee = 'TrainTicketOfflineFee';
  static readonly TrainTicketExchangeOnlineFee = 'TrainTicketExchangeOnlineFee';
  static readonly TrainTicketExchangeOfflineFee = 'TrainTicketExchangeOfflineFee';
  static readonly TrainTicketRefundOnlineFee = 'TrainTicketRefundOnlineFee';
  static readonly TrainTicketRefundOfflineFee = 'TrainTicketRefundOfflineFee';
  static readonly TrainTicketApiFee = 'TrainTicketApiFee';
  static readonly TrainTicketExchangeApiFee = 'TrainTicketExchangeApiFee';
  static readonly TrainTicketRefundApiFee = 'TrainTicketRefundApiFee';

  static readonly Express = 'Express';

  static readonly Hotel = 'Hotel';
  static readonly HotelRefundDeduction = 'HotelRefundDeduction';
  static readonly HotelItem = 'HotelItem';
  static readonly HotelOnlineFee = 'HotelOnlineFee';
  static readonly HotelOfflineFee = 'HotelOfflineFee';
  static readonly HotelApiFee = 'HotelApiFee';

  static readonly Insurance = 'Insurance';
  static readonly InsuranceRefundDeduction = 'InsuranceRefundDeduction';

  static readonly Car = 'Car';
  static readonly CarItem = 'CarItem';
  static readonly CarRefundDeduction = 'CarRefundDeduction';
  static readonly CarOnlineFee = 'CarOnlineFee';
  static readonly CarOfflineFee = 'CarOfflineFee';
  static readonly CarOrtherFee = 'CarOrtherFee';
  static readonly CarSelfPay = 'CarSelfPay';
}
