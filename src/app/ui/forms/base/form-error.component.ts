/*
 * Draws one translated message with an optional info icon, or nothing when there is no message.
 * The message comes either ready in `t`, or as a key in `text` with its parameters. `message`
 * chooses between them, and the template tests and draws that one result.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { Translatable, TranslatableParams } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** One line under a field that says what is wrong with it. */
@Component({
  selector: 'form-error',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    @if (message(); as text) {
      <div class="form-error" [style.color]="textColor()">
        @if (showIcon()) {
          <bront-icon name="info" [fontSizePx]="14" [color]="iconColor()" />
        }
        <translation [t]="text" />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .form-error {
      display: flex;
      gap: 4px;
      font-size: var(--text-small);
      line-height: 14px;
    }

    bront-icon {
      flex: none;
    }
  `,
})
export class FormErrorComponent {
  readonly text = input<string | null>();
  readonly translationParams = input({}, { transform: or<TranslatableParams>({}) });
  /** Holds over `text` and its parameters. */
  readonly t = input<UiText>(null);
  readonly showIcon = input(true, { transform: flagOr(true) });
  readonly iconColor = input(BrontideColor.Red, { transform: or<string>(BrontideColor.Red) });
  readonly textColor = input(BrontideColor.PalveroRed, {
    transform: or<string>(BrontideColor.PalveroRed),
  });

  protected readonly message = computed(() => {
    const text = this.text();
    // A `Translatable` is built only when `t` is null or empty and `text` isn't. If both are
    // missing, the result is falsy, and the template leaves out the whole line, icon included.
    return this.t() || (text && new Translatable(text, this.translationParams()));
  });
}
