/*
 * Holds the sample choices and the current values for the page of checkboxes, toggles, pickers and
 * selects. Two ways of keeping a value stand side by side: signals for controls bound directly,
 * and form controls for those used through Angular's reactive forms. The starting values are
 * picked from the lists defined next to them, so changing an id or a name in a list also means
 * checking the value that refers to it.
 */
import { Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { ChoiceId } from '@app/core/common/choices';
import { AdminSettingRowContainerComponent } from '@app/ui/choices/admin-setting-row-container.component';
import { AgreeToTermsComponent } from '@app/ui/choices/agree-to-terms.component';
import { BooleanSettingRowComponent } from '@app/ui/choices/boolean-setting-row.component';
import { ButtonGroupItemComponent } from '@app/ui/choices/button-group-item.component';
import { ButtonGroupComponent } from '@app/ui/choices/button-group.component';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { ColorChoice } from '@app/ui/choices/color-picker-swatch.component';
import { ColorPickerComponent } from '@app/ui/choices/color-picker.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { MaskedSelectComponent } from '@app/ui/choices/masked-select.component';
import { ReadOnlyTagComponent } from '@app/ui/choices/read-only-tag.component';
import { SectionCollapserComponent } from '@app/ui/choices/section-collapser.component';
import { SelectionGroupItemComponent } from '@app/ui/choices/selection-group-item.component';
import { SelectionGroupComponent } from '@app/ui/choices/selection-group.component';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { ToggleButtonsComponent } from '@app/ui/choices/toggle-buttons.component';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import { YesNoToggleButtonsComponent } from '@app/ui/choices/yes-no-toggle-buttons.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [
    AdminSettingRowContainerComponent,
    AgreeToTermsComponent,
    BooleanSettingRowComponent,
    ButtonGroupComponent,
    ButtonGroupItemComponent,
    CheckboxComponent,
    ColorPickerComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    FloatingActionsBarComponent,
    MaskedSelectComponent,
    ReactiveFormsModule,
    ReadOnlyTagComponent,
    SectionCollapserComponent,
    SelectionGroupComponent,
    SelectionGroupItemComponent,
    ToggleButtonsComponent,
    ToggleSwitchComponent,
    YesNoToggleButtonsComponent,
  ],
  templateUrl: './choices-page.component.html',
})
export default class ChoicesPageComponent {
  /**
   * Pairs of name and configuration, so the template can label a preset with its key while passing
   * on its settings.
   */
  protected readonly presets = Object.entries(ToggleButtonsConfig);
  protected readonly lists = [
    { id: 'active', label: 'active' },
    { id: 'archived', label: 'archived' },
  ];
  /**
   * Keyed by the ids in lists. The zero is a case of its own, as a count of 0 is falsy and easily
   * mistaken for no count.
   */
  protected readonly counts = { active: 12, archived: 0 };
  protected readonly listId = signal<ChoiceId | null>('active');
  /**
   * Three states are possible: yes, no, and null for not answered yet.
   */
  protected readonly answer = signal<boolean | null>(true);
  protected readonly isOn = signal(true);

  protected readonly answerControl = new FormControl<unknown>(1);
  /**
   * Holds an array, since several damages can be chosen at once; the entry it starts with is one
   * of the names in damages.
   */
  protected readonly severalControl = new FormControl<unknown>(['dent']);
  /**
   * Not declared as nonNullable, so a reset sets it to null and not back to true.
   */
  protected readonly checkboxControl = new FormControl(true);
  protected readonly damages = ['dent', 'scratch', 'cracked', 'missing'];

  /**
   * Covers the unusual cases as well: a color without a hex code, a long name, and white and black
   * as the two extremes.
   */
  protected readonly colors: readonly ColorChoice[] = [
    { id: 1, color: 'Unknown', hexcode: null },
    { id: 2, color: 'Silver', hexcode: '#c0c4c9' },
    { id: 3, color: 'Dark Blue', hexcode: '#1d2d5c' },
    { id: 4, color: 'Burgundy Metallic Pearl', hexcode: '#6d1021' },
    { id: 5, color: 'White', hexcode: '#ffffff' },
    { id: 6, color: 'Black', hexcode: '#000000' },
  ];
  /**
   * Index 2 is the third entry, Dark Blue with the id 3. The field has to stay below colors,
   * because initializers run from top to bottom and colors would still be undefined.
   */
  protected readonly color = signal(this.colors[2]);

  protected readonly trims = [
    { value: 101, label: 'XLT SuperCrew 4WD 6.5 ft box' },
    { value: 102, label: 'Lariat' },
  ];
  /**
   * Kept as text while the values in trims are numbers, so '101' and 101 are not equal under a
   * strict comparison. Null stands for no trim.
   */
  protected readonly trim = signal<string | null>('101');

  protected readonly actions = [
    { id: 'cancel', label: 'common.cancel' },
    { id: 'upload', label: 'common.upload' },
  ];
  /**
   * Starts expanded, so the content of the section is visible at first.
   */
  protected readonly isCollapsed = signal(false);
  protected readonly log = signal('');
}
