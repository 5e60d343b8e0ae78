/*
 * Turns the settings of a message into the class list and the icon name for its box. Both are
 * computed from the inputs and follow them when they change. Clicks go out through the outputs;
 * nothing in this class closes the box.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextInput } from '@app/core/translation/translation.service';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { NotificationType } from './notification-types';

/** The box of a toast; also stands in pages as an inline message. */
@Component({
  selector: 'notification',
  imports: [BrontIconComponent, TranslatePipe, TranslationComponent],
  templateUrl: './notification.component.html',
  styleUrl: './notification.component.scss',
})
export class NotificationComponent {
  readonly type = input<NotificationType>();
  readonly message = input<TextInput | null>();
  /**
   * Class names separated by whitespace, not CSS declarations: `classes` splits them just as it
   * does `className`.
   */
  readonly style = input<string | null>();
  readonly styles = input<Record<string, string> | null>();
  readonly className = input<string | null>();
  readonly preformatted = input<boolean | null>(false);
  readonly showIcon = input<boolean | null>(true);
  readonly isInline = input<boolean | null>(false);
  readonly linkText = input<string | null>();
  readonly linkColor = input<string | null>();
  readonly textAfterLink = input<string | null>();
  readonly showCloseButton = input<boolean | null>(false);
  readonly isMarkedForDelete = input(false);

  readonly onLinkClick = output<Event>();
  readonly onClose = output<void>();

  /**
   * Null, undefined and empty text add nothing: splitting '' gives [''], which the filter drops.
   * The type isn't in this list.
   */
  protected readonly classes = computed(() => [
    'notification-container',
    ...(this.style()?.split(/\s+/) ?? []).filter(Boolean),
    ...(this.className()?.split(/\s+/) ?? []).filter(Boolean),
    ...(this.isInline() ? ['inline'] : []),
    ...(this.isMarkedForDelete() ? ['marked-for-delete'] : []),
  ]);

  /**
   * Everything but a success gets 'error', a warning and a missing type included.
   */
  protected readonly icon = computed(() =>
    this.type() === NotificationType.SUCCESS ? 'check_circle_outline' : 'error',
  );
}
