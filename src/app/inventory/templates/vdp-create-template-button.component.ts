/*
 * Draws one pill button that asks the navigation service for the page of a new template when it is
 * clicked.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';

@Component({
  selector: 'vdp-create-template-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      data-qa="add-template-button"
      label="templateBuilder.vdp.buttons.addTemplate"
      flavorKey="lightBlueBg"
      isBoxy
      height="28px"
      minWidth="109px"
      (onClick)="navService.goToNewVdpTemplate()"
    />
  `,
  styleUrl: '../../ui/records/new-record-button.scss',
})
export class VdpCreateTemplateButtonComponent {
  /**
   * Protected rather than private, because the click handler in the template has to reach it.
   */
  protected readonly navService = inject(NavService);
}
