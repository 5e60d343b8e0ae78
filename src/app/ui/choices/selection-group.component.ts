/*
 * Joins projected chips into one group that handles their clicks centrally. The group provides its
 * own EmitterService, which the chips inject, so a click in one group does not reach another. Each
 * click arrives as the item itself; the group then updates the marks and emits the value with its
 * new state.
 */
import { Component, contentChildren, inject, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';
import { EmitterService } from './emitter.service';
import { SelectionGroupItemComponent } from './selection-group-item.component';

export interface SelectionChange {
  value: string | number | null;
  selected: boolean;
}

/** A group of chips. It reports each click; the screen keeps the marks of the other chips right. */
@Component({
  selector: 'selection-group',
  imports: [LabelPipe, TranslatePipe],
  template: `
    @if (title() || subtitle()) {
      <div class="titles">
        @if (title(); as title) {
          <div class="title">{{ title | label }}</div>
        }
        <div class="subtitle">{{ subtitle() | translate }}</div>
      </div>
    }
    <div class="selection-group-items"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
    }

    .titles {
      margin-bottom: 8px;
      font-size: 12px;
    }

    .title {
      font-family: var(--font-medium);
    }

    .subtitle {
      color: var(--color-gray);
      font-size: 11px;
    }

    .selection-group-items {
      display: flex;
      flex-wrap: wrap;
      gap: 4px;
    }

    /* Room for fingers: the chips' reach goes beyond their edges there. */
    @media (pointer: coarse) {
      .selection-group-items {
        row-gap: 8px;
      }
    }
  `,
  host: { role: 'group', '[class.read-only]': 'readOnly()', '[attr.title]': 'null' },
  providers: [EmitterService],
})
export class SelectionGroupComponent extends BaseComponent {
  readonly title = input<UiText>(null);
  readonly subtitle = input<UiText>(null);
  readonly allowUnselect = input(false, { transform: flag });
  readonly readOnly = input(false, { transform: flag });

  readonly change = output<SelectionChange>();

  readonly selectionGroupItems = contentChildren(SelectionGroupItemComponent);

  constructor() {
    super();
    const emitter = inject<EmitterService<SelectionGroupItemComponent>>(EmitterService);
    const clicks = emitter.subscribe((item) => this.handleItemClick(item));
    // Ends the subscription together with the component.
    this.destroyed$.subscribe(() => clicks.unsubscribe());
  }

  /**
   * Clears both marks of the chips without emitting change, so a caller that stores the selection
   * has to reset it separately.
   */
  unsetAll(): void {
    for (const item of this.selectionGroupItems()) {
      item.selected.set(false);
      item.active.set(false);
    }
  }

  private handleItemClick(clicked: SelectionGroupItemComponent): void {
    // Comes before any write, so a read-only group keeps the active mark where it was too.
    if (this.readOnly()) return;
    // Only active is exclusive. The selected marks of the other chips stay, which lets several be
    // selected at once.
    for (const item of this.selectionGroupItems()) item.active.set(item === clicked);
    // With allowUnselect a selected chip turns false and an unselected one true. Without it a
    // second click on a selected chip reports true again.
    const selected = this.allowUnselect() ? !clicked.selected() : true;
    // Set before the emit, so that a listener which adjusts the marks has the last word.
    clicked.selected.set(selected);
    this.change.emit({ value: clicked.value(), selected });
  }
}
