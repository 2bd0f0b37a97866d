import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { FakeApi } from '~/core/api/fake-api';
import { IdentityService } from '~/core/identity/identity.service';
import { OrganizationComponent } from './organization.component';

const method = 'TmcApiHomeUrl-Tmc-GetOrganizations';

describe('OrganizationComponent', () => {
  const modals = { dismiss: vi.fn() };
  let api: FakeApi;

  beforeEach(() => {
    modals.dismiss.mockReset();
    const company = { Id: '0', Name: '' }; // above all departments, and not among them
    const sales = { Id: '1', Name: '销售中心', Code: 'XS', Parent: company };
    api = new FakeApi({
      'TmcApiHomeUrl-Workbench-Load': [],
      [method]: [
        { Id: '3', Name: '华东大区', Code: 'HD', Parent: sales },
        sales,
        { Id: '2', Name: '财务部', Code: 'CW', Parent: company },
      ],
    });
    TestBed.configureTestingModule({
      providers: [...api.providers, { provide: ModalController, useValue: modals }],
    });
    logIn('9');
  });
  afterEach(() => vi.useRealTimers());

  const logIn = (TmcId: string) =>
    TestBed.inject(IdentityService).setIdentity({ Id: '1', Ticket: 't', Numbers: { TmcId } });

  async function open() {
    const fixture = TestBed.createComponent(OrganizationComponent);
    const element: HTMLElement = fixture.nativeElement;
    await vi.waitFor(() => expect(element.textContent).toContain('财务部'));
    const texts = (selector: string) =>
      [...element.querySelectorAll(selector)].map((one) => one.textContent.trim());
    const search = async (value: string) => {
      element
        .querySelector('ion-searchbar')!
        .dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
      await fixture.whenStable();
    };
    return { fixture, element, texts, search };
  }

  it('leads down the levels, finds in all of them, and closes with the department', async () => {
    const { fixture, element, texts, search } = await open();
    expect([texts('nav button'), texts('ion-label')]).toEqual([['部门'], ['销售中心', '财务部']]);
    element.querySelector<HTMLElement>('ion-item button')!.click();
    await fixture.whenStable();
    expect([texts('nav button'), texts('ion-label')]).toEqual([['销售中心'], ['华东大区']]);
    await search(' 中心 ');
    expect([texts('ion-label'), texts('ion-item button')]).toEqual([['销售中心'], []]);
    await search('');
    expect(texts('ion-label')).toEqual(['销售中心', '财务部']);
    element.querySelector<HTMLElement>('ion-label')!.click();
    expect(modals.dismiss).toHaveBeenCalledWith(expect.objectContaining({ Code: 'XS' }));
  });

  it('keeps the departments for ten minutes, for one company', async () => {
    await open();
    await open();
    expect(api.sent(method)).toHaveLength(1);
    logIn('10');
    await open();
    expect(api.sent(method)).toHaveLength(2);
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 600_000 });
    await open();
    expect(api.sent(method)).toHaveLength(3);
  });
});
