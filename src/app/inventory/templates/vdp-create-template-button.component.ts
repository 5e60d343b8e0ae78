import { Component, inject } from '@angular/core';
import { NavService } from '@app/shell/navigation/nav.service';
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
  styles: `
    :host {
      display: flex;
      justify-content: flex-end;
      padding: 0 20px var(--space-3);
    }
  `,
})
export class VdpCreateTemplateButtonComponent {
  protected readonly navService = inject(NavService);
}
