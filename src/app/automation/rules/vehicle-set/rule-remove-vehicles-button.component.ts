/*
 * Asks the user to confirm, then has the vehicle service toggle the status of the selected
 * vehicles. The button knows nothing of the selection itself, so its host decides when it is shown
 * and when it is disabled.
 */
import { Component, inject, input } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { flag } from '@app/ui/input-transforms';
import { firstValueFrom } from 'rxjs';
import { RuleVehicleService } from '../store/rule-vehicle.service';

/** Takes the checked vehicles out of the set. */
@Component({
  selector: 'rule-remove-vehicles-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      isBoxy
      label="rulesEngine.buttons.removeVehicles"
      flavorKey="redBorderBlackText"
      height="26px"
      minWidth="115px"
      [disabled]="disabled()"
      (onClick)="handleClick()"
    />
  `,
})
export class RuleRemoveVehiclesButtonComponent {
  readonly disabled = input(false, { transform: flag });

  private readonly confirmService = inject(ConfirmService);
  private readonly ruleVehicleService = inject(RuleVehicleService);

  protected async handleClick(): Promise<void> {
    const description = 'rulesEngine.modals.removeVehicles.description';
    const answer$ = this.confirmService.doBasicYesNoConfirm({ description });
    // Takes the first answer and drops the subscription. A no ends the method here with nothing
    // changed; the service is called only after a yes.
    if (await firstValueFrom(answer$)) {
      await this.ruleVehicleService.toggleStatusForSelectedVehiclesAsync();
    }
  }
}
