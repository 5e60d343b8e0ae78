import { Pipe, PipeTransform, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';

/** A word for true and false, none for anything else. Impure, so that it follows the language. */
@Pipe({ name: 'yesNo', pure: false })
export class YesNoPipe implements PipeTransform {
  private readonly translation = inject(TranslationService);

  transform(value: unknown): string {
    if (typeof value !== 'boolean') return '';
    return this.translation.translate(value ? 'yes' : 'no');
  }
}
