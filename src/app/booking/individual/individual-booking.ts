import {
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injectable,
  Injector,
  type Provider as Providers,
  signal,
  type Type,
} from '@angular/core';
import { insurancesOnOffer } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import { OrderPlacing } from '~/core/orders/order-placing';
import { PublicOrderService } from '~/core/orders/public-order.service';
import { stillHere } from '~/core/screen/still-here';
import { pointToField } from '~/widgets/booking/point-to-field';
import { LeftForms, type TypedName, withoutJourney } from '~/booking/left-forms';
import { ProviderOffers } from '~/booking/provider-offers';
import { IndividualEnding } from './individual-ending';
import {
  type IndividualForm,
  type IndividualOffers,
  IndividualProduct,
  type TypedFields,
} from './individual-product';
import { noContact, type OrderContact } from './order-contact';

/** What is typed on a form; it can be read when the user has left it. */
interface LeftForm {
  readonly journey: string;
  readonly fields: TypedFields;
}

/** What a booking screen of individual users provides, with its product. */
export const individualBooking = (product: Type<IndividualProduct>): Providers[] => [
  product,
  { provide: IndividualProduct, useExisting: product },
  IndividualBooking,
  IndividualEnding,
];

/**
 * The form of an individual user, from what the server offers to the one order that it makes. A part
 * that the booking screens of all products hold.
 */
@Injectable()
export class IndividualBooking<
  Leg = unknown,
  Offers extends IndividualOffers = IndividualOffers,
> extends ProviderOffers<Offers> {
  private readonly product = inject<IndividualProduct<Leg, Offers>>(IndividualProduct);
  private readonly orders = new OrderPlacing();
  private readonly orderService = inject(PublicOrderService);
  private readonly ending = inject(IndividualEnding);
  private readonly leftForms = inject(LeftForms);
  private readonly injector = inject(Injector);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly screen = inject(DestroyRef);
  /** From the first tap until the order is refused, stopped or made. */
  private readonly submission = new SingleRun();
  /** The form of the order that has been made: there is no second one. */
  private readonly ordered = signal<IndividualForm<Offers> | undefined>(undefined);

  readonly legs: readonly Leg[] = this.product.legs();
  /** The issued ticket that is changed, if any. */
  readonly change = this.product.change();

  readonly offers = signal<Offers | undefined>(undefined);
  readonly contact = signal<OrderContact>(noContact);
  readonly selectedInsuranceProductId = signal<string | undefined>(undefined);
  readonly isCheckingPay = this.ending.isCheckingPay;

  readonly travellers = computed(
    () => this.ordered()?.travellers ?? this.change?.travellers ?? this.product.travellers.all,
  );
  readonly form = computed<IndividualForm<Offers>>(() => {
    const offers = this.offers() ?? ({} as Offers);
    const isChosen = ({ Id }: { Id: string }) => Id === this.selectedInsuranceProductId();
    return {
      travellers: this.travellers(),
      contact: this.contact(),
      offers,
      insurance: offers.Insurances?.find(isChosen),
      AgentId: this.selectedTmcAgent()?.Id,
    };
  });
  /** 0 until the server has answered. */
  readonly totalPrice = computed(() => (this.offers() ? this.product.total(this.form()) : 0));
  /** The price line by line. */
  readonly priceEntries = computed(() => this.product.entries(this.form()));
  readonly isSubmitDisabled = computed(
    () => this.submission.running() || !!this.ordered() || this.isBuilding() || !this.offers(),
  );

  private readonly fields: TypedFields = {
    contacts: this.contact,
    selectedInsuranceProductId: this.selectedInsuranceProductId,
    agent: this.selectedTmcAgent,
    ...this.product.typed,
  };
  private readonly journey = JSON.stringify(this.product.journey());
  /** The change of a ticket has a form of its own. */
  private readonly key = this.change?.wish ?? this.product.travellers;
  private readonly left = this.leftForms.of<LeftForm>(this.key);
  /** The user has been on this form before, perhaps for another journey. */
  readonly isResumed = !!this.left;

  constructor() {
    super();
    const isSameJourney = this.left?.journey === this.journey;
    const staying = isSameJourney ? this.fields : withoutJourney(this.fields);
    for (const [name, field] of Object.entries(staying)) {
      const left = this.left?.fields[name as TypedName];
      if (left) field.set(left() as never);
    }
  }

  /** Fills the form anew; what was typed is gone, but for what was typed before it was first filled. */
  async refresh(): Promise<void> {
    const isTyped = this.isResumed && !this.offers();
    try {
      await this.fill((offers) => {
        this.takeOffers(offers);
        const { Name, Mobile, Email } = this.change?.contact ?? offers.Linkman ?? {};
        const contact = { Name: Name ?? '', Mobile: Mobile ?? '', Email: Email ?? '' };
        if (!isTyped) this.contact.set(contact);
        if (!this.change) this.offer(offers.TmcServices);
        // Until he orders, or is back at the home.
        if (this.screen.destroyed) return;
        const { journey, fields } = this;
        this.leftForms.keep(this.key, { journey, fields } satisfies LeftForm);
      });
    } catch (failure) {
      this.offers.set(undefined);
      this.errors.set(CoreHelper.reasonOf(failure));
    }
  }

  /** Takes a traveller out of the booking, once the user has agreed. */
  async onClose({ Id }: { Id?: string }): Promise<void> {
    if (await CoreHelper.ask('你要删除这段信息嘛')) this.product.travellers.remove(Id);
  }

  /** Sends the order, once. */
  async book(): Promise<void> {
    if (this.isSubmitDisabled()) return;
    await this.submission.run(() => this.submit().catch(CoreHelper.alert));
  }

  protected async initialize(AgentId?: string): Promise<Offers> {
    const offers = await this.product.initialize(AgentId);
    if (!offers) throw '初始化失败';
    const { Insurances } = offers;
    return Insurances ? { ...offers, Insurances: insurancesOnOffer(Insurances) } : offers;
  }

  protected takeOffers(offers: Offers): void {
    this.offers.set(offers);
  }

  protected insured(): string[] {
    const { insurance } = this.form();
    return insurance ? [insurance.Name] : [];
  }

  private async submit(): Promise<void> {
    const { product } = this;
    const isHere = stillHere();
    const form = this.form();
    if (!(await this.orders.isStillToBeHad(product.lapse()))) return;
    const gap = product.gap(form);
    if (gap) {
      await CoreHelper.alert(gap.text);
      const content = this.element.querySelector('ion-content');
      if (gap.marker && content) await pointToField(gap.marker, content, this.injector);
      return;
    }
    const request = await product.request(form);
    if (product.isConfirmed && !(await product.isConfirmed(request))) return;
    await this.orders.place(
      {
        wishes: product.wishes(),
        journeys: this.orderService.openMatters,
        lapse: () => product.lapse(),
        next: product.next,
        send: () => product.book(request, form),
        refused: (failure) => product.refused?.(failure) ?? false,
        follow: async (reply, open) => {
          this.ordered.set(form);
          this.leftForms.forget(this.key);
          if (!this.change) product.travellers.set([]);
          await open(await this.ending.settle(reply));
        },
      },
      isHere,
    );
  }
}
