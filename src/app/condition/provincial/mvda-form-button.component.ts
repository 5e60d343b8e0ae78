/*
 * Draws a small text button whose click marks the `mvdaDisclosures` modal as visible in the modals
 * service; the dialog itself is not part of this component's template.
 */
import { Component, inject } from '@angular/core';
import { BrontideModalsService } from '@app/appraisal/store/modals.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';

/** Opens the provincial disclosures. */
@Component({
  selector: 'mvda-form-button',
  imports: [TextButtonComponent],
  template: `<text-button label="mvdaForm" fontSize="12px" (onClick)="open()" />`,
})
export class MvdaFormButtonComponent {
  private readonly modals = inject(BrontideModalsService);

  protected open(): void {
    this.modals.setOne('mvdaDisclosures', { visible: true });
  }
}
