/*
 * Shows a text given either as t or as key with params. The inputs flow into one computed record,
 * from which the text and the style are derived; an empty text renders no span.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Translatable, TranslatableParams } from '@app/core/common/translatable';
import { TextInput, TranslationService } from './translation.service';

type InlineStyle = Record<string, string | number | null | undefined>;

/** Shows one text of the current language. */
@Component({
  selector: 'translation',
  template: `@if (text(); as shown) {
    <span [style]="textStyle()">{{ shown }}</span>
  }`,
})
export class TranslationComponent {
  readonly t = input<TextInput | number | null>();
  readonly key = input<string | number | null>();
  readonly params = input<TranslatableParams | null>();
  readonly style = input<InlineStyle | null>();

  private readonly translation = inject(TranslationService);

  /** `t` holds over `key` and `params`. */
  private readonly record = computed(() => {
    const input = this.t();
    if (input && typeof input === 'object') return input;
    // 0 is a text to show, while an empty string falls through to key. A plain t also leaves
    // params out.
    const isGiven = input || input === 0;
    return new Translatable(
      String((isGiven ? input : this.key()) ?? ''),
      (!isGiven && this.params()) || {},
    );
  });

  protected readonly text = computed(() =>
    this.translation.translate(String(this.record().key ?? '').trim(), this.record().params),
  );
  /**
   * The style of the record is spread last and so wins over the style input.
   */
  protected readonly textStyle = computed(() => ({ ...this.style(), ...this.record().style }));
}
