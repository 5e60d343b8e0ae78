import { Injectable, signal } from '@angular/core';

/** The corner that lists share with the chat icon. The chat says whether its icon is there. */
@Injectable({ providedIn: 'root' })
export class ChatCornerService {
  readonly iconVisible = signal(false);
  /** The chat's window is open, which leaves little room on a phone. */
  readonly chatOpen = signal(false);
  /** A panel over the page, such as a list's filters, leaves no room for the icon. */
  readonly isCovered = signal(false);
  /** How many pixels a bar of actions takes from the corner. */
  readonly barHeight = signal(0);
}
