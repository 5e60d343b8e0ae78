/*
 * Draws the choices of TabsDirective as a row of buttons, and nothing while the list is empty or
 * unset. A click goes to the inherited handleClick, which may emit the id; the mark moves only
 * once the screen binds that id back as selectedTab. Just the tab in firstReached has tabindex 0,
 * and TabListDirective moves the focus on from there.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { StyleRecord } from '../ui-text';
import { TabListDirective } from './tab-list.directive';
import { TabsDirective } from './tabs.directive';

/** A row of text tabs; the selected one is underlined. */
@Component({
  selector: 'simple-horizontal-tabs',
  imports: [TabListDirective, TranslatePipe, TranslationComponent],
  template: `
    @if (tabs()?.length) {
      <div class="simple-horizontal-tabs">
        <div class="tabs" tabList>
          @for (tab of tabs(); track tab.id) {
            <button
              type="button"
              role="tab"
              class="tab"
              [class.disabled]="disabled()"
              [attr.aria-selected]="isSelected(tab.id)"
              [attr.aria-disabled]="disabled() || null"
              [attr.tabindex]="tab === firstReached() ? 0 : -1"
              (click)="handleClick(tab.id)"
            >
              <span
                class="text"
                [class.selected]="isSelected(tab.id)"
                [style]="textStyle()"
                [style.font-size]="fontSize() ?? undefined"
                [attr.data-text]="tab.label | translate"
                ><translation [t]="tab.label"
              /></span>
            </button>
          }
        </div>
      </div>
    }
  `,
  styleUrl: './simple-horizontal-tabs.component.scss',
})
export class SimpleHorizontalTabsComponent extends TabsDirective {
  /**
   * Takes precedence over a font size in textStyle. The template turns null into undefined,
   * because Angular removes the property on null but leaves it to textStyle on undefined.
   */
  readonly fontSize = input<string | null>();
  readonly textStyle = input<StyleRecord | null>();
}
