/*
 * Draws one tag from the display settings in its _ext, and nothing while the tag is null or
 * undefined. An image source wins over an icon name; the image serves as a mask, so the colour
 * seen is the background colour behind it. With neither, the icon's place stays empty. The
 * built-in purchased name goes through the translate pipe, while other names are printed as they
 * are.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BuiltInTagName, type Tag } from './tag';

/** One tag as a small chip. */
@Component({
  selector: 'tag-display',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    @if (tag(); as shown) {
      <span class="tag" [style.background-color]="look()?.backgroundColor">
        <span class="icon">
          @if (look()?.iconImgSrc; as source) {
            <span
              class="image"
              [style.mask-image]="'url(' + source + ')'"
              [style.background-color]="look()?.iconColor"
            ></span>
          } @else if (look()?.iconName; as name) {
            <bront-icon
              [name]="name"
              [fontSizePx]="6"
              [color]="look()?.iconColor"
              [backgroundColor]="look()?.iconBgColor"
              [borderRadius]="look()?.iconBorderRadius"
            />
          }
        </span>
        <span [style.color]="look()?.textColor">{{
          shown.name === purchased ? (purchased | translate) : shown.name
        }}</span>
      </span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }

    .tag {
      display: inline-flex;
      align-items: center;
      gap: 3px;
      height: 15px;
      padding: 0 4px;
      border: 1px solid var(--color-iron);
      border-radius: 2px;
      font-size: 8px;
      line-height: 1;
      white-space: nowrap;
    }

    .icon {
      display: grid;
      flex: none;
      place-content: center;
      width: 6px;
    }

    /* Our drawings have no colour of their own. */
    .image {
      width: 9px;
      height: 9px;
      mask: center / contain no-repeat;
    }
  `,
})
export class TagDisplayComponent {
  readonly tag = input<Tag | null>();

  /** Dealerships name their other tags themselves. */
  protected readonly purchased = BuiltInTagName.PURCHASED;
  /**
   * Undefined without a tag, hence the optional reads in the template. A null colour sets no
   * inline style, so the stylesheet or the inherited colour applies.
   */
  protected readonly look = computed(() => this.tag()?._ext);
}
