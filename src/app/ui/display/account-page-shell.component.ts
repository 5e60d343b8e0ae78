import { Component, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flagOr, or } from '../input-transforms';
import type { StyleRecord, UiText } from '../ui-text';
import { HeaderButtonType } from './header-button-type';
import { ListHeaderRowComponent } from './list-header-row.component';

/** Frame of the account-like pages: a header for each width, and a main area that scrolls. */
@Component({
  selector: 'account-page-shell',
  imports: [ListHeaderRowComponent, TranslationComponent],
  templateUrl: './account-page-shell.component.html',
  styleUrl: './account-page-shell.component.scss',
})
export class AccountPageShellComponent {
  readonly headerTitle = input<UiText>();
  /** Null lifts the limit, as only an input left out means the default. */
  readonly contentMaxWidth = input<string | null>('450px');
  readonly contentStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly mainPadded = input(true, { transform: flagOr(true) });
  readonly leftMobileButtonType = input(HeaderButtonType.MENU, {
    transform: or<HeaderButtonType>(HeaderButtonType.MENU),
  });
  readonly desktopTitleMargin = input<string | null>(null);

  readonly onBackClick = output();
  readonly onTitleDoubleClick = output();

  protected readonly BrontideColor = BrontideColor;
}
