/*
 * Shows the choice whether photos are required as a labelled switch. It keeps no value of its own:
 * the switch shows `value`, and a change is only passed up.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import { flag } from '@app/ui/input-transforms';

@Component({
  selector: 'driveway-require-photos-field',
  imports: [ToggleSwitchComponent, TranslatePipe],
  template: `
    <div>
      <div class="label">{{ 'driveway.inviteForm.photosRequired.label' | translate }}</div>
      <div>{{ 'driveway.inviteForm.photosRequired.description' | translate }}</div>
    </div>
    <toggle-switch
      aria-label="driveway.inviteForm.photosRequired.label"
      [value]="value()"
      [disabled]="disabled()"
      (onChange)="onChange.emit($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
      font-size: 11px;
    }

    .label {
      font: 12px / 18px var(--font-medium);
    }
  `,
})
export class DrivewayRequirePhotosFieldComponent {
  readonly value = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  /**
   * Carries the new choice. The parent must store it and hand it back through `value`, or this
   * component's input keeps the old one.
   */
  readonly onChange = output<boolean>();
}
