import { booleanAttribute, Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { FlightMealTypePipe } from '~/flight/flight-meal-type.pipe';
import type { FlightSegment } from '~/flight/model/flight-records';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';

addIcons({ chevronForward });

/** What is known of a flight beyond its times: airline, plane, meal, punctuality. */
@Component({
  selector: 'app-flight-facts',
  imports: [Ionic, FlightMealTypePipe, LazyLoadDirective],
  template: `
    @let facts = flight();
    <button [disabled]="!hasStatus()" (click)="status.emit()">
      <div>
        <span>
          <img [lazyLoad]="facts.AirlineSrc" alt="" />{{ facts.AirlineName }} {{ facts.Number }}
        </span>
        @if (facts.CodeShareNumber) {
          <span class="is-on">共享{{ facts.CodeShareNumber }}</span>
        }
        <span>机型{{ facts.FlightDynamicPlaneType }}</span>
        <span>{{ facts.FlyTimeName }}</span>
        <span class="is-on">{{ facts.Meal | flightMealType }}</span>
        @if (facts.PlaneAge) {
          <span>机龄{{ facts.PlaneAge }}年</span>
        }
        @if (facts.averageDelay) {
          <span>平均延误{{ facts.averageDelay }}分钟</span>
        }
        @if (facts.takeoffOntimeRate) {
          <span>准点率:{{ facts.takeoffOntimeRate }}</span>
        }
      </div>
      @if (hasStatus()) {
        <ion-icon name="chevron-forward" />
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      padding-top: 9px;
      border-top: 1px solid var(--ion-border-color);
      color: var(--ion-color-medium);
    }
    button {
      display: flex;
      align-items: center;
      width: 100%;
      font-size: var(--app-text-s);
      line-height: 1.6;
      text-align: start;
    }
    div {
      flex: 1;
      display: flex;
      flex-wrap: wrap;
      margin-left: -8px; /* cuts off the rule of the first fact in a line */
    }
    span {
      padding: 0 8px;
      background: linear-gradient(var(--ion-border-color), var(--ion-border-color)) left / 1px 9px
        no-repeat;
    }
    img {
      width: 13px;
      margin-right: 4px;
      vertical-align: -2px;
    }
    .is-on {
      color: var(--ion-color-secondary);
    }
  `,
})
export class FlightFactsComponent {
  readonly flight = input.required<FlightSegment>();
  /** A tap leads on to the flight's status. */
  readonly hasStatus = input(false, { transform: booleanAttribute });

  readonly status = output();
}
