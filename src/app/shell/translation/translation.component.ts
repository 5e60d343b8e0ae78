/*
 * Works out a key, its parameters and a style from the inputs, then looks up the text. The t input
 * goes first; key, params and style count only when t is empty. Nothing is drawn for an empty
 * text.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Translatable, TranslatableParams } from '../common/translatable';
import { TextInput, TextRecord, TranslationService } from './translation.service';

/** Shows one text of the current language. */
@Component({
  selector: 'translation',
  template: `@if (text(); as shown) {
    <span [style]="record().style">{{ shown }}</span>
  }`,
})
export class TranslationComponent {
  readonly t = input<TextInput | number | null>();
  readonly key = input<string | number | null>();
  readonly params = input<TranslatableParams | null>();
  readonly style = input<Record<string, string> | null>();

  private readonly translation = inject(TranslationService);

  protected readonly record = computed<Partial<TextRecord>>(() => {
    const input = this.t();
    // Tested by type, as 0 is falsy and would otherwise fall through to the key input; here it
    // gives the key '0'.
    if (typeof input === 'number') return { key: String(input) };
    if (input) return Translatable.fromInput(input);
    return {
      key: String(this.key() ?? ''),
      params: this.params() ?? {},
      style: this.style() ?? {},
    };
  });

  protected readonly text = computed(() =>
    this.translation.translate(String(this.record().key ?? '').trim(), this.record().params),
  );
}
