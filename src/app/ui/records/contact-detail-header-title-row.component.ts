/*
 * Takes in what the header shows and hands presses on through outputs without acting on them.
 * Whoever uses it carries out the edit, deletion or copy and answers by changing inputs such as
 * `isEditing` or `deleteLoading`. Its own part is small: it follows the width of the screen and
 * works out whether there are any buttons to make room for.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { CancelPillButtonComponent } from '@app/ui/buttons/cancel-pill-button.component';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { InvitedIndicatorComponent } from '@app/ui/display/invited-indicator.component';
import { AvatarComponent } from '@app/ui/icons/avatar.component';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { mediaSignal } from '@app/ui/media';
import type { UiText } from '@app/ui/ui-text';
import { AbTitleComponent } from './ab-title.component';

/** The head of a panel about one person or dealership, with what can be done to the record. */
@Component({
  selector: 'contact-detail-header-title-row',
  imports: [
    AbTitleComponent,
    AvatarComponent,
    CancelPillButtonComponent,
    ConfirmCancelButtonsComponent,
    InvitedIndicatorComponent,
    NgTemplateOutlet,
    TextButtonComponent,
    TranslationComponent,
  ],
  templateUrl: './contact-detail-header-title-row.component.html',
  styleUrl: './contact-detail-header-title-row.component.scss',
})
export class ContactDetailHeaderTitleRowComponent {
  readonly avatarName = input<string | null>();
  readonly avatarColorSeed = input<string | null>();
  readonly avatarImageUrl = input<string | null>();
  readonly titleText = input<UiText>();
  readonly descriptionText = input<UiText>();
  readonly showInvited = input(false, { transform: flag });
  readonly linkText = input<UiText>();
  readonly linkVisible = input(false, { transform: flag });
  readonly linkDisabled = input(false, { transform: flag });
  readonly linkLoading = input(false, { transform: flag });
  readonly hasEditButton = input(false, { transform: flag });
  readonly hasDeleteButton = input(false, { transform: flag });
  /** From the press until the question about it is answered. */
  readonly deleteLoading = input(false, { transform: flag });
  readonly hasCloneButton = input(false, { transform: flag });
  /**
   * The key stands here twice because Angular doesn't run an initial value through the transform:
   * the first serves when nothing is bound, the second goes to the transform for what a parent
   * binds.
   */
  readonly deleteText = input('common.delete', { transform: or<UiText>('common.delete') });
  readonly isEditing = input(false, { transform: flag });
  /**
   * The one flag here that starts as true, so a parent has to turn the section off expressly.
   */
  readonly showTextSection = input(true, { transform: flagOr(true) });
  readonly showCustomContent = input(false, { transform: flag });

  readonly editClicked = output();
  readonly deleteClicked = output();
  readonly cloneClicked = output();
  readonly linkClicked = output();

  /**
   * Includes 767 itself: a window 767px wide is compact, one of 768px isn't.
   */
  protected readonly useCompactDisplay = mediaSignal('(max-width: 767px)');
  /**
   * Editing outweighs the three flags: with `hasEditButton` set, this turns false as soon as
   * `isEditing` does turn true. The link isn't counted, so a header with nothing but a link has no
   * buttons.
   */
  protected readonly hasButtons = computed(
    () =>
      !this.isEditing() &&
      (this.hasEditButton() || this.hasDeleteButton() || this.hasCloneButton()),
  );
}
