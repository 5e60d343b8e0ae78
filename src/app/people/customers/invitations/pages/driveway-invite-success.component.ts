/*
 * Confirms that the invitation went out and offers two ways on, a new invitation or the list, both
 * by navigation alone. It does not touch the store, so whoever shows it decides when it
 * disappears.
 */
import { Component, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/**
 * The status role lets screen readers announce the text without moving the focus.
 */
@Component({
  selector: 'driveway-invite-success',
  imports: [BrontIconComponent, ConfirmCancelButtonsComponent, TranslatePipe],
  template: `
    <bront-icon name="check" [fontSizePx]="50" [color]="BrontideColor.Green" />
    <p role="status">{{ 'driveway.alert.sendInvite.success' | translate }}</p>
    <confirm-cancel-buttons
      isHorizontal
      buttonWidth="104px"
      buttonHeight="33px"
      confirmLabel="driveway.inviteSuccess.buttons.sendAnother"
      confirmFlavorKey="lightBlueBg"
      cancelLabel="common.back"
      cancelFlavorKey="lightBlueBorderBlackText"
      (onConfirm)="navService.goToNewDrivewayInvite()"
      (onCancel)="navService.goToDrivewayInvitesList()"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      justify-items: center;
      padding: var(--space-8) 0;
    }
  `,
})
export class DrivewayInviteSuccessComponent {
  /**
   * A template can only reach members of its class, so the imported colours are exposed under the
   * same name.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly navService = inject(NavService);
}
