import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { FakeApi } from '~/core/api/fake-api';
import { SearchApprovalComponent } from './search-approval.component';

const method = 'TmcApiHomeUrl-Staff-SearchApprovals';
const found = (Name: string) => [{ Text: `${Name}|a@example.com|XL1`, Value: '7' }];

describe('SearchApprovalComponent', () => {
  async function open(reply: unknown, inputs = {}) {
    const api = new FakeApi({ [method]: reply, 'My-Search': found('刘思涵') });
    const modals = { dismiss: vi.fn() };
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ModalController, useValue: modals }],
    });
    const fixture = TestBed.createComponent(SearchApprovalComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const element: HTMLElement = fixture.nativeElement;
    await fixture.whenStable();
    await vi.waitFor(() => expect(element.querySelector('app-or-comp')).toBeNull());
    return { fixture, api, modals, element };
  }

  it('searches at once and for what is typed, and closes with the person', async () => {
    const search = vi.fn(({ Name }: { Name: string }) => found(Name || '张明轩'));
    const { fixture, element, modals } = await open(search);
    expect(element.textContent).toContain('张明轩|a@example.com|XL1');
    element
      .querySelector('ion-searchbar')!
      .dispatchEvent(new CustomEvent('ionInput', { detail: { value: ' 刘' } }));
    await vi.waitFor(() => expect(element.textContent).toContain(' 刘|'));
    await fixture.whenStable();
    element.querySelector<HTMLElement>('ion-item')!.click();
    expect(search).toHaveBeenLastCalledWith({ Name: ' 刘', PageIndex: 0, PageSize: 20 });
    expect(modals.dismiss).toHaveBeenCalledWith(found(' 刘')[0]);
  });

  it('says why a search fails, and tells that from finding nobody', async () => {
    const refuse = () => {
      throw '系统繁忙';
    };
    const { element } = await open(refuse);
    expect(element.textContent).toContain('系统繁忙');
    expect(element.textContent).not.toContain('暂无数据');
  });

  it('searches by another method when told to', async () => {
    const { element, api } = await open([], { reqMethod: 'My-Search' });
    expect(element.textContent).toContain('刘思涵');
    expect(api.sent('My-Search')).toEqual([{ name: '', PageIndex: 0, pageSize: 20 }]);
  });
});
