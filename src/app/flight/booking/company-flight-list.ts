import { inject, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { SharedLoad } from '~/core/load/shared-load';
import { TripType } from '~/core/records/enums';
import { normalizeRoutePath } from '~/core/routes/route-path';
import type { FlightListResult, PassengerFlightPolicies } from '~/flight/model/flight-records';
import { companyCabins } from '~/flight/rules/flight-filter';
import { rowsOf } from '~/flight/rules/flight-list-reply';
import type { CityPickerOptions } from '~/pickers/places/city-picker.records';
import { FlightCityService } from '~/pickers/places/city-services';
import { CompanyFlightCalls } from './company-flight-calls';
import { FlightListsBase } from './flight-lists.base';

const bothWaysOld = '您的停留时间过长，价格信息可能发生变动，请重新查询，去程航班也需重新选择';

/** The part of the company's flight booking that loads the lists and watches over their age. */
export abstract class CompanyFlightList extends FlightListsBase {
  protected readonly tmcService = inject(TmcService);
  protected override readonly calls = inject(CompanyFlightCalls);
  protected readonly cityPicker = inject(FlightCityService);
  protected readonly cityPage = 'tmc-flight-city-page-container';
  protected readonly listPath = 'tmc-flight-list';
  protected readonly chosenPath = 'tmc-flight-selected-bookinfos';
  protected override readonly listedCabins = companyCabins;
  private readonly timeoutPop = new SharedLoad(
    (clearChosen: boolean) => this.tellTimeout(clearChosen),
    { keep: false, key: () => 0 },
  );

  private readonly verdictsOfFlight = signal<PassengerFlightPolicies[]>([]);

  readonly getAllLocalAirports = this.tmcService.getAllLocalAirports;

  /** What the travellers' policies say of the fares of the shown flight. */
  get policyFlights(): PassengerFlightPolicies[] {
    return this.verdictsOfFlight();
  }
  set policyFlights(verdicts: PassengerFlightPolicies[]) {
    this.verdictsOfFlight.set(verdicts);
  }

  override removeAllBookInfos(): void {
    super.removeAllBookInfos();
    this.policyFlights = [];
    this.tmcService.isShowTravelWin = true;
  }

  /** Chooses whose policy filters the list: the one whose flight is being chosen, if that is clear. */
  async setDefaultFilterInfo(): Promise<void> {
    const isSelf = await this.hrService.isSelfBookType();
    const all = this.getBookInfos();
    const open = all.filter(({ bookInfo }) => !bookInfo);
    const filtering =
      isSelf || all.length === 1
        ? all[0]
        : (all.find(({ isReselect }) => isReselect) ?? (open.length === 1 ? open[0] : undefined));
    this.travellers.set(all.map((one) => ({ ...one, isFilterPolicy: one === filtering })));
  }

  startCheckPageTimeout(): void {
    this.prices.start();
  }

  stopCheckPageTimout(): void {
    this.prices.stop();
  }

  /** Emits true ten minutes after the list was loaded; who listens later hears it at once. */
  getPagePopTimeoutSource(): Observable<boolean> {
    return this.prices.ended;
  }

  /** Emits when the prices of the chosen flights are older than ten minutes. */
  getPricesOver(): Observable<unknown> {
    return this.prices.over;
  }

  /** Tells the user that prices may have changed; false when another screen is shown. */
  async showTimeoutPop(clearChosen: boolean, pageUrl: string): Promise<boolean> {
    if (normalizeRoutePath(CoreHelper.Router.url) !== normalizeRoutePath(pageUrl)) return false;
    this.stopCheckPageTimout();
    return this.timeoutPop.get(clearChosen);
  }

  protected override async pickerPlaces(): Promise<Partial<CityPickerOptions>> {
    const domesticAirports = await this.tmcService.getDomesticAirports();
    const internationalAirports = await this.tmcService.getInternationalAirports();
    return { domesticAirports, internationalAirports };
  }

  protected override async beforeSearch(): Promise<void> {
    await this.dismissAllTopOverlays();
    await this.checkOrAddSelfBookTypeBookInfo();
    await this.setDefaultFilterInfo();
  }

  protected override listLoaded(list: FlightListResult): void {
    this.policyFlights = [];
    if (rowsOf(list).length) this.startCheckPageTimeout();
  }

  protected override async seats(): Promise<number> {
    return (await this.hrService.isSelfBookType()) ? 1 : Math.max(1, this.getBookInfos().length);
  }

  private async tellTimeout(clearChosen: boolean): Promise<boolean> {
    const isWayBack = this.getSearchFlightModel().tripType === TripType.returnTrip;
    const popover = await this.tmcService.showTimeoutPop(
      isWayBack && this.outbound() ? bothWaysOld : '',
    );
    await popover.present();
    await popover.onDidDismiss();
    if (clearChosen) this.clearSelectedBookInfos();
    return true;
  }
}
