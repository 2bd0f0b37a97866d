import { Component } from '@angular/core';
import { individualBooking } from '~/booking/individual/individual-booking';
import type { FrequentPassengerEntity } from '~/core/member/member-records';
import { CredentialsType } from '~/core/records/enums';
import { screenRoutes } from '~/core/routes/screens';
import { StyleRouteGuard } from '~/core/routes/style-route.guard';
import { PublicTrainBookGuard } from '~/train-book/public-train-book/public-train-book.guard';
import {
  PublicTrainBookBase,
  publicTrainBookParts,
} from '~/train-book/public-train-book/public-train-book.base';
import { TrainOverviewProduct } from '~/train-book/public-train-book/public-train-product';

/** How much of a document's number shows at its start and end. */
const shownDigits: Partial<Record<CredentialsType, readonly [number, number]>> = {
  [CredentialsType.IdCard]: [6, 4],
  [CredentialsType.Passport]: [4, 2],
};

/** The booking of all chosen trains; it has an address, but no screen leads here. */
@Component({
  selector: 'public-train-bookinfos',
  imports: publicTrainBookParts,
  providers: individualBooking(TrainOverviewProduct),
  templateUrl: '../public-train-book/public-train-book.page.html',
  styleUrl: '../public-train-book/public-train-book.page.css',
})
export class PublicTrainBookinfosPage extends PublicTrainBookBase {
  protected readonly isSkin = false;
  protected override readonly isOverview = true;
  protected override readonly numberOf = (traveller: FrequentPassengerEntity): string => {
    const { CredentialsType: type, Number: number = '' } = traveller;
    const [first, last] = shownDigits[Number(type) as CredentialsType] ?? [];
    return first ? `${number.slice(0, first)}********${number.slice(-last!)}` : '';
  };
}

export const PublicTrainBookinfosPageModule = screenRoutes(
  PublicTrainBookinfosPage,
  StyleRouteGuard,
  PublicTrainBookGuard,
);
