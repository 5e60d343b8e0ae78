import { Directive, computed, input, output } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';

export interface TabChoice {
  id: ChoiceId | null;
  label: UiText;
}

/** Base of the simple tab bars. They keep no selection: the screen binds the clicked id back. */
@Directive()
export abstract class TabsDirective {
  readonly tabs = input<readonly TabChoice[] | null>();
  readonly selectedTab = input<ChoiceId | null>();
  readonly onlyEmitOnChange = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  readonly tabSelected = output<ChoiceId>();

  /** The tab key reaches the selected tab; the arrow keys go on from there. */
  protected readonly firstReached = computed(() => {
    const tabs = this.tabs() ?? [];
    return tabs.find(({ id }) => this.isSelected(id)) ?? tabs[0];
  });

  handleClick(id: ChoiceId | null): void {
    if (id === null || this.disabled()) return;
    if (this.onlyEmitOnChange() && this.isSelected(id)) return;
    this.tabSelected.emit(id);
  }

  /** 1 and "1" are the same tab. */
  isSelected(id: ChoiceId | null): boolean {
    const selected = this.selectedTab();
    return selected != null && String(selected) === String(id);
  }
}
