/*
 * Draws a colour sample with its name below and compares it with the chosen colour to decide on
 * the ring. The sample is written once as a template and placed either inside the ring or bare, so
 * both forms look alike. Without a colour it draws an empty sample and no name.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';

export interface ColorChoice {
  id: number | string;
  color: string;
  /**
   * Used as the background of the sample; without it no background colour is set.
   */
  hexcode?: string | null;
  adj?: number | null;
}

const UNKNOWN_COLOR_ID = 1;

/** One colour of a colour choice, ringed when it is the chosen one. */
@Component({
  selector: 'color-picker-swatch',
  imports: [NgTemplateOutlet],
  template: `
    @if (isSelected()) {
      <div class="selected-color-container">
        <div class="selected-color">
          <ng-container [ngTemplateOutlet]="sample" />
        </div>
      </div>
    } @else {
      <ng-container [ngTemplateOutlet]="sample" />
    }
    <div class="name">{{ color()?.color }}</div>

    <ng-template #sample>
      <div class="color" [style.background-color]="color()?.hexcode">
        @if (isUnknown()) {
          <span class="question">?</span>
        }
      </div>
    </ng-template>
  `,
  styleUrl: './color-picker-swatch.component.scss',
})
export class ColorPickerSwatchComponent {
  readonly color = input<ColorChoice | null>();
  readonly selected = input<ColorChoice | null>();

  protected readonly isUnknown = computed(() => this.color()?.id === UNKNOWN_COLOR_ID);
  protected readonly isSelected = computed(() => {
    const id = this.color()?.id;
    // Two missing colours both have the id undefined and would count as equal; the first check
    // keeps the ring off then. Colours match by id, so separate objects with the same id are the
    // same choice.
    return id !== undefined && id === this.selected()?.id;
  });
}
