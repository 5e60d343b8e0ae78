import { DestroyRef, Directive, inject } from '@angular/core';
import { ChatCornerService } from './chat-corner.service';

const BAR_HEIGHT = 60;

/** For a bar at the lower edge of the window: while it is there, the chat icon makes room. */
@Directive({ selector: '[belowChatIcon]' })
export class BelowChatIconDirective {
  constructor() {
    const { barHeight } = inject(ChatCornerService);
    barHeight.set(BAR_HEIGHT);
    inject(DestroyRef).onDestroy(() => barHeight.set(0));
  }
}
