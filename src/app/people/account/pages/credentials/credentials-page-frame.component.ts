/*
 * Gives the credentials pages a common shell with a title, ways back and an optional heading
 * around the projected content. While loading, a loader replaces the whole shell, so there is no
 * back button then either. Angular creates projected content in the parent even when it is not
 * rendered, so isLoading hides that content but does not delay its creation.
 */
import { Location } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { flag } from '@app/ui/input-transforms';
import { BackLinkComponent } from '../back-link.component';

/** What the pages about one outside account have in common. */
@Component({
  selector: 'credentials-page-frame',
  imports: [AccountPageShellComponent, BackLinkComponent, LoaderComponent, TranslationComponent],
  template: `
    @if (isLoading()) {
      <loader />
    } @else {
      <account-page-shell
        headerTitle="myAccount"
        [leftMobileButtonType]="HeaderButtonType.BACK"
        (onBackClick)="location.back()"
      >
        <ng-container ngProjectAs="[mainContent]">
          <back-link (onClick)="location.back()" />
          @if (heading()) {
            <h2><translation [t]="heading()" /></h2>
          }
          <ng-content />
        </ng-container>
      </account-page-shell>
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    h2 {
      margin-bottom: 16px;
      font: 16px / 24px var(--font-medium);
    }
  `,
})
export class CredentialsPageFrameComponent {
  readonly isLoading = input(false, { transform: flag });
  /**
   * Null and an empty text both leave the heading out.
   */
  readonly heading = input<string | null>(null);

  /**
   * The header button and the link both step back in the browser's history, so they lead to the
   * previous entry and not to a fixed route.
   */
  protected readonly location = inject(Location);
  protected readonly HeaderButtonType = HeaderButtonType;
}
