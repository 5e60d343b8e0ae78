/*
 * Heads the vehicle set on small screens, where it can be folded. The folded state lives in the
 * store, which rule-vehicle-set reads too, so one toggle through RuleVehicleService governs both
 * this header and the rows. The buttons and the column header are rendered only while the set is
 * expanded.
 */
import { Component, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { numberDisplay } from '@app/core/utils/numbers';
import { ExpansionTogglerComponent } from '@app/ui/icons/expansion-toggler.component';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { RulesStore } from '../store/rules.store';
import { RuleVehicleSetAddRemoveButtonsComponent } from '../vehicle-set/rule-vehicle-set-add-remove-buttons.component';
import { RuleVehicleSetTableHeaderComponent } from './rule-vehicle-set-table-header.component';

@Component({
  selector: 'rule-vehicle-set-mobile-header',
  imports: [
    ExpansionTogglerComponent,
    RuleVehicleSetAddRemoveButtonsComponent,
    RuleVehicleSetTableHeaderComponent,
    TranslationComponent,
  ],
  template: `
    <div class="title-row">
      <h2 class="title">
        <button type="button" (click)="ruleVehicleService.toggleVehicleSetExpandedMobile()">
          <translation [t]="state().title" />
        </button>
      </h2>
      <expansion-toggler
        [fontSizePx]="24"
        [isExpanded]="state().isExpanded"
        (onToggle)="ruleVehicleService.toggleVehicleSetExpandedMobile()"
      />
    </div>
    @if (state().isExpanded) {
      <rule-vehicle-set-add-remove-buttons />
      <rule-vehicle-set-table-header />
    }
  `,
  styleUrl: './vehicle-set-header.scss',
})
export class RuleVehicleSetMobileHeaderComponent {
  /**
   * The title button and the expansion toggler are siblings that call the same toggle, so one
   * click flips the state once.
   */
  protected readonly ruleVehicleService = inject(RuleVehicleService);
  /**
   * The count appears only while the rows are folded away: with 12 vehicles the folded title
   * carries numberDisplay(12) as its count, and the expanded one is the plain key.
   */
  protected readonly state = inject(RulesStore).selectSignal(
    ({ vehicleSetExpandedMobile: isExpanded, vehicles }) => ({
      isExpanded,
      title: isExpanded
        ? 'rulesEngine.vehicleSet.title'
        : new Translatable('rulesEngine.vehicleSet.titleWithCount', {
            count: numberDisplay(vehicles.length),
          }),
    }),
  );
}
