/*
 * Holds the inputs and the small state behind a profile card. The profile and three display flags
 * come from the caller, and photoClicked tells it of a click without passing any value. Whether
 * the dealer details are open is known only here.
 */
import { Component, input, output, signal } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { ToggleIconComponent } from '../icons/toggle-icon.component';
import { UserThumbnailComponent } from '../icons/user-thumbnail.component';
import { flag } from '../input-transforms';
import type { SidebarProfile } from './sidebar-profile';

/** The card of a person whom an offer or a listing involves. */
@Component({
  selector: 'cta-sidebar-profile',
  imports: [
    BrontIconComponent,
    MatTooltip,
    ToggleIconComponent,
    TranslationComponent,
    UserThumbnailComponent,
  ],
  templateUrl: './cta-sidebar-profile.component.html',
  styleUrl: './cta-sidebar-profile.component.scss',
})
export class CtaSidebarProfileComponent {
  /**
   * May be null or undefined, and is undefined until the caller sets it.
   */
  readonly profile = input<SidebarProfile | null>();
  readonly showFlowIcon = input(false, { transform: flag });
  readonly hasPartialWidthBorder = input(false, { transform: flag });
  readonly borderHidden = input(false, { transform: flag });

  readonly photoClicked = output();

  /**
   * Starts closed and changes only through toggleDealerDetails. A new profile does not reset it,
   * so opened details stay open when the same card shows another person.
   */
  protected readonly dealerDetailsVisible = signal(false);

  protected toggleDealerDetails(): void {
    this.dealerDetailsVisible.update((isVisible) => !isVisible);
  }
}
