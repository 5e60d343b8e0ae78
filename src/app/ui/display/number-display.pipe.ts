/*
 * Makes numberDisplay usable in templates; being pure, it reruns only when an argument changes.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { numberDisplay } from '@app/core/utils/numbers';

@Pipe({ name: 'numberDisplay' })
export class NumberDisplayPipe implements PipeTransform {
  readonly transform = numberDisplay;
}
