/*
 * Draws a row with one button that starts a chat about the open appraisal. The button asks
 * whatever the neighbours service holds under 'chat', and hands it the id of the appraisal in the
 * store. Until that entry is there and allows a chat, the button is invisible but keeps its
 * height. Below 1024 pixels the whole row is gone.
 */
import { Component, DestroyRef, ElementRef, computed, inject } from '@angular/core';
import { ChatCornerService } from '@app/core/state/chat-corner.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CtaNeighboursService } from '../engine/cta-neighbours';

/** Leads to the people who set the offers. The chat button stands at its end. */
@Component({
  selector: 'actions-chat',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button type="button" [class.awaited]="!chat()?.mayStartChat()" (click)="startChat()">
      <bront-icon name="person" />
      {{ 'startChat' | translate }}
    </button>
  `,
  styles: `
    :host {
      flex: none;
      border-top: 1px solid var(--color-iron);
    }

    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      height: 64px;
      padding: 0 84px 0 var(--space-4);
      outline-offset: -2px;
      text-align: left;
      cursor: pointer;
    }

    // Its room is kept for the chat button, and no action moves away from under the pointer.
    .awaited {
      visibility: hidden;
    }

    @media (max-width: 1023px) {
      :host {
        display: none;
      }
    }
  `,
})
export class ActionsChatComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly neighbours = inject(CtaNeighboursService);
  protected readonly chat = computed(() => this.neighbours.get('chat'));

  constructor() {
    const row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // What keepClear returns runs when the row is destroyed, so the claim on the corner ends with
    // the element.
    inject(DestroyRef).onDestroy(inject(ChatCornerService).keepClear(row, { hasRoom: true }));
  }

  protected startChat(): void {
    // Without a chat entry the optional call skips its argument too, so the store is not asked for
    // an appraisal.
    this.chat()?.startChat(this.appraisalStore.getAppraisal().id);
  }
}
