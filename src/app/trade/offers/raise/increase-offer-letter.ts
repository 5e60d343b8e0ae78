import type { VexaDealer } from '@app/core/session/model/user';
import { phoneDisplay } from '@app/core/utils/texts';
import type { IncreaseOfferTexts } from './increase-offer-state';

export const senderLines = (sender: VexaDealer | null | undefined): string[] =>
  [sender?.contact_name, sender?.contact_email, phoneDisplay(sender?.contact_phone)].filter(
    (line) => !!line,
  ) as string[];

/** The e-mail as the dealer was shown it: the own message above the part that nobody can change. */
export function toLetter(
  message: string,
  text: IncreaseOfferTexts,
  sender: VexaDealer | null | undefined,
): string {
  const inspection = [text.inspectionMessageOne, text.ymmt, text.inspectionMessageTwo].join(' ');
  const signature = ['___', ...senderLines(sender)].join('\n');
  return [message.trim(), text.staticMessageOne, inspection, signature]
    .filter((paragraph) => !!paragraph)
    .join('\n\n');
}
