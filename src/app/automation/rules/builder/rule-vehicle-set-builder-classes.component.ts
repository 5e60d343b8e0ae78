/*
 * Lets the user narrow a rule to vehicle classes, in an optional section of the form. The store
 * holds the choices as well as the selection: ticking a box calls `setClasses`, and the new
 * selection comes back through `state`.
 */
import { Component, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { RuleFormSectionComponent } from '../configuration/rule-form-section.component';
import { RuleFormSectionId } from '../model/field-keys';
import { RuleVehicleChoicesStore } from '../store/rule-vehicle-choices.store';
import { BuilderCheckboxesComponent } from './builder-checkboxes.component';

@Component({
  selector: 'rule-vehicle-set-builder-classes',
  imports: [BuilderCheckboxesComponent, RuleFormSectionComponent],
  template: `
    <rule-form-section
      label="rulesEngine.vehicleSet.classes.title"
      inlineDescription="common.(optional)"
      [sectionId]="sectionId"
    >
      <builder-checkboxes
        paddedContent
        [choices]="state().classes"
        [value]="state().selected"
        [disabled]="disabled()"
        [isAwaited]="state().isAwaited"
        (onChange)="ymmtStore.setClasses($event)"
      />
    </rule-form-section>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class RuleVehicleSetBuilderClassesComponent {
  readonly disabled = input(false, { transform: flag });

  protected readonly ymmtStore = inject(RuleVehicleChoicesStore);

  /**
   * Imported values are out of reach for the template, so the id of the section passes through a
   * field.
   */
  protected readonly sectionId = RuleFormSectionId.CLASSES;
  /**
   * Takes from the store just what the checkboxes need. Only the loading of the classes themselves
   * counts as waiting here, not that of years or makes.
   */
  protected readonly state = this.ymmtStore.selectSignal((state) => ({
    classes: state.classes,
    selected: state.selections.classes,
    isAwaited: state.classesLoading,
  }));
}
