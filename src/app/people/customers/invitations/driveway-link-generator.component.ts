/*
 * Shows the link of the selected invitation with a button to copy it, or a button that asks for
 * one while there is none. The component doesn't create the link itself: it emits `asked`, and the
 * link appears once the store's selected record has it. Both buttons hang on that one signal, so
 * they are never there together.
 */
import { Component, inject, output } from '@angular/core';
import { copyToClipboard } from '@app/core/platform/open';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { DrivewayStore } from './driveway.store';

/** The address that the customer will open: made on request, then there to be copied. */
@Component({
  selector: 'driveway-link-generator',
  imports: [BrontIconComponent, TextButtonComponent, TranslatePipe],
  template: `
    <div class="left">
      <div class="label">{{ 'driveway.inviteForm.linkGenerator.label' | translate }}</div>
      <div class="link">{{ link() }}</div>
    </div>
    @if (link(); as address) {
      <button type="button" (click)="copy(address)">
        <bront-icon name="content_copy" [fontSizePx]="16" />
        {{ 'driveway.inviteForm.linkGenerator.copyLink' | translate }}
      </button>
    } @else {
      <text-button label="driveway.inviteForm.linkGenerator.buttonText" (onClick)="asked.emit()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
    }

    .left {
      min-width: 0;
    }

    .label {
      font-family: var(--font-medium);
    }

    .link {
      font-size: 11px;
      word-break: break-all;
    }

    button {
      display: flex;
      flex: none;
      gap: var(--space-1);
      align-items: center;
      color: var(--color-blue);
      cursor: pointer;
    }
  `,
})
export class DrivewayLinkGeneratorComponent {
  /**
   * Emitted on each click without any check here; whether a link can be made is for the parent and
   * the store to decide.
   */
  readonly asked = output();

  private readonly notificationService = inject(NotificationService);
  /**
   * Undefined without a selected record and null or empty before a link exists; the template
   * treats them alike and offers to make one.
   */
  protected readonly link = inject(DrivewayStore).selectSignal(
    (state) => state.selectedRecord?.link,
  );

  protected async copy(address: string): Promise<void> {
    // Only a failure is told. The template passes the address it has already tested, so it isn't
    // empty here.
    if (!(await copyToClipboard(address))) this.notificationService.showError('linkNotCopied');
  }
}
