/*
 * Turns a status string into a small coloured icon with a translated label, and draws nothing for
 * a status that has no entry in the table.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';

/**
 * A new status needs an entry here and a translation: the template builds the label from the key,
 * so 'error' is spoken as 'optionStatus.error'.
 */
const icons: Partial<Record<string, { name: IconName; color: BrontideColor }>> = {
  error: { name: 'error', color: BrontideColor.Red },
  success: { name: 'check_circle', color: BrontideColor.Green },
  syncing: { name: 'cached', color: BrontideColor.Green },
};

/** Whether the action of an option failed, succeeded or is under way. */
@Component({
  selector: 'option-status-icon',
  imports: [BrontIconComponent],
  template: `
    @if (icon(); as shown) {
      <bront-icon
        [name]="shown.name"
        [label]="'optionStatus.' + status()"
        [fontSizePx]="16"
        [color]="shown.color"
      />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class OptionStatusIconComponent {
  readonly status = input<string | null>();

  protected readonly icon = computed(() => icons[this.status() ?? '']);
}
