/*
 * Reuses the class of PillButtonComponent and changes the defaults of two inputs. Angular passes
 * inputs and host bindings on to a subclass but not the template, styles or imports, so the
 * decorator names these again.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SimpleSpinnerComponent } from '../display/simple-spinner.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { or } from '../input-transforms';
import { UiText } from '../ui-text';
import { PillButtonFlavorKey } from './pill-button-flavors';
import { PillButtonComponent } from './pill-button.component';

/** A pill button that says "Cancel" and looks like it unless told otherwise. */
@Component({
  selector: 'cancel-pill-button',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslationComponent],
  templateUrl: './pill-button.component.html',
  styleUrl: './pill-button.component.scss',
})
export class CancelPillButtonComponent extends PillButtonComponent {
  /**
   * Angular does not run a transform on the initial value, so 'cancel' stands twice: once for an
   * unbound input, once for the transform.
   */
  override readonly label = input('cancel', { transform: or<UiText>('cancel') });
  override readonly flavorKey = input('cancel', {
    transform: or<PillButtonFlavorKey | null | undefined>('cancel'),
  });
}
