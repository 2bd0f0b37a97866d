import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  input,
  linkedSignal,
  output,
  TemplateRef,
  viewChild,
} from '@angular/core';
import type { SegmentCustomEvent } from '@ionic/angular';
import { Ionic } from '~/core/ionic';
import { scrollToMiddle } from '../scroll-to-middle';

/** A screen's record as a tab. */
export type Tab<T> = T & { name: string; value: unknown; id: string; isActive: boolean };

export interface TabsOptions<T> {
  /** The fields of a record that hold its name and its value. */
  displayNameKey: keyof T & string;
  valueKey: keyof T & string;
  /** Draws the content of a tab; gets the record as `tab`. */
  tabRef?: TemplateRef<{ tab: Tab<T> }>;
}

/** A strip of category tabs that keeps the active one in its middle, or a segmented control. */
@Component({
  selector: 'app-tabs-container',
  imports: [Ionic, NgTemplateOutlet],
  templateUrl: './tabs-container.component.html',
  styles: `
    :host {
      display: block;
    }
    .ui-side {
      height: 100%;
      overflow-y: auto;
      scrollbar-width: none;
    }
  `,
})
export class TabsContainerComponent<T extends object> {
  /** The screen's records; the one with `isActive` is the active tab. */
  readonly tabs = input<readonly T[] | null>();
  readonly options = input.required<TabsOptions<T>>();
  readonly direction = input<'horizontal' | 'vertical'>('horizontal');
  /** Shows a segmented control instead of the strip. */
  readonly isSegments = input(false, { transform: booleanAttribute });
  readonly containerStyle = input<Record<string, string>>();
  /** The tapped record. */
  readonly activetab = output<Tab<T>>();

  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  protected readonly shown = computed(() => {
    const { displayNameKey, valueKey } = this.options();
    return (this.tabs() ?? []).map((record, position): Tab<T> => ({
      ...record,
      name: String(record[displayNameKey] ?? ''),
      value: record[valueKey],
      id: String(position),
      isActive: 'isActive' in record && !!record.isActive,
    }));
  });
  protected readonly activeTab = linkedSignal(() => this.shown().find(({ isActive }) => isActive));

  constructor() {
    afterRenderEffect(() => this.moveActiveTabToCenter());
  }

  /** Called as the strip shows and with every new tab; again for a strip that was out of sight. */
  moveActiveTabToCenter(): void {
    const strip = this.strip()?.nativeElement;
    const active = strip?.children[Number(this.activeTab()?.id)];
    if (strip && active) scrollToMiddle(strip, active);
  }

  protected onTab(tab: Tab<T>): void {
    this.activeTab.set(tab);
    this.activetab.emit({ ...tab, isActive: true });
  }

  protected onActiveSegment(event: SegmentCustomEvent): void {
    const tab = this.shown().find(({ id }) => id === event.detail.value);
    if (tab && tab !== this.activeTab()) this.onTab(tab);
  }
}
