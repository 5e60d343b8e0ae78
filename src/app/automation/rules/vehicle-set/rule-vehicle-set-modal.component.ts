/*
 * Shows the vehicle set in a modal with its own header row, table and save button. All data comes
 * from the rules store, which the child components read by themselves, so nothing is passed down
 * to them. Saving is possible only when the vehicle set has changes and the store doesn't disable
 * the save action; a missing form state counts as unchanged.
 */
import { Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { GridActionId } from '@app/ui/forms/base/actions';
import { RulesStore } from '../store/rules.store';
import { RuleAddVehicleButtonComponent } from './rule-add-vehicle-button.component';
import { RuleRemoveVehiclesButtonComponent } from './rule-remove-vehicles-button.component';
import { RuleVehicleSetTableHeaderRowComponent } from './rule-vehicle-set-table-header-row.component';
import { RuleVehicleSetTableComponent } from './rule-vehicle-set-table.component';

/** The vehicle set on the whole screen. */
@Component({
  selector: 'rule-vehicle-set-modal',
  imports: [
    ModalContainerComponent,
    PillButtonComponent,
    RuleAddVehicleButtonComponent,
    RuleRemoveVehiclesButtonComponent,
    RuleVehicleSetTableComponent,
    RuleVehicleSetTableHeaderRowComponent,
  ],
  template: `
    <modal-container
      titleText="rulesEngine.vehicleSet.title"
      titleFontSize="16px"
      scrollableMainContent
      [containerStyle]="{ width: '100%', maxHeight: 'none' }"
      [hasConfirmButton]="false"
      (onClose)="dialog.close()"
    >
      <ng-container headerContent>
        @if (state().hasSelected) {
          <rule-remove-vehicles-button />
        } @else {
          <rule-add-vehicle-button />
        }
      </ng-container>
      <rule-vehicle-set-table-header-row belowHeaderContent />
      <rule-vehicle-set-table />
      <pill-button
        footerContent
        class="save"
        isBoxy
        label="common.save"
        flavorKey="lightBlueBg"
        width="200px"
        [disabled]="!state().canSave"
        (onClick)="save()"
      />
    </modal-container>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    .save {
      display: block;
      margin: var(--space-3) 0 0 auto;
    }
  `,
})
export class RuleVehicleSetModalComponent {
  private readonly rulesStore = inject(RulesStore);
  /**
   * Injectable only when the component is opened through Angular Material's dialog service; placed
   * in a page directly, it would fail to be created. It is protected because the template closes
   * the dialog with it.
   */
  protected readonly dialog = inject(MatDialogRef<RuleVehicleSetModalComponent>);

  /** It saves the whole rule: an error in another form counts here too. */
  protected readonly state = this.rulesStore.selectSignal((state) => ({
    hasSelected: state.hasSelectedVehicles,
    canSave: !!state.vehicleSetFormState?.hasChanges && !state.disabledActions[GridActionId.Save],
  }));

  /**
   * Nothing here closes the dialog, whether the save succeeds or fails: that is left to the close
   * event of the container. The promise isn't awaited, so the empty catch is needed to keep a
   * failed save from surfacing as an unhandled rejection.
   */
  protected save(): void {
    // The store tells the user what went wrong.
    this.rulesStore.handleAction(GridActionId.Save).catch(() => undefined);
  }
}
