/*
 * Makes dollarDisplay usable in templates; being pure, it reruns only when an argument changes.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { dollarDisplay } from '@app/core/utils/numbers';

@Pipe({ name: 'dollarDisplay' })
export class DollarDisplayPipe implements PipeTransform {
  readonly transform = dollarDisplay;
}
