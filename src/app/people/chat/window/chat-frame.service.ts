/*
 * Keeps the frame's chat slot in step with the user's settings and the chat's state. The work is
 * an effect started in the constructor, so injecting the service once is enough.
 */
import { Injectable, computed, effect, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LateParts } from '@app/shell/frame/late-parts';
import { ChatStore } from '../store/chat.store';
import { ChatComponent } from './chat.component';

/** Puts the chat into the frame for users who have it. */
@Injectable({ providedIn: 'root' })
export class ChatFrameService {
  constructor() {
    const user = inject(VexaService).currentUser;
    // With a client, the chat stays in place even while minimized.
    const isWanted = inject(ChatStore).selectSignal(
      (state) => state.hasClient || !state.isMinimized,
    );
    const isPresent = computed(() => !!user()?.profile.settings.enable_chat && isWanted());
    const { chat } = inject(LateParts);
    effect(() => chat.set(isPresent() ? ChatComponent : null));
  }
}
