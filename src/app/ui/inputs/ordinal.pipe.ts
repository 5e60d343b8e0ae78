/*
 * Puts the English ordinal suffix behind a number from 1 up; smaller numbers stay bare and a
 * missing one gives an empty text.
 */
import { Pipe, PipeTransform } from '@angular/core';

/** "1st", "2nd", "11th" */
@Pipe({ name: 'ordinal' })
export class OrdinalPipe implements PipeTransform {
  transform(value: number | null | undefined): string {
    if (value == null) return '';
    return value < 1 ? String(value) : `${value}${suffixOf(value)}`;
  }
}

function suffixOf(value: number): string {
  // For 112, 112 % 100 is 12 and its tens digit 1, hence "112th", not "112nd".
  const isTeen = Math.floor((value % 100) / 10) === 1;
  const suffixes = ['th', 'st', 'nd', 'rd'];
  return (!isTeen && suffixes[value % 10]) || 'th';
}
