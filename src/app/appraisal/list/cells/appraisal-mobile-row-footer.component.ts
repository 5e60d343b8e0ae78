/*
 * Lays out the bottom strip of a phone row: type, history icons, a muted text, source logo and
 * age, from left to right. The component computes nothing itself; it hands the record to three
 * child cells and the history states to the icons. The logo takes up the free width and thereby
 * pushes the age to the right edge.
 */
import { Component, input } from '@angular/core';
import { flagOr } from '@app/ui/input-transforms';
import { VhrIconsComponent } from '@app/vehicle/history/vhr-icons.component';
import type { LooseFlag } from '@app/vehicle/record/model/appraisal';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { AppraisalCompactDetailsComponent } from './appraisal-compact-details.component';
import { AppraisalTypeComponent } from './appraisal-type.component';
import { SourceLogoComponent } from './source-logo.component';

@Component({
  selector: 'appraisal-mobile-row-footer',
  imports: [
    AppraisalCompactDetailsComponent,
    AppraisalTypeComponent,
    SourceLogoComponent,
    VhrIconsComponent,
  ],
  template: `
    <appraisal-type [record]="record()" />
    @if (showVhrIcons()) {
      <vhr-icons
        marginRight="5px"
        [carfaxIcon]="carfaxIcon()"
        [autocheckStatus]="autocheckStatus()"
        [badVhr]="hasBadVhr()"
        [kestrinStatus]="kestrinStatus()"
      />
    }
    @if (mutedText()) {
      <span class="muted">{{ mutedText() }}</span>
    }
    <source-logo maxHeight="21px" alignRight [record]="record()" />
    <appraisal-compact-details [record]="record()" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      min-height: 24px;
      font-size: 11px;
    }

    .muted {
      overflow: hidden;
      color: var(--color-dark-grey);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    source-logo {
      flex: 1;
    }
  `,
})
export class AppraisalMobileRowFooterComponent {
  readonly record = input<AppraisalRow | null>();
  /**
   * This and the next three inputs go unchanged to the history icons, and have no effect while
   * showVhrIcons is off.
   */
  readonly carfaxIcon = input<string | null>();
  readonly autocheckStatus = input<number | string | null>();
  readonly hasBadVhr = input<LooseFlag>();
  readonly kestrinStatus = input<number | null>();
  /**
   * An empty text leaves out the whole span, so that no stray gap appears between its neighbours.
   */
  readonly mutedText = input<string | null>();
  /**
   * Starts as true: a host that binds nothing gets the icons and has to switch them off
   * explicitly.
   */
  readonly showVhrIcons = input(true, { transform: flagOr(true) });
}
