/*
 * Lets the user choose makes for a rule. Choices and selection both come from the vehicle choices
 * store, and a click goes straight back to it, so the component holds no selection of its own.
 */
import { Component, inject, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '@app/ui/input-transforms';
import { RuleVehicleChoicesStore } from '../store/rule-vehicle-choices.store';
import { BuilderCheckboxesComponent } from './builder-checkboxes.component';

@Component({
  selector: 'rule-vehicle-set-builder-brands',
  imports: [BuilderCheckboxesComponent, TranslationComponent],
  template: `
    <h3 class="title"><translation t="rulesEngine.vehicleSet.brands.title" /></h3>
    <builder-checkboxes
      [choices]="state().makes"
      [value]="state().selected"
      [disabled]="disabled()"
      [isAwaited]="state().isAwaited"
      (onChange)="ymmtStore.setMakes($event)"
    />
  `,
  styleUrl: './builder-section.scss',
  styles: `
    /* The brands come later than what stands below them. */
    @media (min-width: 768px) {
      builder-checkboxes {
        min-height: 192px;
      }
    }
  `,
})
export class RuleVehicleSetBuilderBrandsComponent {
  readonly disabled = input(false, { transform: flag });

  protected readonly ymmtStore = inject(RuleVehicleChoicesStore);

  /**
   * A failed level counts as awaited too, so that an empty list after a failure isn't taken for a
   * catalogue without brands. The years count because the makes are still to come while they load.
   */
  protected readonly state = this.ymmtStore.selectSignal((state) => ({
    makes: state.makes,
    selected: state.selections.makes,
    isAwaited: state.yearsLoading || state.makesLoading || !!state.failedLevel,
  }));
}
