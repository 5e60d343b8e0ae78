/*
 * Shows the audience text that the marketplace state holds for the share form, under a label and
 * beside an icon. Without such a text nothing is drawn, not even the label.
 */
import { Component, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { MarketplaceService } from '../store/marketplace.service';

/** Who will see a listing that isn't by invitation. */
@Component({
  selector: 'marketplace-audience-display',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    @if (audience(); as text) {
      <translation class="label" t="marketplace.shareForm.shareWith.label" />
      <div class="line">
        <bront-icon name="public" [fontSizePx]="12" [color]="BrontideColor.Gray" />
        <translation [t]="text" />
      </div>
    }
  `,
  styles: `
    .label {
      font-family: var(--font-medium);
    }

    .line {
      display: flex;
      align-items: center;
      gap: var(--space-1);
      font-size: 12px;
    }
  `,
})
export class MarketplaceAudienceDisplayComponent {
  /**
   * Templates reach only members of their class, so the imported colours have to be exposed here.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly audience = inject(MarketplaceService).selectSignal(
    ({ formAudienceDisplay }) => formAudienceDisplay,
  );
}
