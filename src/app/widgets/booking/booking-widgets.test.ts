import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { InsuranceListComponent } from './insurance-list.component';
import { SelectProviderComponent } from './select-provider.component';

@Component({
  imports: [InsuranceListComponent, SelectProviderComponent],
  template: `
    <app-insurance-list [products]="products" [allowEmpty]="allowEmpty()" [(chosen)]="chosen" />
    <app-select-provider-comp
      [agents]="agents"
      [model]="agents[1]"
      (modelChange)="provided($event)"
    />
  `,
})
class Host {
  readonly products = [
    { insuranceResult: { Id: '1', Name: '意外险', Price: 20, Detail: '一\n二' } },
    { insuranceResult: { Id: '2', Name: '延误险', Price: '30' } },
    { insuranceResult: { Id: '3', Name: '取消险', Price: '40' }, disabled: true },
  ];
  readonly agents = [
    { Id: 'a', Name: '华东' },
    { Id: 'b', Name: '华南' },
  ];
  readonly allowEmpty = signal(false);
  readonly chosen = signal<string | undefined>(undefined);
  readonly provided = vi.fn();
}

async function show() {
  const fixture = TestBed.createComponent(Host);
  const element: HTMLElement = fixture.nativeElement;
  await fixture.whenStable();
  const tap = async (text: string) => {
    const radios = [...element.querySelectorAll<HTMLElement>('ion-radio')];
    radios.find(({ textContent }) => textContent.includes(text))!.click();
    await fixture.whenStable();
  };
  await vi.waitFor(() => expect(element.querySelector('ion-radio.hydrated')).toBeTruthy());
  return { host: fixture.componentInstance, element, tap, fixture };
}

describe('the choices of a booking', () => {
  it('takes one insurance, or none where that is allowed, and never one that is settled', async () => {
    const { host, tap } = await show();
    await tap('延误险');
    await tap('取消险');
    await tap('延误险');
    expect(host.chosen()).toBe('2');
    host.allowEmpty.set(true);
    await tap('意外险');
    expect(host.chosen()).toBe('1');
    await tap('意外险');
    expect(host.chosen()).toBeUndefined();
  });

  it('opens the details of an insurance without choosing it', async () => {
    const { host, element, fixture } = await show();
    element.querySelector<HTMLElement>('app-insurance-list button')!.click();
    await fixture.whenStable();
    expect(element.textContent).toContain('一\n二');
    expect(host.chosen()).toBeUndefined();
  });

  it('tells another provider once', async () => {
    const { host, tap } = await show();
    await tap('华南');
    await tap('华东');
    await tap('华东');
    expect(host.provided.mock.calls).toEqual([[host.agents[0]]]);
  });
});
