/*
 * Offers one button that switches the open rule between ACTIVE and INACTIVE through the rules
 * store. Without a status, as when no rule is selected, nothing is drawn; while the rule loads,
 * the button is disabled.
 */
import { Component, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { RuleStatus } from '../model/codes';
import { RulesStore } from '../store/rules.store';

/** Archives the open rule, or brings it back. */
@Component({
  selector: 'rule-archive-button',
  imports: [PillButtonComponent, TranslationComponent],
  template: `
    @if (rule().status; as status) {
      @let isActive = status === RuleStatus.ACTIVE;
      @if (!isActive) {
        <translation t="rulesEngine.buttons.unarchive.description" />
      }
      <pill-button
        isBoxy
        minWidth="115px"
        height="34px"
        [label]="isActive ? 'rulesEngine.buttons.archive' : 'rulesEngine.buttons.unarchive.label'"
        [flavorKey]="isActive ? 'redBorderBlackText' : 'lightBlueBg'"
        [disabled]="rule().isLoading"
        (onClick)="handleClick()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: flex-end;
    }
  `,
})
export class RuleArchiveButtonComponent {
  private readonly rulesStore = inject(RulesStore);

  protected readonly RuleStatus = RuleStatus;
  protected readonly rule = this.rulesStore.selectSignal(({ selectedRule, isLoadingRule }) => ({
    status: selectedRule?.status,
    isLoading: isLoadingRule,
  }));

  /**
   * Asks for no confirmation itself and doesn't wait for the store's promise.
   */
  protected handleClick(): void {
    // The status is read at the click: ACTIVE leads to INACTIVE, and whatever else leads to
    // ACTIVE, which matches the label that the template shows.
    const isActive = this.rule().status === RuleStatus.ACTIVE;
    void this.rulesStore.setRuleArchivedStatus(isActive ? RuleStatus.INACTIVE : RuleStatus.ACTIVE);
  }
}
