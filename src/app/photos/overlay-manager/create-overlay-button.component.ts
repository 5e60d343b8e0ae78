/*
 * Shows a button at the right edge that leads to the address of a new photo overlay; it creates
 * nothing itself, as the form opens once that address is reached.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/shell/navigation/nav.service';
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
  styles: `
    :host {
      display: flex;
      justify-content: flex-end;
      padding: 0 20px var(--space-3);
    }
  `,
})
export class CreateOverlayButtonComponent {
  /**
   * Protected rather than private, because the template calls it.
   */
  protected readonly navService = inject(NavService);
}
