import { Directive, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';

/** Base of buttons with a label: a disabled one reports no click. */
@Directive()
export abstract class ButtonClickBase extends BaseComponent {
  readonly label = input<UiText>();
  readonly disabled = input(false, { transform: flag });

  readonly onClick = output();

  handleClick(): void {
    if (!this.disabled()) this.onClick.emit();
  }
}
