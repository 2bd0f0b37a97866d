import { computed, signal, type Signal } from '@angular/core';
import type { OrderTicket } from '~/core/records/orders';
import type { SlideTab } from '~/widgets/swiper-slide-content/swiper-slide-content.component';
import type { Section } from './facts';
import type { TicketFacts } from './ticket-facts';

/** What the slides of an order say. */
interface EnglishWords<T> {
  readonly title: string;
  /** The tab of the order itself. */
  readonly tab: string;
  order(): readonly Section[];
  ticket(ticket: T): readonly Section[];
  /** A ticket that a change has replaced; by default like any other. */
  original?(ticket: T): readonly Section[];
}

/**
 * The English details: a slide for the order and one for each ticket, with the tickets that it replaced
 * folded up at its end.
 */
export class EnglishSlides<T extends OrderTicket> {
  private readonly opened = signal<ReadonlySet<string>>(new Set());
  /** The position of the slide that the user has moved to. */
  readonly moved = signal<number | undefined>(undefined);
  private readonly current = computed(() =>
    this.tickets().filter((ticket) => !this.facts.isOriginal(ticket)),
  );

  readonly tabs = computed((): SlideTab[] => [
    { label: this.words.tab, value: 'order' },
    ...this.current().map(({ Id = '' }) => ({ label: Id, value: Id })),
  ]);
  readonly slides = computed(() => [
    { tab: 'order', sections: this.words.order(), originals: [] },
    ...this.current().map((ticket) => ({
      tab: ticket.Id,
      sections: this.words.ticket(ticket),
      originals: this.originalsOf(ticket),
    })),
  ]);

  constructor(
    private readonly tickets: Signal<readonly T[]>,
    private readonly facts: TicketFacts<T>,
    private readonly words: EnglishWords<T>,
  ) {}

  get title(): string {
    return this.words.title;
  }

  /** The position of the slide that tells of a ticket; without one that of the order. */
  slideOf(ticket?: T): number {
    const holds = (one: T) =>
      one === ticket || this.facts.originalsOf(one).some(({ Id }) => Id === ticket?.Id);
    return this.current().findIndex(holds) + 1;
  }

  /** The ticket on show, if it is not the order; at first the one that the user came for. */
  shown(asked?: T): T | undefined {
    return this.current()[(this.moved() ?? this.slideOf(asked)) - 1];
  }

  /** Opens or closes a replaced ticket, and brings its button near the top. */
  toggle(id: string, { target }: Event): void {
    this.opened.update((opened) => {
      const changed = new Set(opened);
      if (!changed.delete(id)) changed.add(id);
      return changed;
    });
    const button = target as Element;
    const { top } = button.getBoundingClientRect();
    const content = button.closest('ion-content');
    setTimeout(() => void content?.scrollByPoint(0, top - innerHeight / 5, 100), 100);
  }

  /** The tickets that it replaced, up to the first one that is not opened. */
  private originalsOf(ticket: T) {
    const { original = this.words.ticket } = this.words;
    const chain = this.facts.originalsOf(ticket).map((one) => ({ ...one, id: one.Id ?? '' }));
    const closed = chain.findIndex(({ id }) => !this.opened().has(id));
    return (closed < 0 ? chain : chain.slice(0, closed + 1)).map(({ id, ...one }) => ({
      id,
      sections: this.opened().has(id) ? original(one as unknown as T) : undefined,
    }));
  }
}
