import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';

/** Says that what is shown can't be changed. */
@Component({
  selector: 'read-only-tag',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <bront-icon name="lock" [fontSizePx]="8" />
    <translation t="readOnly" />
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: 4px;
      align-items: center;
      justify-content: center;
      margin-right: 5px;
      padding: 3px 8px;
      border-radius: 2px;
      background: #bc3e12;
      color: var(--color-white);
      font-size: 8px;
      line-height: 1;
      white-space: nowrap;
    }
  `,
})
export class ReadOnlyTagComponent {}
