/*
 * Draws a circle button with an add icon while collapsed and a remove icon while expanded. It
 * keeps no state: a click only asks the parent, and the picture changes once the parent passes a
 * new `isExpanded`.
 */
import { Component, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { flag } from '@app/ui/input-transforms';
import { CircleButtonComponent } from './circle-button.component';

/** Opens and closes more choices. */
@Component({
  selector: 'circle-add-remove-button',
  imports: [CircleButtonComponent],
  template: `
    <circle-button
      backgroundColor="transparent"
      [label]="isExpanded() ? 'common.showLess' : 'common.showMore'"
      [iconName]="isExpanded() ? 'remove' : 'add'"
      [iconColor]="BrontideColor.Blue"
      [style]="{ border: '1px solid ' + BrontideColor.Blue }"
      (onClick)="onExpandToggle.emit(!isExpanded())"
    />
  `,
  styles: `
    :host {
      display: inline-block;
    }
  `,
})
export class CircleAddRemoveButtonComponent {
  readonly isExpanded = input(false, { transform: flag });

  /**
   * The state asked for, so a click while collapsed emits true.
   */
  readonly onExpandToggle = output<boolean>();

  protected readonly BrontideColor = BrontideColor;
}
