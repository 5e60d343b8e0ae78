import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { ChatCornerService } from '@app/core/state/chat-corner.service';

/** For a bar at the lower edge of the window: while it is there, the chat button stands above it. */
@Directive({ selector: '[belowChatIcon]' })
export class BelowChatIconDirective {
  constructor() {
    const bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    inject(DestroyRef).onDestroy(inject(ChatCornerService).keepClear(bar));
  }
}
