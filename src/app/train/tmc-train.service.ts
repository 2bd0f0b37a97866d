import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, Observable, shareReplay, switchMap } from 'rxjs';
import { initializeRequest } from '~/booking/company/initialize-request';
import { logMissingOrder } from '~/booking/company/missing-order';
import { chooseTravelForm, mayAddTravellers, tripOfForms } from '~/booking/travel-forms';
import { ApiService } from '~/core/api/api.service';
import { type BookReply, completeBookReply } from '~/core/company/book-reply';
import { noVerdicts } from '~/core/company/company-rules';
import { Company } from '~/core/company/company';
import { HrService } from '~/core/company/hr.service';
import { TravelForms } from '~/core/company/travel-forms';
import { CoreHelper } from '~/core/helper/core-helper';
import { forEachUser } from '~/core/identity/current-identity';
import { LogService } from '~/core/log/log.service';
import { MemberService } from '~/core/member/member.service';
import type { BookDto } from '~/core/records/booking';
import { TripType } from '~/core/records/enums';
import { IdNumberHelper } from '~/core/records/id-number';
import type { StaffEntity } from '~/core/records/people';
import type { TrafficlineEntity } from '~/core/records/places';
import type { TravelUrlInfo } from '~/core/records/travel-form';
import { AppService } from '~/core/shell/app.service';
import { TmcTrainCityService } from '~/pickers/places/city-services';
import { TrainBookingBase } from './booking/train-booking.base';
import type { TrainBookReply } from './model/booking-replies';
import type { PassengerBookInfo, TrainBookInfo } from './model/passenger-book-info';
import type { PassengerTrainPolicies, SearchedTrain, TrainChoice } from './model/train-records';
import { bookRequest } from './rules/book-request';
import { readTrains } from './rules/train-reply';
import { isOn, trainFault } from './rules/train-fault';
import { colourOf, TrainVerdicts } from './rules/verdicts';
import { wishIn } from './seats/seat-letters';
import type { SelectAndReplacebookinfoComponent } from './select-and-replace/select-and-replace.component';
import { companyMethods, TrainCalls, type TrainExchangeReply } from './train-calls';

/** The train booking of company users, one at a time, from the search to the order. */
@Injectable({ providedIn: 'root' })
export class TmcTrainService extends TrainBookingBase {
  private readonly company = inject(Company);
  private readonly hrService = inject(HrService);
  private readonly travelForms = inject(TravelForms);
  private readonly memberService = inject(MemberService);
  private readonly appService = inject(AppService);
  private readonly log = inject(LogService);
  protected readonly calls = new TrainCalls(inject(ApiService), companyMethods);
  protected readonly cityPicker = inject(TmcTrainCityService);
  protected readonly pickerPage = 'tmc-train-select-station-container';
  readonly searchPath = 'tmc-train-search';
  protected readonly listPath = 'tmc-train-list';
  protected readonly bookPath = 'tmc-train-book';

  private verdicts = new TrainVerdicts();
  private newestLoad?: object;
  /** The stations of the last search that was answered. */
  private searched: { from?: TrafficlineEntity; to?: TrafficlineEntity } = {};

  /** Travellers may be added. */
  readonly isCanAddPassengers$: Observable<boolean> = this.getBookInfoSource().pipe(
    switchMap(() => this.checkIfCanAddPassenger().catch(() => false)), // the list says why
    distinctUntilChanged(),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  constructor() {
    super();
    forEachUser(() => {
      this.verdicts = new TrainVerdicts();
      this.newestLoad = undefined;
      if (this.identity()?.Ticket) void this.getStationsAsync(true);
    });
  }

  get isAgent(): boolean {
    return this.company.isAgent();
  }

  override removeAllBookInfos(): void {
    super.removeAllBookInfos();
    this.travelForms.isShowTravelWin = true;
  }

  async checkIfCanAddPassenger(): Promise<boolean> {
    if (this.isAgent) return true;
    if (await this.hrService.isSelfBookType()) return false;
    const all = this.getBookInfos();
    return mayAddTravellers(all) && all.filter(({ bookInfo }) => bookInfo).length < mostTrains;
  }

  /** Gives who books only for himself his own entry, if there is none. */
  initSelfBookTypeBookInfos(): Promise<void> {
    return this.travellers.addSelf(this.getSearchTrainModel().Date);
  }

  /** Lets the user choose a travel form, if his company wants one; `ok`: the search may go on. */
  selectAndAddTravelForm(
    filter?: (forms: TravelUrlInfo[]) => TravelUrlInfo[],
  ): Promise<{ ok: boolean }> {
    const choice = this.travelForms.selectAndAddTravelForm('train', filter);
    return chooseTravelForm(this.travellers, choice, async (forms) => {
      const trip = tripOfForms(forms, await this.getStationsAsync().catch(() => []));
      if (!trip) return;
      const { toCity = this.getSearchTrainModel().toCity, ...from } = trip;
      this.setSearchTrainModelSource({ ...this.getSearchTrainModel(), ...from, toCity });
    });
  }

  // The list

  /** The stations differ from those of the last search that was answered. */
  checkStationChanged(): boolean {
    const { fromCity, toCity } = this.getSearchTrainModel();
    const { from, to } = this.searched;
    return !!fromCity && !!toCity && (from?.Code !== fromCity.Code || to?.Code !== toCity.Code);
  }

  /** The trains with what the travellers' policies say of them; without that there are none. */
  async loadPolicyedTrainsAsync(progress?: (text: string) => void): Promise<SearchedTrain[]> {
    await this.initSelfBookTypeBookInfos();
    this.setDefaultFilterInfo();
    const load = (this.newestLoad = {});
    const model = this.getSearchTrainModel();
    const trains = readTrains(await this.calls.search(model), 'kept');
    if (load === this.newestLoad) this.searched = { from: model.fromCity, to: model.toCity };
    if (!trains.length) return trains;
    progress?.('正在获取差标');
    const verdicts = new TrainVerdicts(await this.policies(trains));
    if (load === this.newestLoad) this.verdicts = verdicts;
    progress?.('获取差标完成');
    return trains;
  }

  /** The list is judged by the policy of who chooses next; when all have chosen, by the first one's. */
  setDefaultFilterInfo(): void {
    const all = this.getBookInfos();
    const next = all.find(({ isReselect }) => isReselect) ?? all.find(({ bookInfo }) => !bookInfo);
    this.setFilterPolicy((next ?? all[0])?.id);
  }

  /** Makes the traveller's policy the one that judges the list; without him none does. */
  setFilterPolicy(id = ''): void {
    this.travellers.set(
      this.getBookInfos().map((one) => ({ ...one, isFilterPolicy: one.id === id })),
    );
  }

  /** The trains as the traveller's policy judges them, or as nobody's. */
  filterPassengerPolicyTrains(
    entry: PassengerBookInfo | undefined,
    trains: readonly SearchedTrain[],
  ): SearchedTrain[] {
    return trains.map((train) => this.judged(train, entry));
  }

  /** The seat as the traveller's choice, with his own policy's verdict. */
  getTrainInfo({ train, selectedSeat }: TrainChoice, entry: PassengerBookInfo): TrainBookInfo {
    const trainPolicy = this.verdicts.of(entry.passenger, train, selectedSeat);
    const former = entry.bookInfo;
    const wish = former && isOn(train, former) ? former.trainEntity.BookSeatLocation : '';
    return {
      id: entry.id,
      trainEntity: { ...this.judged(train, entry), BookSeatLocation: wishIn(selectedSeat, wish) },
      trainPolicy: { ...trainPolicy },
      selectedSeat: {
        ...selectedSeat,
        Policy: trainPolicy,
        color: colourOf(trainPolicy, this.isAgent),
      },
      tripType: TripType.departureTrip,
      isAllowBook: !trainPolicy || !!trainPolicy.IsAllowBook,
    };
  }

  /**
   * Gives the travellers the seat, but for those whose policy forbids it: they are named to the user, and
   * an agent decides. While somebody's train is chosen anew, the others keep theirs, and he his until he
   * is given another one. When nobody may have the seat, all keep what they have.
   */
  async addOrReselectBookInfo(choice: TrainChoice): Promise<boolean> {
    const isSelf = await this.hrService.isSelfBookType();
    const refused: string[] = [];
    const isAgain = this.getBookInfos().some(({ isReselect }) => isReselect);
    const entries = this.getBookInfos().map((entry) => {
      if (!isTraveller(entry.passenger)) return entry;
      if (isAgain && entry.bookInfo && !entry.isReselect) return entry;
      const bookInfo = this.getTrainInfo(choice, entry);
      // Who books for himself needs his policy's word.
      const isAllowed = isSelf ? bookInfo.trainPolicy.IsAllowBook : bookInfo.isAllowBook;
      if (!isAllowed && (isSelf || entry.credential.Number)) {
        refused.push(refusalOf(entry, bookInfo, isSelf));
      }
      if (isAllowed || this.isAgent) return { ...entry, isReselect: false, bookInfo };
      return entry.isReselect ? entry : { ...entry, bookInfo: null };
    });
    const onIt = entries.flatMap(({ bookInfo }) =>
      bookInfo && isOn(choice.train, bookInfo) ? bookInfo : [],
    );
    const fault = trainFault(onIt);
    if (fault) {
      await CoreHelper.alert(fault);
      return false;
    }
    if (onIt.length && !(await this.mayTake(choice.train, entries))) return true; // to order what he keeps
    const names = refused.join(isSelf ? ' \n' : ',');
    if (names && this.isAgent && !(await CoreHelper.ask(`超标:${names}`))) return false;
    if (onIt.length) this.travellers.set(entries);
    if (names && !this.isAgent) await CoreHelper.alert(`${names}，超标不可预订`, true);
    return onIt.length > 0 && !entries.some((one) => one.isReselect);
  }

  /**
   * Lets the user give the seat to travellers who hold another one, but for those whose policy forbids
   * it: they are named to him. Gives the list with their new trains.
   */
  async selectAndReplaceBookInfos(
    choice: TrainChoice,
    list: readonly PassengerBookInfo[],
  ): Promise<PassengerBookInfo[]> {
    const chosen = await this.overlays.modal<
      SelectAndReplacebookinfoComponent,
      PassengerBookInfo[]
    >(
      import('./select-and-replace/select-and-replace.component').then(
        (code) => code.SelectAndReplacebookinfoComponent,
      ),
      {
        bookInfos: this.getBookInfos(),
        isAllowed: (entry) => this.isAgent || this.getTrainInfo(choice, entry).isAllowBook,
      },
    );
    const infos = new Map(chosen?.map((entry) => [entry.id, this.getTrainInfo(choice, entry)]));
    const refused = (chosen ?? [])
      .filter(({ id, credential }) => !infos.get(id)!.isAllowBook && credential.Number)
      .map(({ credential }) => {
        const { Surname = '', Givenname = '' } = credential;
        return `${Surname}${Givenname}(${IdNumberHelper.hiddenNumberOf(credential)})`;
      })
      .join();
    if (refused)
      void CoreHelper.alert(this.isAgent ? `超标:${refused}` : `${refused}，超标不可替换`);
    return list.map((entry) => {
      const bookInfo = infos.get(entry.id);
      return bookInfo?.isAllowBook ? { ...entry, bookInfo } : entry;
    });
  }

  // The order

  async getInitializeBookDto(dto: BookDto): Promise<TrainBookReply> {
    const reply = await this.calls.initialize<TrainBookReply>(initializeRequest(dto));
    return { ...reply, ...completeBookReply(reply, 'train') };
  }

  async bookTrain(dto: BookDto): Promise<BookReply | null> {
    const channel = await this.appService.getChannel();
    const reply = await this.calls.book(bookRequest(dto, this.getBookInfos(), channel));
    logMissingOrder(this.log, 'TmcApiBookUrl-Train-Book', reply);
    return reply;
  }

  async exchangeBook(dto: BookDto): Promise<BookReply | null> {
    return this.calls.exchangeBook({ ...dto, Channel: await this.appService.getChannel() });
  }

  protected outsiderAccount({ Tmc }: TrainExchangeReply): string | undefined {
    return Tmc?.Account?.Id;
  }

  private judged(train: SearchedTrain, entry: PassengerBookInfo | undefined): SearchedTrain {
    const Seats = train.Seats.map((seat) => {
      const Policy = entry && this.verdicts.of(entry.passenger, train, seat);
      return { ...seat, Policy, color: colourOf(Policy, this.isAgent) };
    });
    return { ...train, Seats };
  }

  /**
   * Who is not on the staff list is judged by the policy of who books. A policy that cannot be had
   * fails the search: nobody books past it.
   */
  private async policies(trains: readonly SearchedTrain[]): Promise<PassengerTrainPolicies[]> {
    const travellers = this.getBookInfos().flatMap(({ passenger }) =>
      isTraveller(passenger) ? passenger : [],
    );
    if (!travellers.length) return [];
    const travelFormIds = travellers.flatMap(({ travelFormId }) => travelFormId || []);
    const ask = async (accountIds: readonly string[]) => {
      const found = await this.calls.policies(trains, accountIds, travelFormIds);
      if (!found.length) throw noVerdicts;
      return found;
    };
    const idsOf = (all: typeof travellers) => all.map(({ AccountId = '' }) => AccountId);
    const outsiders = idsOf(travellers.filter(({ isNotWhiteList }) => isNotWhiteList));
    const isEverybodyAsked = await this.company.getTmcVariablesValue('CheckPolicyUrl');
    const asked = idsOf(travellers.filter((one) => isEverybodyAsked || !one.isNotWhiteList));
    const policies: PassengerTrainPolicies[] = [];
    if (outsiders.length) {
      const { Id = '' } = await this.memberService.getMember();
      const [own] = await ask([Id]);
      policies.push(...outsiders.map((PassengerKey) => ({ ...own, PassengerKey })));
    }
    return asked.some(Boolean) ? [...policies, ...(await ask(asked))] : policies;
  }
}

/** With so many trains chosen nobody else is added. */
const mostTrains = 6;

/** A travel form may still lack its traveller. */
const isTraveller = ({ AccountId, isNotWhiteList }: StaffEntity): boolean =>
  !!AccountId || !!isNotWhiteList;

function refusalOf(
  { passenger, credential }: PassengerBookInfo,
  { trainPolicy }: TrainBookInfo,
  isSelf: boolean,
): string {
  const rules = trainPolicy.Rules ?? [];
  const number = IdNumberHelper.hiddenNumberOf(credential);
  const name = `${isSelf ? passenger.Name : credential.Name}(${number})`;
  if (!rules.length) return name;
  return isSelf ? `${name} ${rules.join()}` : `${name};${rules.join(';')}`;
}
