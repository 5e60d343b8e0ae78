/*
 * Shows how many of a vehicle's options are chosen, lists them beside the count and toggles the
 * dropdown that belongs to the same vehicle. The two components never talk directly: this one
 * writes the open state to the rules store under the vehicle's guid and gets it back as an input.
 * With no options at all, a plain text takes the place of the toggle.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ToggleIconComponent } from '@app/ui/icons/toggle-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { RuleVehicle } from '../model/rule-vehicle';
import { RulesStore } from '../store/rules.store';

/** Says which options a vehicle of the set has to have, and opens their list. */
@Component({
  selector: 'rule-vehicle-options-select-trigger',
  imports: [ToggleIconComponent, TranslationComponent],
  template: `
    @if (totalChoicesCount()) {
      <toggle-icon
        class="toggle"
        [labelLeft]="label()"
        [labelStyle]="{ fontSize: '12px' }"
        [isActive]="isOpen()"
        [disabled]="disabled()"
        (onClick)="toggle()"
      />
      <span class="chosen">{{ activeOptionsDisplay() }}</span>
    } @else {
      <translation class="none" t="rulesEngine.vehicleSet.noOptions" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-2);
      align-items: center;
      line-height: 18px;
    }

    .toggle {
      white-space: nowrap;
    }

    .chosen,
    .none {
      color: var(--color-gray);
    }
  `,
})
export class RuleVehicleOptionsSelectTriggerComponent {
  readonly isOpen = input(false, { transform: flag });
  readonly activeOptionsDisplay = input<string | null>(null);
  readonly vehicle = input.required<RuleVehicle>();
  readonly selectedChoicesCount = input<number | null>();
  readonly totalChoicesCount = input<number | null>();
  readonly disabled = input(false, { transform: flag });

  private readonly rulesStore = inject(RulesStore);

  /**
   * Missing counts read as 0, so a null selection out of 5 gives 0 and 5. A total of 0 never shows
   * here, since the template then takes its other branch.
   */
  protected readonly label = computed(
    () =>
      new Translatable('rulesEngine.vehicleSet.selectedOptionsCount', {
        selectedCount: this.selectedChoicesCount() ?? 0,
        totalCount: this.totalChoicesCount() ?? 0,
      }),
  );

  protected toggle(): void {
    // Holds even if the icon should still emit a click while disabled, so a locked vehicle keeps
    // its open state.
    if (this.disabled()) return;
    this.rulesStore.setOptionsDropdownOpenStatus(this.vehicle().guid, !this.isOpen());
  }
}
