/*
 * Draws one row in two forms: an active one has a remove button and perhaps a drag handle, an
 * inactive one has an add button and perhaps an icon. The row changes no list itself; it emits and
 * leaves the change to whoever listens.
 */
import { CdkDragHandle } from '@angular/cdk/drag-drop';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag, flagOr } from '@app/ui/input-transforms';

/** One widget in the settings: chosen, or to be chosen. */
@Component({
  selector: 'widget-settings-item',
  imports: [BrontIconComponent, CdkDragHandle, TranslatePipe],
  template: `
    @if (isActive()) {
      @if (!hideDragHandle()) {
        <bront-icon cdkDragHandle class="handle" name="reorder" />
      }
      <span class="title">{{ title() }}</span>
      <button
        type="button"
        class="remove"
        [attr.aria-label]="'widgets.remove' | translate: { title: title() ?? '' }"
        (click)="remove.emit()"
      >
        <bront-icon name="remove_circle" />
      </button>
    } @else {
      @if (icon(); as name) {
        <bront-icon [name]="name" />
      }
      <span class="title">{{ title() }}</span>
      <button
        type="button"
        class="add"
        [attr.aria-label]="'widgets.add' | translate: { title: title() ?? '' }"
        (click)="add.emit()"
      >
        <bront-icon name="add_circle" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-height: 40px;
      padding: 0 var(--space-4);
      border-bottom: 1px solid var(--color-athens-gray);
      background: var(--color-white);
    }

    .title {
      flex: 1;
      min-width: 0;
    }

    .handle {
      padding: var(--space-2);
      margin-left: calc(-1 * var(--space-2));
      color: var(--color-gray);
      cursor: move;
    }

    button {
      display: flex;
      padding: var(--space-2);
      margin-right: calc(-1 * var(--space-2));
      cursor: pointer;
    }

    .remove {
      color: var(--color-red);
    }

    .add {
      color: var(--color-green);
    }
  `,
  host: { '[class.active]': 'isActive()', '[attr.title]': 'null' },
})
export class WidgetSettingsItemComponent {
  /**
   * May be missing; the button labels then get an empty title. The host clears the HTML attribute
   * of the same name, which would otherwise bring up a browser tooltip.
   */
  readonly title = input<string | null>();
  readonly isActive = input(false, { transform: flag });
  /**
   * Hidden by default, so a parent has to pass false to get the handle. An inactive row has none
   * either way.
   */
  readonly hideDragHandle = input(true, { transform: flagOr(true) });
  /**
   * Drawn only while the row is inactive.
   */
  readonly icon = input<IconName | null>();

  /**
   * Carries no value: the listener has to know which widget the row stands for.
   */
  readonly add = output();
  readonly remove = output();
}
