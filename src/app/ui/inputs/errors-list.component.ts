/*
 * Lists errors under an optional heading and turns some of them into buttons. For each error the
 * template asks actionOf for a function, stored in a record under the error's text key, and a
 * click calls it. The flavor key selects the CSS class of the box. Projected content stands below
 * the list and disappears with it when there are no errors.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { or } from '../input-transforms';
import { UiText, textKey } from '../ui-text';
import { ErrorsListFlavorKey, ErrorsListFlavors } from './errors-list-flavors';

export type ErrorsListClickActions = Record<string, () => unknown>;

/** Errors of a form or an action; those that have an action are links to it. */
@Component({
  selector: 'errors-list',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    @if (errors()?.length) {
      <div [class]="['errors-list', flavor()?.cssClass]" [style]="flavor()?.style" role="alert">
        @if (label()) {
          <div class="heading">
            <bront-icon name="info" [fontSizePx]="20" [color]="BrontideColor.Red" />
            <translation [t]="label()" />
          </div>
        }
        <ul>
          @for (error of errors(); track $index) {
            @if (actionOf(error); as action) {
              <li class="clickable">
                <button type="button" (click)="action()"><translation [t]="error" /></button>
              </li>
            } @else {
              <li><translation [t]="error" /></li>
            }
          }
        </ul>
        <ng-content />
      </div>
    }
  `,
  styleUrl: './errors-list.component.scss',
})
export class ErrorsListComponent {
  readonly label = input<UiText>();
  readonly errors = input<readonly UiText[] | null>();
  readonly errorsListClickActions = input({}, { transform: or<ErrorsListClickActions>({}) });
  /**
   * Null gives the pink flavor, but an unknown key isn't replaced: getByKey then returns null and
   * the box has no flavor class.
   */
  readonly flavorKey = input('pinkBg', { transform: or<ErrorsListFlavorKey>('pinkBg') });

  /**
   * Templates reach only members of the class, so the imported constant is repeated here.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly flavor = computed(() => ErrorsListFlavors.getByKey(this.flavorKey()));

  /**
   * With { uploadPhotos: fn }, an error whose key is uploadPhotos yields fn, and one with the key
   * x yields undefined. A plain string never has an action, even if it equals a key.
   */
  protected actionOf(error: UiText): (() => unknown) | undefined {
    return typeof error === 'object'
      ? this.errorsListClickActions()[textKey(error) ?? '']
      : undefined;
  }
}
