/*
 * Draws one row of a sidebar panel as a button, with translated text first and then a settings
 * icon, a spinner or a value. The row doesn't navigate by itself; a click anywhere on it bubbles
 * to the host, where SidebarService is asked to close the panel unless the layout is the desktop
 * one.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { SidebarService } from '../sidebar.service';

@Component({
  selector: 'sidebar-secondary-nav-row',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  template: `
    <button type="button" [attr.aria-current]="selected() ? 'page' : null">
      <span class="text">{{ text() | translate }}<ng-content select="[columnOneContent]" /></span>
      @if (showSettingsIcon()) {
        <bront-icon name="settings" [fontSizePx]="16" />
      } @else if (valueLoading()) {
        <simple-spinner [diameter]="12" />
      } @else {
        <span class="value">{{ value() }}</span>
      }
    </button>
  `,
  styleUrl: './sidebar-secondary-nav-row.component.scss',
  host: {
    '[class.selected]': 'selected()',
    '(click)': 'sidebarService.closeSecondaryNavIfNotDesktop()',
  },
})
export class SidebarSecondaryNavRowComponent {
  readonly text = input<string | null>(null);
  /**
   * booleanAttribute lets the bare attribute showSettingsIcon count as true. The icon wins over
   * the spinner, and the spinner over the value.
   */
  readonly showSettingsIcon = input(false, { transform: booleanAttribute });
  readonly value = input<string | null>(null);
  readonly valueLoading = input(false);
  /**
   * Sets aria-current besides the class, so the row is also announced as the current page.
   */
  readonly selected = input(false);

  protected readonly sidebarService = inject(SidebarService);
}
