import type { ResponseEntity } from '~/core/api/response-entity';
import type { Countdown } from './countdown';

/** What a request for an SMS code answers. */
export interface CodeReply {
  /** Seconds until the next code may be asked for. */
  SendInterval?: number;
}

/** Starts the wait until the next code may be asked for; gives the reason when it was refused. */
export function handleCodeReply(
  { Status, Message, Data }: ResponseEntity<CodeReply | null>,
  countdown: Countdown,
): string {
  if (!Status && Message) return Message;
  countdown.start(Number(Data?.SendInterval) || 0);
  return '';
}
