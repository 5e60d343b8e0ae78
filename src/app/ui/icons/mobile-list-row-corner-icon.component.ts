import { Component, input } from '@angular/core';
import { BrontIconComponent } from './bront-icon.component';
import type { IconName } from './icon-names';

/** The mark of a list row: a square, or on phones a dog-ear in the row's corner. */
@Component({
  selector: 'mobile-list-row-corner-icon',
  imports: [BrontIconComponent],
  template: `
    <span class="mark" [style.--mark-color]="color()">
      @if (iconName(); as name) {
        <bront-icon class="glyph" color="#ffffff" [name]="name" />
      }
      @if (imgSrc()) {
        <img [src]="imgSrc()" alt="" />
      }
    </span>
  `,
  styleUrl: './mobile-list-row-corner-icon.component.scss',
})
export class MobileListRowCornerIconComponent {
  readonly iconName = input<IconName | '' | null>();
  readonly imgSrc = input<string | null>();
  readonly color = input<string | null>();
}
