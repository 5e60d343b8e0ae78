/*
 * Makes phoneDisplay usable in templates; being pure, it reruns only when an argument changes.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { phoneDisplay } from '@app/core/utils/texts';

@Pipe({ name: 'phoneDisplay' })
export class PhoneDisplayPipe implements PipeTransform {
  readonly transform = phoneDisplay;
}
