/*
 * Lists the open rule's vehicles in chunks, so that a long set doesn't render all its rows at
 * once. The first chunk renders right away and later ones when their placeholder scrolls into
 * view. An empty list shows a message or its loading state instead.
 */
import { Component, computed, inject } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { RulesStore } from '../store/rules.store';
import { injectVehicleChunks } from '../vehicle-set/vehicle-chunks';
import { RuleVehicleRowComponent } from './rule-vehicle-row.component';

/** The vehicles of the open rule, one below the other. */
@Component({
  selector: 'rule-vehicle-set',
  imports: [NoRecordsDisplayComponent, RuleVehicleRowComponent],
  template: `
    @if (isVisible()) {
      @for (chunk of chunks(); track $index) {
        @defer (when $first; on viewport) {
          @for (vehicle of chunk; track vehicle.guid) {
            <rule-vehicle-row [vehicle]="vehicle" [isChecked]="state().selected[vehicle.guid]" />
          }
        } @placeholder {
          <div [style.height.px]="chunk.length * 71"></div>
        }
      } @empty {
        <no-records-display
          text="rulesEngine.vehicleSet.noVehicles"
          image="assets/images/rules-vehicle.svg"
          [isLoading]="state().isLoading"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class RuleVehicleSetComponent {
  private readonly isMobile = inject(WindowService).isMobile;

  /**
   * A placeholder reserves 71 px a vehicle, so 20 vehicles hold 1420 px. A row height that strays
   * from this makes the page jump as chunks load.
   */
  protected readonly chunks = injectVehicleChunks();
  protected readonly state = inject(RulesStore).selectSignal((state) => ({
    selected: state.selectedVehicles,
    isExpanded: state.vehicleSetExpandedMobile,
    isLoading: state.isLoadingRule || state.isLoadingVehicles,
  }));
  /**
   * The folded state counts only on mobile; elsewhere the rows show whatever isExpanded says.
   */
  protected readonly isVisible = computed(() => !this.isMobile() || this.state().isExpanded);
}
