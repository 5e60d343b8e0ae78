import { Pipe, PipeTransform, inject } from '@angular/core';
import { TextInput, TranslationService } from './translation.service';

/** `label | label` has the colon that its language puts before a value, `label | label: value` both. */
@Pipe({ name: 'label', pure: false })
export class LabelPipe implements PipeTransform {
  private readonly translation = inject(TranslationService);

  transform(text: TextInput | number, value?: string | null): string {
    return this.translation.label(text, value);
  }
}
