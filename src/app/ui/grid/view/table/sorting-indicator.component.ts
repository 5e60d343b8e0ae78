/*
 * Maps a sorting direction to an arrow icon and draws nothing when there is no direction.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { SortingDirection } from '../../model/sorting';

/**
 * The const assertion keeps the names as literal types instead of plain strings.
 */
const icons = {
  [SortingDirection.Descending]: 'keyboard_arrow_up',
  [SortingDirection.Ascending]: 'keyboard_arrow_down',
} as const;

@Component({
  selector: 'sorting-indicator',
  imports: [BrontIconComponent],
  template: `
    @if (icon(); as name) {
      <bront-icon [name]="name" [fontSizePx]="12" [color]="BrontideColor.Black" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class SortingIndicatorComponent {
  readonly direction = input<SortingDirection | null>();

  /**
   * Templates reach only members of their class, so the import is repeated as a field.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly icon = computed(() => {
    const direction = this.direction();
    return direction ? icons[direction] : null;
  });
}
