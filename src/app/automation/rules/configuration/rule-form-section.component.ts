/*
 * Draws a section with a switch, its errors and a count of selected values. Whether it is open
 * isn't kept here: the switch passes the wish on to the store, and the state that comes back
 * decides. As a form control the switch only emits its value, and the store isn't asked to open or
 * close anything.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { RuleFormSectionId, SECTIONS_WITH_WARNING_FIELDS } from '../model/field-keys';
import { RulesStore } from '../store/rules.store';

/** A card of the rule forms. Its switch opens it; switched off, it drops its criteria. */
@Component({
  selector: 'rule-form-section',
  imports: [
    BrontTooltipComponent,
    TextButtonComponent,
    ToggleSwitchComponent,
    TranslationComponent,
  ],
  templateUrl: './rule-form-section.component.html',
  styleUrl: './rule-form-section.component.scss',
  host: { '[class.error]': 'errorDisplays().length > 0', '[class.v2]': 'isV2()' },
})
export class RuleFormSectionComponent extends BaseComponent {
  readonly sectionId = input.required<RuleFormSectionId>();
  readonly label = input<UiText>();
  readonly inlineDescription = input<UiText>(null);
  readonly inlineLinkText = input<UiText>(null);
  readonly tooltip = input<UiText>(null);
  readonly highlightedFieldWarningVisible = input(false, { transform: flag });
  readonly alwaysExpanded = input(false, { transform: flag });
  /** The switch then reports its value instead of opening the section. */
  readonly switchUsedAsFormControl = input(false, { transform: flag });
  readonly switchValue = input<boolean | null>(null);

  readonly inlineLinkClicked = output();
  readonly switchToggled = output<boolean>();

  private readonly rulesStore = inject(RulesStore);

  protected readonly BrontideColor = BrontideColor;
  protected readonly isV2 = this.rulesStore.selectSignal((state) => state.isV2);
  private readonly isLoading = this.rulesStore.selectSignal((state) => state.anyAreLoading);
  private readonly sections = this.rulesStore.selectSignal((state) => ({
    forced: state.forcedExpandedSections,
    differing: state.differsFromDefaultsBySection,
    errors: state.sectionErrorsDisplays,
    counts: state.sectionSelectedValuesCounts,
  }));

  /**
   * A section whose values differ from the defaults stays open even when nothing forces it. To
   * close it, the store therefore has to end the difference as well as the forcing.
   */
  protected readonly isExpanded = computed(() => {
    const { forced, differing } = this.sections();
    const id = this.sectionId();
    return this.alwaysExpanded() || !!forced[id] || !!differing[id];
  });
  /**
   * As a form control, the switch isn't locked by loading or by alwaysExpanded. Otherwise an
   * always open section has nothing to switch, and a loading rule must wait.
   */
  protected readonly isSwitchLocked = computed(
    () => !this.switchUsedAsFormControl() && (this.alwaysExpanded() || this.isLoading()),
  );
  /**
   * The empty list lets the host binding read a length for a section without errors.
   */
  protected readonly errorDisplays = computed(() => this.sections().errors[this.sectionId()] ?? []);
  protected readonly selectedCountDisplay = computed(() => {
    const count = this.sections().counts[this.sectionId()] ?? 0;
    // A count of 3 shows as "(3)"; zero or no entry shows nothing.
    return count > 0 ? `(${count})` : null;
  });
  /**
   * Both are needed: the parent has to ask for the warning, and the section has to be listed as
   * having such fields.
   */
  protected readonly isWarningVisible = computed(
    () => this.highlightedFieldWarningVisible() && SECTIONS_WITH_WARNING_FIELDS[this.sectionId()],
  );

  protected toggle(isOn: boolean): void {
    if (this.switchUsedAsFormControl()) this.switchToggled.emit(isOn);
    else this.setExpanded(isOn);
  }

  /**
   * Changes nothing in the component itself; isExpanded follows once the store's state has
   * changed.
   */
  setExpanded(isExpanded: boolean): void {
    this.rulesStore.handleSectionExpanded(this.sectionId(), isExpanded);
  }
}
