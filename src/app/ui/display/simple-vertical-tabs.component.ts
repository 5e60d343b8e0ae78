import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TabListDirective } from './tab-list.directive';
import { TabsDirective } from './tabs.directive';

/** A list of sections to choose from. */
@Component({
  selector: 'simple-vertical-tabs',
  imports: [TabListDirective, TranslationComponent],
  template: `
    @if (tabs()?.length) {
      <div class="simple-vertical-tabs" tabList aria-orientation="vertical">
        @for (tab of tabs(); track tab.id) {
          <button
            type="button"
            role="tab"
            class="tab"
            [class.selected]="isSelected(tab.id)"
            [class.disabled]="disabled()"
            [attr.aria-selected]="isSelected(tab.id)"
            [attr.aria-disabled]="disabled() || null"
            [attr.tabindex]="tab === firstReached() ? 0 : -1"
            (click)="handleClick(tab.id)"
          >
            <translation [t]="tab.label" />
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .tab {
      display: block;
      width: 100%;
      padding: 12px;
      border-bottom: 1px solid var(--color-athens-gray);
      font-size: 12px;
      line-height: 16px;
      cursor: pointer;

      &:first-child {
        border-top: 1px solid var(--color-athens-gray);
      }

      &:focus-visible {
        outline-offset: -2px;
      }
    }

    .selected {
      background: var(--color-lily-white);
    }

    .disabled {
      color: var(--color-gray-chateau);
      cursor: not-allowed;
    }
  `,
})
export class SimpleVerticalTabsComponent extends TabsDirective {}
