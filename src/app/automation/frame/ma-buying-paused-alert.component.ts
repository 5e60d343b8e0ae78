/*
 * Shows a short notice that automatic buying is paused, with a button that opens the product
 * settings. It does not check whether buying is paused, so whoever places it decides when it
 * appears.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';

/** Says that nothing is bought automatically, and leads to the switch. */
@Component({
  selector: 'ma-buying-paused-alert',
  imports: [TextButtonComponent, TranslatePipe],
  template: `
    {{ 'ma.buyingPausedAlert.label' | translate }}
    <text-button
      label="ma.buyingPausedAlert.buttonText"
      fontSize="13px"
      lineHeight="20px"
      (onClick)="navService.goToMarketplaceAutomationProductSettings()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-2);
      align-items: center;
      font-size: 13px;
      line-height: 20px;
    }
  `,
})
export class MaBuyingPausedAlertComponent {
  /**
   * Protected, not private, because the template calls it directly.
   */
  protected readonly navService = inject(NavService);
}
