/*
 * Lets the user put together a notice from a server template and hands it back through the modal;
 * nothing is sent from here. On start it fetches the templates, settles on one and loads its text.
 * load() fills recipients, subject, content and markup together from template(), which hides the
 * difference between the two kinds. Overlapping loads share the round counter, so that only the
 * latest one changes the state. done() checks the result before it dismisses with it.
 */
import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ModalController } from '@ionic/angular/modal-controller';
import { addIcons } from 'ionicons';
import { addOutline, closeOutline } from 'ionicons/icons';
import type { SelectItem } from '~/core/company/company.records';
import { OrderMessages } from '~/core/company/order-messages';
import { CoreHelper } from '~/core/helper/core-helper';
import { Ionic } from '~/core/ionic';
import { LazyLoadDirective } from '~/widgets/pictures/lazy-load.directive';
import { noticeTexts } from './notice-texts';

addIcons({ addOutline, closeOutline });

export type NoticeKind = 'sms' | 'email';

/** What an agent wants to have sent. */
export interface OrderNotice {
  readonly recipients: string[];
  /** Of e-mails. */
  readonly subject: string;
  readonly content: string;
}

/**
 * Stays chosen when the server's list has it, and also when that list is empty.
 */
const firstTemplate = 'FlightIssue';

/** Prepares a notice about an order by SMS or e-mail; dismissed with it, or with nothing. */
@Component({
  selector: 'app-order-notice',
  imports: [FormsModule, Ionic, LazyLoadDirective],
  templateUrl: './order-notice.component.html',
  styleUrl: './order-notice.component.css',
})
export class OrderNoticeComponent implements OnInit {
  readonly kind = input.required<NoticeKind>();
  readonly orderTicketId = input.required<string>();
  /** The traveller's own mobile or address. */
  readonly recipient = input('');

  private readonly messages = inject(OrderMessages);
  private readonly modals = inject(ModalController);
  /** Counts the templates asked for. */
  private readonly round = signal(0);

  protected readonly texts = computed(() => noticeTexts[this.kind()]);
  protected readonly templates = signal<readonly SelectItem[]>([]);
  protected readonly type = signal(firstTemplate);
  protected readonly lang = signal<'cn' | 'en'>('cn');
  /**
   * Starts over from the recipient input whenever that changes, yet can be written to by load(),
   * add() and remove() in between.
   */
  protected readonly recipients = linkedSignal(() => [this.recipient()].filter(Boolean));
  protected readonly subject = signal('');
  protected readonly content = signal('');
  /** The server's own text of an e-mail, which is not edited. */
  protected readonly markup = signal('');
  protected readonly isLoading = signal(false);
  /** The recipient being typed; nothing while the notice shows. */
  protected readonly typed = signal<string | undefined>(undefined);

  /**
   * Required inputs cannot be read in the constructor, so loading waits for this hook. The type
   * has to be settled before load() asks for its text.
   */
  async ngOnInit(): Promise<void> {
    const templates = await this.messages.getEmailTemplateSelectItemList();
    this.templates.set(templates);
    if (templates.length && !templates.some(({ Value }) => Value === firstTemplate))
      this.type.set(templates[0]!.Value);
    await this.load();
  }

  /** Takes the template's text in place of what was written; only the newest choice counts. */
  protected async load(): Promise<void> {
    this.round.update((round) => round + 1);
    // Each load remembers its own number. A later load raises the counter, and the older one then
    // finds the two unequal and gives up its reply.
    const round = this.round();
    this.isLoading.set(true);
    try {
      const { subject, body, to } = await this.template();
      if (round !== this.round()) return;
      const own = this.recipient();
      // With 138 as the own recipient and 139 in the reply the list becomes 138, 139. An own
      // recipient that the reply already names is not added twice, and a blank one is filtered
      // out. Recipients added by hand before are replaced.
      this.recipients.set((to.includes(own) ? to : [own, ...to]).filter(Boolean));
      this.subject.set(subject);
      this.content.set(body);
      // An e-mail's body goes into content as well, since done() takes the text from there and not
      // from markup.
      this.markup.set(this.kind() === 'email' ? body : '');
    } catch (failure) {
      if (round === this.round()) void CoreHelper.alert(failure);
    } finally {
      // An outdated load must leave the flag alone, or it would hide that the newest one is still
      // under way.
      if (round === this.round()) this.isLoading.set(false);
    }
  }

  /**
   * Blank input or a recipient already in the list adds nothing, but the typing ends in either
   * case.
   */
  protected add(): void {
    const typed = this.typed()?.trim();
    if (typed && !this.recipients().includes(typed)) {
      this.recipients.update((recipients) => [...recipients, typed]);
    }
    this.typed.set(undefined);
  }

  protected remove(recipient: string): void {
    this.recipients.update((recipients) => recipients.filter((one) => one !== recipient));
  }

  protected done(): void {
    const recipients = this.recipients().filter((one) => one.trim());
    const { noRecipient, noContent } = this.texts();
    const notice: OrderNotice = { recipients, subject: this.subject(), content: this.content() };
    // Finds the first gap in this order: recipients, the subject for e-mails alone, the content. A
    // part that lacks nothing gives false, so gap is either a message to show or false.
    const gap =
      (!recipients.length && noRecipient) ||
      (this.kind() === 'email' && !notice.subject && '邮件标题不能为空') ||
      (!notice.content && noContent);
    if (gap) void CoreHelper.alert(gap);
    else void this.modals.dismiss(notice);
  }

  protected cancel(): void {
    void this.modals.dismiss();
  }

  /**
   * Brings both kinds of reply into one shape. A missing reply or field becomes an empty text or
   * list, so load() needs no checks of its own.
   */
  private async template(): Promise<{ subject: string; body: string; to: string[] }> {
    const ticketId = this.orderTicketId();
    if (this.kind() === 'sms') {
      const reply = await this.messages.getFlightMessage(this.type(), ticketId, this.lang());
      return { subject: '', body: reply?.Body ?? '', to: reply?.ToMobiles ?? [] };
    }
    const reply = await this.messages.GetFlightEmail(this.type(), ticketId, 'cn');
    return {
      subject: reply?.Subject ?? '',
      body: reply?.Body ?? '',
      to: reply?.ToEmails ?? [],
    };
  }
}
