/*
 * Makes `dateInForm` available to templates, with no logic added.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { dateInForm } from '@app/core/utils/dates';

@Pipe({ name: 'dateInForm' })
export class DateInFormPipe implements PipeTransform {
  readonly transform = dateInForm;
}
