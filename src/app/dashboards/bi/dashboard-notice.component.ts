/*
 * Shows a heading, an optional line of text and one button, and passes the button's click on to
 * the parent through `onClick`. It decides nothing itself: what the click leads to and how long
 * the button shows that it is loading are up to the parent. The heading and the text go through
 * the translate pipe here, while the button's label is handed to the pill button as it comes.
 */
import { Component, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag } from '@app/ui/input-transforms';

/** Stands where there is no dashboard or no widget, with what the user can do about it. */
@Component({
  selector: 'dashboard-notice',
  imports: [PillButtonComponent, TranslatePipe],
  template: `
    <h2>{{ heading() | translate }}</h2>
    @if (text()) {
      <p>{{ text() | translate }}</p>
    }
    <pill-button
      flavorKey="lightBlueBg"
      [label]="button()"
      [isLoading]="isLoading()"
      [iconLeftName]="icon()"
      [iconFontSizePx]="16"
      [iconColor]="white"
      [iconContainerStyle]="{ width: 'auto', margin: '0 -4px 0 14px', border: 0 }"
      (onClick)="onClick.emit()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--space-3);
      padding: 15vh var(--space-4);
      text-align: center;
    }

    h2 {
      font: 16px / 24px var(--font-medium);
    }

    p {
      color: var(--color-dark-grey);
      font-size: var(--text-normal);
    }
  `,
})
export class DashboardNoticeComponent {
  readonly heading = input.required<string>();
  /**
   * Left empty, the paragraph isn't drawn at all, so no gap appears between heading and button.
   */
  readonly text = input('');
  readonly button = input.required<string>();
  readonly icon = input<IconName>('add');
  readonly isLoading = input(false, { transform: flag });

  readonly onClick = output();

  /**
   * A template reaches only members of its class, not imported constants.
   */
  protected readonly white = BrontideColor.White;
}
