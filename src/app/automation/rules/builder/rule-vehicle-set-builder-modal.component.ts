/*
 * Wraps the vehicle set builder in a modal and puts a generate button of its own in the footer.
 * The inner builder gets false for its title row and buttons, since the modal's title and footer
 * take their place. No selections pass between the two components: each calls injectBuilderState
 * and reads the choices from there. The inner builder also initialises the choices store when it
 * is created, which the modal doesn't do itself.
 */
import { Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { injectBuilderState } from './builder-state';
import { RuleVehicleSetBuilderComponent } from './rule-vehicle-set-builder.component';

/** The builder on phones. It stays open, so that several sets can be generated. */
@Component({
  selector: 'rule-vehicle-set-builder-modal',
  imports: [ModalContainerComponent, PillButtonComponent, RuleVehicleSetBuilderComponent],
  template: `
    <modal-container
      titleText="rulesEngine.vehicleSet.addVehicles"
      scrollableMainContent
      [containerStyle]="{ width: '100%', maxHeight: 'none' }"
      [hasConfirmButton]="false"
      (onClose)="dialog.close()"
    >
      <rule-vehicle-set-builder [titleRowVisible]="false" [buttonsVisible]="false" />
      <pill-button
        footerContent
        class="generate"
        isBoxy
        label="rulesEngine.buttons.generateVehicleSet"
        flavorKey="lightBlueBg"
        height="34px"
        width="100%"
        [isLoading]="isLoading()"
        [disabled]="isLoading() || !choices().hasValidModelSelections"
        (onClick)="generate()"
      />
    </modal-container>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    .generate {
      display: block;
      padding-top: var(--space-3);
    }
  `,
})
export class RuleVehicleSetBuilderModalComponent {
  protected readonly dialog = inject(MatDialogRef<RuleVehicleSetBuilderModalComponent>);
  private readonly ruleVehicleService = inject(RuleVehicleService);
  private readonly state = injectBuilderState();

  protected readonly choices = this.state.choices;
  protected readonly isLoading = this.state.isLoading;

  /**
   * Reads the selections at the moment of the click. The conditions live in the button's disabled
   * binding, so another caller would have to check them first. The dialog stays open afterwards.
   */
  protected generate(): void {
    this.ruleVehicleService.generateInMemoryVehicles(this.choices().selections);
  }
}
