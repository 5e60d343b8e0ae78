/*
 * Sets a label beside its field in two columns. Content marked rightContent goes to the right
 * column, and other content follows the label on the left. Two flags put classes on the host that
 * centre the label and give it a normal line height, one at every width and the other up to 767
 * pixels.
 */
import { Component, input } from '@angular/core';
import { BaseComponent } from '@app/shell/base/base-component';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** A label with its field. */
@Component({
  selector: 'rule-form-row',
  imports: [TranslationComponent],
  template: `
    <div class="left">
      <translation [t]="label()" />
      <ng-content />
    </div>
    <div class="right"><ng-content select="[rightContent]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      font-size: 12px;
    }

    /* As high as a field of one line. */
    .left {
      flex: 0 0 124px;
      line-height: 34px;
    }

    .right {
      flex: 1;
      min-width: 0;
    }

    :host(.normal-line-height) .left {
      align-self: center;
      line-height: normal;
    }

    @media (max-width: 767px) {
      .left {
        flex-basis: 141px;
      }

      :host(.normal-line-height-mobile) .left {
        align-self: center;
        line-height: normal;
      }
    }
  `,
  host: {
    '[class.normal-line-height]': 'normalLabelLineHeightAlways()',
    '[class.normal-line-height-mobile]': 'normalLabelLineHeightMobile()',
  },
})
export class RuleFormRowComponent extends BaseComponent {
  /**
   * The left column keeps its width without a label, so the field still lines up with those of
   * other rows.
   */
  readonly label = input<UiText>(null);
  readonly normalLabelLineHeightMobile = input(false, { transform: flag });
  /**
   * With this on, the mobile flag adds nothing, as both apply the same declarations.
   */
  readonly normalLabelLineHeightAlways = input(false, { transform: flag });
}
