/*
 * Draws one template of a list as a checkbox beside a button with its title and the first two
 * lines of its text. The row keeps no state: what is checked or selected comes from the parent,
 * and a tick goes back to it as an event. The button has no handler of its own, so its click
 * bubbles out for the parent to deal with.
 */
import { Component, input, output } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag } from '@app/ui/input-transforms';
import type { VdpTemplate } from './vdp-template';

/**
 * Stopping the click on the checkbox keeps a tick from also reaching a click listener on the row.
 */
@Component({
  selector: 'vdp-template-browser-row',
  imports: [GridCheckboxComponent],
  template: `
    <div class="row" [class.selected]="isSelected()">
      <grid-checkbox
        [isChecked]="isChecked()"
        [disabled]="checkboxDisabled()"
        [aria-label]="vdpTemplate().title"
        (onChange)="isCheckedChanged.emit($event)"
        (click)="$event.stopPropagation()"
      />
      <button type="button" class="body" [attr.aria-current]="isSelected() || null">
        <span class="title">{{ vdpTemplate().title }}</span>
        <span class="text">{{ vdpTemplate().template }}</span>
      </button>
    </div>
  `,
  styles: `
    .row {
      height: auto;
      padding: var(--space-2) var(--space-5);
    }

    .body {
      display: grid;
      gap: 4px;
      text-align: left;
    }

    .title {
      overflow-wrap: anywhere;
      font-family: var(--font-medium);
    }

    .text {
      display: -webkit-box;
      overflow: hidden;
      color: var(--color-dark-grey);
      font-size: var(--text-small);
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      overflow-wrap: anywhere;
    }
  `,
  styleUrl: '../../ui/records/list-row.scss',
})
export class VdpTemplateBrowserRowComponent {
  readonly vdpTemplate = input.required<VdpTemplate>();
  readonly isChecked = input(false, { transform: flag });
  readonly isSelected = input(false, { transform: flag });
  readonly checkboxDisabled = input(false, { transform: flag });

  /**
   * Reports the wish only; the row shows as checked for good once the parent passes the new state
   * back in.
   */
  readonly isCheckedChanged = output<boolean>();
}
