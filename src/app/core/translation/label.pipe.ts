import { Pipe, PipeTransform, inject } from '@angular/core';
import { TextInput, TranslationService } from './translation.service';

/** A text with the colon that its language puts before a value. */
@Pipe({ name: 'label', pure: false })
export class LabelPipe implements PipeTransform {
  private readonly translation = inject(TranslationService);

  transform(text: TextInput | number): string {
    return this.translation.label(text);
  }
}
