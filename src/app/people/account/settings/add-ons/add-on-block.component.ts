/*
 * Draws one card from its config: logo and texts on one side, the controls and the status line on
 * the other. The component keeps no state of its own. Data comes in through the inputs, and a
 * click goes straight out through one of the outputs, so whoever places the card decides what
 * setting up or switching means.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import type { UiText } from '@app/ui/ui-text';
import type { AddOnBlockConfig } from './add-on-catalogue';

/** The card of one outside service. */
@Component({
  selector: 'add-on-block',
  imports: [PillButtonComponent, ToggleSwitchComponent, TranslationComponent],
  template: `
    @let block = config();
    <div class="content">
      @if (block.photo) {
        <div [class]="'photo ' + block.id">
          <img [alt]="block.photoText ?? ''" [src]="block.photo" />
        </div>
      }
      @if (block.title) {
        <translation class="title" [t]="block.title" />
      }
      <translation class="description" [t]="block.description" />
    </div>
    <div class="action">
      @if (block.hasOnOffSwitch) {
        <toggle-switch
          [aria-label]="block.title || block.photoText"
          [value]="!!value()"
          (onChange)="buttonToggled.emit($event)"
        />
      }
      @if (block.hasCustomSetup) {
        <pill-button
          isBoxy
          minWidth="120px"
          [label]="buttonText() || 'common.setup'"
          [subject]="block.photoText"
          [flavorKey]="statusText() ? 'lightBlueBorderBlackText' : 'lightBlueBg'"
          (onClick)="customSetupButtonClicked.emit()"
        />
      }
      @if (statusText()) {
        <translation class="status" [t]="statusText()" />
      }
    </div>
  `,
  styleUrl: './add-on-block.component.scss',
})
export class AddOnBlockComponent {
  readonly config = input.required<AddOnBlockConfig>();
  /**
   * Null, missing and empty all fall back to the label 'common.setup'.
   */
  readonly buttonText = input<string | null>();
  /** Set exactly for connected services. */
  readonly statusText = input<UiText>();
  /**
   * Reduced to on or off with a double negation, so 1 and true show as on, while 0, null and a
   * missing value show as off.
   */
  readonly value = input<unknown>();

  /**
   * Carries the switch's new position; nothing is stored here.
   */
  readonly buttonToggled = output<boolean>();
  readonly customSetupButtonClicked = output();
}
