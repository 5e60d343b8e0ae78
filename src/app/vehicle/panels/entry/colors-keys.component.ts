/*
 * Places the colour and key panels side by side, each shown if its user setting is on, and hands
 * its read-only flag to both.
 */
import { Component, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { flag } from '@app/ui/input-transforms';
import { ColorsPanelComponent } from './colors-panel.component';
import { KeysPanelComponent } from './keys-panel.component';

@Component({
  selector: 'colors-keys',
  imports: [ColorsPanelComponent, KeysPanelComponent],
  template: `
    @if (settings?.enable_color) {
      <colors-panel [readOnly]="readOnly()" />
    }
    @if (settings?.enable_keys) {
      <keys-panel [readOnly]="readOnly()" />
    }
  `,
  styleUrl: './panel-row.scss',
})
export class ColorsKeysComponent {
  readonly readOnly = input(false, { transform: flag });

  /**
   * Read once at creation, not as a signal; missing settings hide both panels.
   */
  protected readonly settings = inject(VexaService).getUserSettings();
}
