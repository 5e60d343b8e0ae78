import { DestroyRef, Directive, inject } from '@angular/core';
import { ChatCornerService } from './chat-corner.service';

/** For a bar at the lower edge of the window: while it is there, the chat icon makes room. */
@Directive({ selector: '[belowChatIcon]' })
export class BelowChatIconDirective {
  constructor() {
    const { actionsBarVisible } = inject(ChatCornerService);
    actionsBarVisible.set(true);
    inject(DestroyRef).onDestroy(() => actionsBarVisible.set(false));
  }
}
