import { Component, input, output } from '@angular/core';
import { BrontideColor } from '@app/shell/common/colors';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { ListHeaderRowComponent } from '@app/ui/display/list-header-row.component';
import { flagOr, or } from '@app/ui/input-transforms';
import type { StyleRecord, UiText } from '@app/ui/ui-text';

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
