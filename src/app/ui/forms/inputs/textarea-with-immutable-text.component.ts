/*
 * Draws an editable text area above a framed block that the user can read but not change. What is
 * typed goes straight out through the outputs and is kept nowhere here, so a parent that wants
 * value to match the field has to bind the new text back. The framed block shows projected content
 * first, then readOnlyTextTranslation, then readOnlyText. Its banner is drawn even when all of
 * these are empty.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { UiText } from '@app/ui/ui-text';
import { TextAreaComponent } from './text-area.component';

/** A message whose first part the user writes and whose second part the application adds. */
@Component({
  selector: 'textarea-with-immutable-text',
  imports: [TextAreaComponent, TranslationComponent],
  template: `
    @if (label()) {
      <translation class="label" [t]="label()" />
    }
    <text-area
      [aria-label]="label()"
      [placeholder]="placeholder()"
      [value]="value()"
      [inputStyle]="{ height: textAreaHeight() }"
      (onChange)="onChange.emit($event)"
      (onKeyup)="onKeyup.emit($event)"
    />
    <div class="fixed">
      <translation class="banner" t="increaseOfferCantEdit" />
      <div class="message" [style.padding]="messagePadding()">
        <ng-content />
        @if (readOnlyTextTranslation()) {
          <translation [t]="readOnlyTextTranslation()" />
        }
        @if (readOnlyText()) {
          <translation [t]="readOnlyText()" />
        }
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .label {
      display: block;
      margin-bottom: 4px;
    }

    .fixed {
      overflow: hidden;
      margin-top: 8px;
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-alabaster);
    }

    .banner {
      display: block;
      padding: 4px 8px;
      background: var(--color-athens-gray);
      color: var(--color-dark-grey);
      font-size: var(--text-small);
    }

    .message {
      padding: 8px;
      white-space: pre-line;
    }
  `,
})
export class TextareaWithImmutableTextComponent {
  readonly label = input<UiText>();
  readonly placeholder = input<UiText>();
  readonly value = input<string | null>();
  readonly readOnlyTextTranslation = input<UiText>();
  readonly readOnlyText = input<UiText>();
  /**
   * Null sets no inline padding, so the 8px from the styles apply; a string given here overrides
   * them.
   */
  readonly messagePadding = input<string | null>(null);
  /**
   * Handed to the text area as its height style.
   */
  readonly textAreaHeight = input<string | null>(null);

  readonly onChange = output<string>();
  readonly onKeyup = output<string>();
}
