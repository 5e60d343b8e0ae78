/*
 * Renders one translated text as a small paragraph.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { UiText } from '@app/ui/ui-text';

/** A paragraph that explains a section. */
@Component({
  selector: 'ab-description',
  imports: [TranslationComponent],
  template: `<p [style.margin]="margin()"><translation [t]="t() ?? text()" /></p>`,
  styles: `
    p {
      margin: 0 0 10px;
      font-size: 11px;
      line-height: 18px;
    }
  `,
})
export class AbDescriptionComponent {
  /**
   * Used only while `t` is null or undefined; an empty `t` still wins.
   */
  readonly text = input<UiText>(null);
  readonly t = input<UiText>(null);
  /**
   * Null sets no inline style, so the stylesheet's 10px below applies.
   */
  readonly margin = input<string | null>(null);
}
