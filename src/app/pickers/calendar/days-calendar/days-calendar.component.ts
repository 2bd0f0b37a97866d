/*
 * Puts one calendar row under two selectors. Both components take their behaviour from
 * DaysCalendarBase and share a template and stylesheet.
 */
import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { AmountPipe } from '~/core/helper/amount.pipe';
import { Ionic } from '~/core/ionic';
import { DaysCalendarBase } from './days-calendar-base';

// Runs when the module loads, so the icon is registered by name before either component first
// renders.
addIcons({ calendarOutline });

@Component({
  selector: 'app-days-calendar',
  imports: [AmountPipe, Ionic],
  templateUrl: './days-calendar.component.html',
  styleUrl: './days-calendar.component.css',
})
export class DaysCalendarComponent extends DaysCalendarBase {}

/** The same row; its second line has the colour of the first. */
@Component({
  selector: 'app-days-calendar_qlv',
  imports: [AmountPipe, Ionic],
  templateUrl: './days-calendar.component.html',
  styleUrl: './days-calendar.component.css',
  styles: '.ui-day span { color: inherit; }',
})
export class DaysCalendarQlvComponent extends DaysCalendarBase {}
