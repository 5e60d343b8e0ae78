/*
 * Turns a key, number or record into text for templates. The pipe is impure, so transform() runs
 * at every change detection, but the lookup sits in a computed signal that is kept between runs.
 */
import { Pipe, PipeTransform, Signal, computed, inject } from '@angular/core';
import { TranslatableParams } from '@app/core/common/translatable';
import { TextInput, TranslationService } from './translation.service';

/** `key | translate: params`: looks up again only for another key or language. */
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe implements PipeTransform {
  private readonly translation = inject(TranslationService);
  private input?: TextInput | number | null;
  private params?: TranslatableParams | null;
  private text?: Signal<string>;

  transform(input: TextInput | number | null | undefined, params?: TranslatableParams | null) {
    // Params are compared by reference: changing a field inside the same object doesn't make a new
    // signal.
    if (!this.text || input !== this.input || params !== this.params) {
      this.input = input;
      this.params = params;
      this.text = computed(() => this.look(input, params));
    }
    return this.text();
  }

  private look(input: TextInput | number | null | undefined, params?: TranslatableParams | null) {
    if (typeof input === 'number') return String(input);
    if (typeof input === 'string') return this.translation.translate(input, params);
    return this.translation.translateInput(input) ?? '';
  }
}
