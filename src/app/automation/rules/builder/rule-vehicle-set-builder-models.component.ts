/*
 * Shows one multi-select of models for each chosen make and writes changes back to the choices
 * store. The store holds the chosen models as one flat list, while the template needs them per
 * make. The list is therefore grouped by make for display, and flattened again when one block
 * changes. The component keeps no selection of its own, so a change shows up only once the store
 * has taken it.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import type { ModelChoice } from '@app/core/session/tolvan/tolvan.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { MultiSelectInputComponent } from '@app/ui/forms/inputs/multi-select-input.component';
import { flag } from '@app/ui/input-transforms';
import { RuleVehicleSetUtils } from '../model/vehicle-set-utils';
import { RuleVehicleChoicesStore } from '../store/rule-vehicle-choices.store';

interface MakeBlock {
  make: string;
  label: string;
  choices: ModelChoice[];
  selected: string[];
}

/** The models of each chosen brand. */
@Component({
  selector: 'rule-vehicle-set-builder-models',
  imports: [MultiSelectInputComponent, TranslationComponent],
  template: `
    <h3 class="title"><translation t="rulesEngine.vehicleSet.models.title" /></h3>
    <translation class="description" t="rulesEngine.vehicleSet.models.description" />
    <div class="blocks">
      @for (block of blocks(); track block.make) {
        <div>
          <span class="description">{{ block.label }}</span>
          <multi-select-input
            hasSelectAll
            width="100%"
            placeholder="auctions.vehicleFilters.model.placeholder"
            [aria-label]="block.make"
            [choices]="block.choices"
            [value]="block.selected"
            [disabled]="disabled()"
            (onChange)="setModelsForMake(block.make, $event)"
          />
        </div>
      }
    </div>
  `,
  styleUrl: './builder-section.scss',
  styles: `
    .blocks {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(200px, 1fr));
      gap: var(--space-3);
    }
  `,
})
export class RuleVehicleSetBuilderModelsComponent {
  /**
   * Disables the selects of all blocks together; there is no switch per make.
   */
  readonly disabled = input(false, { transform: flag });

  private readonly ymmtStore = inject(RuleVehicleChoicesStore);
  /**
   * The cast is not checked at run time: the code below relies on each choice having a make in its
   * data.
   */
  private readonly state = this.ymmtStore.selectSignal(({ models, selections }) => ({
    choices: models as ModelChoice[],
    makes: selections.makes,
    models: selections.models,
  }));

  private readonly selectedByMake = computed(() =>
    RuleVehicleSetUtils.getSelectedModelsKeyedByMake(this.state().models, this.state().choices),
  );
  protected readonly blocks = computed((): MakeBlock[] => {
    const { choices, makes, models } = this.state();
    // Two brands can have a model of the same name: it counts for the first.
    const counted = this.ymmtStore.selectedModelChoices(models, choices);
    // Blocks follow the order of the chosen makes. A make without models yields an empty array,
    // which flatMap drops, so it gets no block. With 12 models of which 3 are counted, the label
    // ends in "(3/12)".
    return makes.flatMap((make) => {
      const ofMake = choices.filter(({ data }) => data.make === make);
      if (!ofMake.length) return [];
      const count = counted.filter(({ data }) => data.make === make).length;
      return {
        make,
        label: `${make} (${count}/${ofMake.length})`,
        choices: ofMake,
        selected: this.selectedByMake()[make] ?? [],
      };
    });
  });

  /**
   * Replaces the models of one make and leaves those of the others. The store takes the whole
   * list, so passing only these ids would drop what is chosen for other makes.
   */
  protected setModelsForMake(make: string, ids: ChoiceId[]): void {
    const byMake = { ...this.selectedByMake(), [make]: ids.map(String) };
    this.ymmtStore.setModels(Object.values(byMake).flat());
  }
}
