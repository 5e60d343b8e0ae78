import { Component, input, signal } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';
import { mediaSignal } from '@app/ui/media';
import type { UiText } from '@app/ui/ui-text';

/** Leads between the views of an account: by tabs, on phones by a drop-down. */
@Component({
  selector: 'view-tabs',
  imports: [SelectInputComponent, SimpleHorizontalTabsComponent],
  template: `
    @if (isPhone()) {
      <select-input
        width="100%"
        [aria-label]="label()"
        [options]="tabs()"
        [value]="chosen() ?? view() ?? selectedTab()"
        [disabled]="disabled()"
        (onChange)="choose($event)"
      />
    } @else {
      <simple-horizontal-tabs
        [tabs]="tabs()"
        [selectedTab]="selectedTab()"
        [disabled]="disabled()"
        (tabSelected)="choose($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ViewTabsComponent {
  readonly label = input.required<UiText>();
  readonly tabs = input.required<readonly Choice[]>();
  readonly selectedTab = input.required<ChoiceId | null | undefined>();
  /** Of a view without a tab the drop-down shows nothing, so that each tab can be chosen. */
  readonly view = input<ChoiceId | null>();
  readonly disabled = input(false, { transform: flag });
  readonly open = input.required<(view: string) => Promise<unknown>>();

  protected readonly isPhone = mediaSignal('(max-width: 767px)');
  /** While the user is asked whether to go there: the list shows it already, and has to come back. */
  protected readonly chosen = signal<ChoiceId | null>(null);

  protected async choose(view: ChoiceId | null): Promise<void> {
    if (!view) return;
    this.chosen.set(view);
    await this.open()(String(view));
    this.chosen.set(null);
  }
}
