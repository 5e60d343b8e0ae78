/*
 * Lays out one settings row from its inputs and three named content slots: beside the title, below
 * the description and on the right. The title and the description are drawn only where their
 * inputs are truthy. The row keeps no state and emits nothing, so whatever is put into the right
 * slot handles its own events.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';

/** A row of a settings page: title and description on the left, the control on the right. */
@Component({
  selector: 'admin-setting-row-container',
  imports: [TranslationComponent],
  template: `
    <div
      class="row"
      [class.accented]="isAccented()"
      [class.display-block-mobile]="displayBlockMobile()"
      [attr.data-qa]="controlId() ? 'product-settings-' + controlId() + '-row' : null"
    >
      <div class="left">
        <div class="title-line">
          @if (label()) {
            <translation class="title" [class.red]="isRed()" [t]="label()" />
          }
          <ng-content select="[besideTitleContent]" />
        </div>
        @if (description()) {
          <translation class="description" [t]="description()" />
        }
        <ng-content select="[leftContent]" />
      </div>
      <div class="right"><ng-content select="[rightContent]" /></div>
    </div>
  `,
  styleUrl: './admin-setting-row-container.component.scss',
})
export class AdminSettingRowContainerComponent {
  /**
   * Becomes part of the row's data-qa: 'price' gives 'product-settings-price-row'. The template
   * tests for a truthy id, so null, an empty string and the number 0 leave the attribute out.
   */
  readonly controlId = input<string | number | null>();
  readonly label = input<UiText>();
  readonly description = input<UiText>();
  readonly isAccented = input(false, { transform: flag });
  readonly isRed = input(false, { transform: flag });
  readonly displayBlockMobile = input(false, { transform: flag });
}
