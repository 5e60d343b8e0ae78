/*
 * Draws a row of tab buttons from a list of choices and emits the id of the one clicked. It keeps
 * no selection of its own: the marked tab changes only when the parent passes a new selected
 * value.
 */
import { Component, input, output } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TabListDirective } from '@app/ui/display/tab-list.directive';

/** The sides of an offer, one of which is shown. */
@Component({
  selector: 'ma-tabs',
  imports: [TabListDirective, TranslatePipe],
  template: `
    <div tabList>
      @for (tab of tabs(); track tab.id) {
        <button
          type="button"
          role="tab"
          [attr.aria-selected]="tab.id === selected()"
          (click)="tabSelect.emit(tab.id)"
        >
          {{ tab.label | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: '../details/tab.scss',
  styles: `
    :host {
      display: block;
      border-bottom: 1px solid var(--color-iron);
    }

    div {
      display: flex;
    }
  `,
})
export class MaTabsComponent<Id extends number> {
  /**
   * Ids identify the buttons between renders, so they have to be unique. Labels are translation
   * keys.
   */
  readonly tabs = input.required<readonly Choice<Id, string>[]>();
  /**
   * With null or nothing passed, no tab is marked as selected.
   */
  readonly selected = input<Id | null>();

  readonly tabSelect = output<Id>();
}
