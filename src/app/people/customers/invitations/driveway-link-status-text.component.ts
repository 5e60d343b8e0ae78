/*
 * Shows the status of an invitation's link as translated text, in a colour that tells how far the
 * customer is. Text and colour both follow the `record` input: the text comes from the key
 * prepared in `_ext`, the colour from the raw status.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { flag } from '@app/ui/input-transforms';
import { DrivewayLinkStatus } from './driveway-codes';
import type { DrivewayInviteRecord } from './driveway-invite';

/** How far the customer has got. */
@Component({
  selector: 'driveway-link-status-text',
  template: `{{ translatedValue() }}`,
  styles: `
    :host {
      color: #6f767d;
      white-space: nowrap;
    }

    :host(.in-process) {
      color: #bc3e12;
    }

    :host(.completed) {
      color: #007a4d;
    }
  `,
  host: {
    '[class.in-process]': 'record().link_status === Status.IN_PROCESS',
    '[class.completed]': 'record().link_status === Status.COMPLETE',
  },
})
export class DrivewayLinkStatusTextComponent {
  readonly record = input.required<DrivewayInviteRecord>();
  readonly removeParenthesis = input(false, { transform: flag });

  /**
   * Host bindings reach only members of the class, so the constant has to be one. A link that
   * wasn't opened, or has no status, keeps the grey.
   */
  protected readonly Status = DrivewayLinkStatus;
  private readonly translation = inject(TranslationService);

  protected readonly translatedValue = computed(() => {
    const key = this.record()._ext.linkStatusText;
    return this.removeParenthesis()
      ? this.translation.removeParenthesis(key)
      : this.translation.translateInput(key);
  });
}
