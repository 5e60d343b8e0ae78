/*
 * Heads the vehicle set with its title, the add and remove buttons, the message about saving first
 * and the column header. Its children take no inputs from it, so whatever they show they obtain
 * themselves. A double-click on the title writes the vehicle set's form state to the console.
 */
import { Component, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { RulesStore } from '../store/rules.store';
import { RuleVehicleSetAddRemoveButtonsComponent } from '../vehicle-set/rule-vehicle-set-add-remove-buttons.component';
import { RuleVehicleSetSaveRuleFirstMessageComponent } from './rule-vehicle-set-save-rule-first-message.component';
import { RuleVehicleSetTableHeaderComponent } from './rule-vehicle-set-table-header.component';

@Component({
  selector: 'rule-vehicle-set-desktop-header',
  imports: [
    RuleVehicleSetAddRemoveButtonsComponent,
    RuleVehicleSetSaveRuleFirstMessageComponent,
    RuleVehicleSetTableHeaderComponent,
    TranslationComponent,
  ],
  template: `
    <div class="title-row">
      <h2 class="title" (dblclick)="logFormState()">
        <translation t="rulesEngine.vehicleSet.title" />
      </h2>
      <rule-vehicle-set-add-remove-buttons />
    </div>
    <rule-vehicle-set-save-rule-first-message />
    <rule-vehicle-set-table-header />
  `,
  styleUrl: './vehicle-set-header.scss',
})
export class RuleVehicleSetDesktopHeaderComponent {
  private readonly rulesStore = inject(RulesStore);

  /**
   * Reads a snapshot when called, so nothing is tracked and later changes to the form state aren't
   * logged.
   */
  protected logFormState(): void {
    console.log('vehicleSetFormState', this.rulesStore.getState().vehicleSetFormState);
  }
}
