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
import { Router } from '@angular/router';
import { insurancesOnOffer } from '~/core/company/book-reply';
import { CoreHelper } from '~/core/helper/core-helper';
import { SingleRun } from '~/core/load/single-run';
import type { Lapse } from '~/core/orders/lapse';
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

/** What the user had typed when he left the form. */
interface LeftForm {
  readonly journey: string;
  readonly typed: readonly (readonly [name: string, value: unknown])[];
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
  /** Shown in place of the form. */
  readonly errors = signal('');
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

  /** The form goes on with what was typed before the user had to leave it. */
  readonly isResumed = this.resume();

  constructor() {
    super();
    const { travellers } = this.product;
    const router = inject(Router);
    const own = router.url;
    this.element.addEventListener('ionViewWillLeave', () =>
      this.leftForms.keep(travellers, {
        journey: this.journey(),
        typed: Object.entries(this.typed()).map(([name, field]) => [name, field()]),
      } satisfies LeftForm),
    );
    // Who goes back starts anew with his travellers. Who had to log in, or mends a leg, returns to them.
    this.screen.onDestroy(() => {
      if (this.product.isChosenAnew() || router.url === own) return;
      travellers.set([]);
      this.leftForms.forget(travellers);
    });
  }

  /** Fills the form anew; what was typed is gone, but for what was typed before it was first filled. */
  async refresh(): Promise<void> {
    const isTyped = this.isResumed && !this.offers();
    this.errors.set('');
    try {
      await this.ask((offers) => {
        this.takeOffers(offers);
        const { Name, Mobile, Email } = this.change?.contact ?? offers.Linkman ?? {};
        const contact = { Name: Name ?? '', Mobile: Mobile ?? '', Email: Email ?? '' };
        if (!isTyped) this.contact.set(contact);
        if (!this.change) this.offer(offers.TmcServices);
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

  private typed(): TypedFields {
    const { contact: contacts, selectedInsuranceProductId, selectedTmcAgent: agent } = this;
    return { contacts, selectedInsuranceProductId, agent, ...this.product.typed };
  }

  private journey(): string {
    return JSON.stringify(this.product.journey());
  }

  private resume(): boolean {
    const left = this.leftForms.of<LeftForm>(this.product.travellers);
    this.leftForms.forget(this.product.travellers);
    const fields = left?.journey === this.journey() ? this.typed() : withoutJourney(this.typed());
    for (const [name, value] of left?.typed ?? []) fields[name as TypedName]?.set(value as never);
    return !!left;
  }

  private async submit(): Promise<void> {
    const { product } = this;
    const isHere = stillHere();
    const form = this.form();
    if (!(await this.orders.isStillToBeHad(this.lapse()))) return;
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
        lapse: () => this.lapse(),
        next: product.next,
        send: () => product.book(request, form),
        refused: (failure) => product.refused?.(failure) ?? false,
        follow: async (reply, open) => {
          this.ordered.set(form);
          await open(await this.ending.settle(reply));
        },
      },
      isHere,
    );
  }

  /** Who has to choose anew does so for the same travellers. */
  private lapse(): Lapse | undefined {
    const lapse = this.product.lapse();
    if (lapse) this.product.isChosenAnew.set(true);
    return lapse;
  }
}
