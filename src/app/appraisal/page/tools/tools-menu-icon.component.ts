/*
 * Draws an icon above its label and puts a small spinner in place of both while processing is set.
 */
import { Component, input } from '@angular/core';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag } from '@app/ui/input-transforms';

@Component({
  selector: 'tools-menu-icon',
  imports: [BrontIconComponent, CircularSpinnerComponent],
  template: `
    @if (processing()) {
      <circular-spinner [diameter]="10" />
    } @else {
      <bront-icon [name]="icon()" [fontSizePx]="22" />
      <span>{{ label() }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 2px;
      place-items: center;
      color: var(--color-white);
      font-size: var(--text-small);
    }
  `,
})
export class ToolsMenuIconComponent {
  readonly icon = input.required<IconName>();
  /**
   * May be left out: the span is then drawn empty, and the 2 px grid gap below the icon remains.
   */
  readonly label = input<string | null>();
  readonly processing = input(false, { transform: flag });
}
