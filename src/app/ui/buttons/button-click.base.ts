import { Directive, computed, inject, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslationService } from '@app/core/translation/translation.service';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';

/** Base of buttons with a label: a disabled one reports no click. */
@Directive()
export abstract class ButtonClickBase extends BaseComponent {
  readonly label = input<UiText>();
  readonly disabled = input(false, { transform: flag });
  /** What the button acts on, where several read alike: heard, not shown. */
  readonly subject = input<string | null>();

  readonly onClick = output();

  private readonly texts = inject(TranslationService);
  protected readonly spoken = computed(() => {
    const [label, subject] = [this.label(), this.subject()];
    return label && subject ? this.texts.label(label, subject) : null;
  });

  handleClick(): void {
    if (!this.disabled()) this.onClick.emit();
  }
}
