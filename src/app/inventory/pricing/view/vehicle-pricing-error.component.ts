/*
 * Shows a fixed, translated error message with an icon. It takes no inputs, so a parent decides
 * when it appears by rendering it. The alert role lets screen readers announce it without moving
 * the focus.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

@Component({
  selector: 'vehicle-pricing-error',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <bront-icon name="error_outline" [fontSizePx]="20" />
    {{ 'vehiclePricing.error' | translate }}
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-3);
      border-radius: 4px;
      background: var(--color-blush);
      color: var(--color-red);
    }
  `,
  host: { role: 'alert' },
})
export class VehiclePricingErrorComponent {}
