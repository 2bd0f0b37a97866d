import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { TicketInformationComponent } from './ticket-information.component';

async function open(inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(TicketInformationComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  const framed = () => element.querySelector('iframe')?.getAttribute('src');
  const tap = async (name: string) => {
    const tabs = [...element.querySelectorAll<HTMLElement>('app-tabs-container button')];
    tabs.find(({ textContent }) => textContent.includes(name))!.click();
    await fixture.whenStable();
    return framed();
  };
  return { element, framed, tap };
}

describe('TicketInformationComponent', () => {
  const rules = [
    { key: '退改签', src: 'about:blank#1' },
    { key: '行李', src: 'http://localhost/2' },
  ];

  it('frames the page of the chosen tab, web pages only', async () => {
    const { element, framed, tap } = await open({ rules, key: '行李', url: 'http://localhost/2' });
    expect(element.querySelector('.active')?.textContent).toContain('行李');
    expect(framed()).toBe('http://localhost/2');
    expect(await tap('退改签')).toBeUndefined();
    expect(await tap('行李')).toBe('http://localhost/2');
  });

  it('frames nothing until a tab is tapped when it has no first address', async () => {
    const { framed, tap } = await open({ rules });
    expect(framed()).toBeUndefined();
    expect(await tap('行李')).toBe('http://localhost/2');
  });
});
