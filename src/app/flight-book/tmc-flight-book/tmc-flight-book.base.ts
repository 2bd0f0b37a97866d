import { computed, DestroyRef, Directive, inject, Injector, signal, viewChild } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import type { InitializeBookReply, InsuranceProduct } from '~/core/company/book-reply';
import { HrService } from '~/core/company/hr.service';
import { TmcService } from '~/core/company/tmc.service';
import { CoreHelper } from '~/core/helper/core-helper';
import { currentIdentity } from '~/core/identity/current-identity';
import { SharedLoad } from '~/core/load/shared-load';
import { SingleRun } from '~/core/load/single-run';
import { Overlays } from '~/core/overlays';
import type { CanComponentDeactivate, Leaving } from '~/core/routes/can-deactivate.guard';
import { entered } from '~/core/screen/entered';
import type { FlightSegment } from '~/flight/model/flight-records';
import { TmcFlightService } from '~/flight/tmc-flight.service';
import { isIssuedAtOnce } from '~/flight-book/rules/chosen-flight';

/**
 * The booking form of company users: turns the chosen flights into one order.
 */
@Directive({ providers: [] })
export abstract class TmcFlightBookBase {
}
