/*
 * Shows a check image beside two translated lines, a title and a prompt. It has no inputs, as the
 * image and both keys are fixed; the empty alt lets screen readers pass over the image.
 */
import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';

@Component({
  selector: 'action-form-confirm-section-header',
  imports: [TranslationComponent],
  template: `
    <img alt="" height="36" src="assets/images/quorvane-certified-check.svg" />
    <div>
      <translation class="title" t="dealerReview" />
      <translation t="confirmVehicleDetails" />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    img {
      flex: none;
    }

    .title {
      display: block;
      font-family: var(--font-medium);
      font-size: var(--text-large);
    }
  `,
})
export class ActionFormConfirmSectionHeaderComponent {}
