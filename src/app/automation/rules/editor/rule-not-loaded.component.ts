/*
 * Tells the user that the rule could not be shown and offers to fetch it again by the id that the
 * store still holds.
 */
import { Component, inject } from '@angular/core';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { RulesStore } from '../store/rules.store';

/** Stands in the editors' place when there is no rule to edit. */
@Component({
  selector: 'rule-not-loaded',
  imports: [NoRecordsDisplayComponent],
  template: `
    <no-records-display
      text="rulesEngine.editor.notLoaded"
      image="assets/images/rules-vehicle.svg"
      buttonText="tryAgain"
      (buttonClicked)="fetchAgain()"
    />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-10) var(--space-4);
    }
  `,
})
export class RuleNotLoadedComponent {
  private readonly rulesStore = inject(RulesStore);

  protected fetchAgain(): void {
    // The id is read at the click, so it is the rule selected at that moment. Without one the
    // button does nothing.
    const { selectedRuleId } = this.rulesStore.getState();
    if (selectedRuleId) void this.rulesStore.fetchRule(selectedRuleId);
  }
}
