import { inject, Injectable } from '@angular/core';
import type { BookReply } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { uuid } from '~/core/helper/uuid';
import { initializeRequest } from '~/booking/company/initialize-request';
import { PublicResourceService } from '~/core/public/public-resources';
import { PublicService } from '~/core/public/public.service';
import type { BookDto } from '~/core/records/booking';
import { TripType } from '~/core/records/enums';
import { PublicTrainCityService } from '~/pickers/places/city-services';
import { TrainBookingBase } from './booking/train-booking.base';
import type { PublicTrainBookReply } from './model/booking-replies';
import type { SearchedTrain, TrainChoice } from './model/train-records';
import { asSearched } from './rules/book-request';
import { trainFault } from './rules/train-fault';
import { readTrains } from './rules/train-reply';
import { TrainCalls, type TrainExchangeReply } from './train-calls';

/** The train booking of individual users, one at a time, from the search to the order. */
@Injectable({ providedIn: 'root' })
export class PublicTrainService extends TrainBookingBase {
  private readonly publicService = inject(PublicService);
  private readonly resources = inject(PublicResourceService);
  protected readonly calls = new TrainCalls(this.publicService, {
    trains: 'TmcTouristTrainUrl-Home',
    booking: 'TmcTouristBookUrl-Train',
    refund: 'TmcTouristTrainUrl-Home-Refund',
  });
  protected readonly cityPicker = inject(PublicTrainCityService);
  protected readonly pickerPage = 'public-train-select-station-container';
  readonly searchPath = 'public-train-search';
  protected readonly listPath = 'public-train-list';
  protected readonly bookPath = 'public-train-book';

  /** No policy judges the trains of individual users. */
  async loadPolicyedTrainsAsync(): Promise<SearchedTrain[]> {
    const trains = readTrains(await this.calls.search(this.getSearchTrainModel()), 'dropped');
    return trains.map((train) => ({
      ...train,
      Seats: train.Seats.map((seat) => ({ ...seat, color: 'secondary' as const })),
    }));
  }

  /** One train at a time, and in a change for the ticket's traveller. */
  async addOrReselectBookInfo({ train, selectedSeat }: TrainChoice): Promise<boolean> {
    const first = this.isExchangeBook ? this.getBookInfos()[0] : undefined;
    const bookInfo = {
      id: uuid(),
      trainEntity: { ...train, BookSeatLocation: '' },
      trainPolicy: {},
      selectedSeat: { ...selectedSeat },
      tripType: TripType.departureTrip,
      isAllowBook: true,
    };
    const fault = trainFault([bookInfo]);
    if (fault) {
      await CoreHelper.alert(fault);
      return false;
    }
    const nobody = { passenger: {}, credential: {} };
    const entries = [{ ...nobody, ...first, id: uuid(), isReselect: false, bookInfo }];
    if (!(await this.mayTake(train, entries))) return true; // to order what he keeps
    this.travellers.set(entries);
    return true;
  }

  // The order

  getInitializeBookDto(dto: BookDto): Promise<PublicTrainBookReply | null> {
    return this.calls.initialize(initializeRequest(dto));
  }

  getExchangeInitializeBookDto(dto: BookDto): Promise<PublicTrainBookReply | null> {
    return this.calls.exchangeInitialize(initializeRequest(dto));
  }

  async bookTrain(dto: BookDto): Promise<BookReply | null> {
    const Passengers = dto.Passengers?.map((one) =>
      one.Train ? { ...one, Train: asSearched(one.Train) } : one,
    );
    const Channel = await this.publicService.getChannel();
    return this.calls.book({ ...dto, Channel, Passengers });
  }

  async exchangeBook(dto: BookDto): Promise<BookReply | null> {
    return this.calls.exchangeBook({ ...dto, Channel: await this.publicService.getChannel() });
  }

  /** Whether a new order can be paid; never rejects. */
  checkPay(orderId: string, isShowLoading = true): Promise<boolean> {
    return this.resources.checkPay(orderId, 'Train', isShowLoading);
  }

  protected outsiderAccount({ DefaultCredentials, Tmc }: TrainExchangeReply): string | undefined {
    return DefaultCredentials?.Account?.Id ?? Tmc?.Account?.Id;
  }
}
