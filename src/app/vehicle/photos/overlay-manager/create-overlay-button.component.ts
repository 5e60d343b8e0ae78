/*
 * A button that opens the page for a new photo overlay. It keeps no state and creates nothing
 * itself: the click only navigates, through NavService.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';

@Component({
  selector: 'create-overlay-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      data-qa="add-overlay-button"
      label="overlayManager.buttons.createOverlay"
      flavorKey="lightBlueBg"
      isBoxy
      height="28px"
      width="109px"
      (onClick)="navService.goToNewPhotoOverlay()"
    />
  `,
  styleUrl: '../../../ui/records/new-record-button.scss',
})
export class CreateOverlayButtonComponent {
  /**
   * Protected and not private, because the template calls it.
   */
  protected readonly navService = inject(NavService);
}
