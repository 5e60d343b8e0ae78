/*
 * Lets templates show a number without its sign: -3 becomes 3.
 */
import { Pipe, PipeTransform } from '@angular/core';

@Pipe({ name: 'abs' })
export class AbsPipe implements PipeTransform {
  transform(value: number): number {
    return Math.abs(value);
  }
}
