/*
 * Turns an identifier into capitalised words for display, and null or undefined into an empty
 * string.
 */
import { Pipe, PipeTransform } from '@angular/core';

/** "third_party" and "thirdParty" to "Third Party". */
@Pipe({ name: 'startCase' })
export class StartCasePipe implements PipeTransform {
  /**
   * The lookahead leaves the capital to the next word, so thirdParty becomes "third Party" before
   * the split.
   */
  transform(text: unknown): string {
    return String(text ?? '')
      .replace(/(\p{Ll})(?=\p{Lu})/gu, '$1 ')
      .split(/[\s_-]+/)
      .filter(Boolean)
      .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
      .join(' ');
  }
}
