/*
 * Feeds a demo page of small display and icon components with fixed sample values. The separate
 * HTML template reads the fields directly, and the class has no methods. The isChecked signal is
 * the one piece of state meant to change; the lists and the report text stay as they are while the
 * page lives.
 */
import { Component, signal } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { CountdownTimerComponent } from '@app/ui/display/countdown-timer.component';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { HtmlIframeComponent } from '@app/ui/display/html-iframe.component';
import { InvitedIndicatorComponent } from '@app/ui/display/invited-indicator.component';
import { NoContentDisplayComponent } from '@app/ui/display/no-content-display.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { NotificationBadgeComponent } from '@app/ui/display/notification-badge.component';
import { SectionDividerComponent } from '@app/ui/display/section-divider.component';
import { TimerDisplayComponent } from '@app/ui/display/timer-display.component';
import { IsAcquiredIconComponent } from '@app/ui/icons/is-acquired-icon.component';
import { MobileListRowCornerIconComponent } from '@app/ui/icons/mobile-list-row-corner-icon.component';
import { PropertyBoxComponent } from '@app/ui/icons/property-box.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [
    CountdownTimerComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    FormattedPriceComponent,
    GridCheckboxComponent,
    HtmlIframeComponent,
    InvitedIndicatorComponent,
    IsAcquiredIconComponent,
    MobileListRowCornerIconComponent,
    NoContentDisplayComponent,
    NoRecordsDisplayComponent,
    NotificationBadgeComponent,
    PropertyBoxComponent,
    SectionDividerComponent,
    TimerDisplayComponent,
  ],
  templateUrl: './marks-page.component.html',
})
export default class MarksPageComponent {
  /**
   * The const assertion keeps the literal colour names, which an input limited to named colours
   * needs; a plain array would widen them to string.
   */
  protected readonly boxColors = ['gray', 'green', 'blue', 'red', 'yellow'] as const;
  /**
   * The last two entries hold two classes each, separated by a space, so treat an entry as a whole
   * class attribute and not as a single class name.
   */
  protected readonly timerClasses = [
    'active',
    'almost-expired',
    'expired',
    'removed',
    'sold',
    'sold-timer sold-timer-standard',
    'sold-timer sold-timer-hot-item',
  ];
  protected readonly timerSizes = ['small', 'medium', 'large'] as const;
  protected readonly isChecked = signal(true);
  /**
   * The closing script tag is joined from two pieces so that it never stands whole in the source,
   * where an HTML parser would end an enclosing script element at it. When the script runs, it
   * writes the origin of its own window into the report; an opaque origin reads "null".
   */
  protected readonly report =
    '<h1>Report</h1><script>document.body.append(window.origin)</' + 'script>';
}
