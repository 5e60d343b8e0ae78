/*
 * Shows a translated heading and paragraph about dynamic tags in a small box, without inputs or
 * state.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/**
 * The host is made a block because custom elements are inline by default, and max-width has no
 * effect on those.
 */
@Component({
  selector: 'vdp-dynamic-tag-description',
  imports: [TranslatePipe],
  template: `
    <strong>{{ 'templateBuilder.vdp.editor.dynamicTags.title' | translate }}</strong>
    <p>{{ 'templateBuilder.vdp.editor.dynamicTags.description' | translate }}</p>
  `,
  styles: `
    :host {
      display: block;
      max-width: 308px;
      padding: var(--space-2) var(--space-3);
      border-radius: 4px;
      background: var(--color-lily-white);
      font-size: var(--text-small);
      line-height: 16px;
    }
  `,
})
export class VdpDynamicTagDescriptionComponent {}
