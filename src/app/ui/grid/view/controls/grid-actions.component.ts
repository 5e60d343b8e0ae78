/*
 * Shows a bar of actions while at least one record is selected and passes what the user picks to
 * the grid's store. The number of selected records comes in as an input and isn't read from the
 * store, so the parent has to keep the two in step. That number drives both the bar and the host's
 * class, which gives the host its height. An action reaches the store with the grid's id, while
 * the close button only clears the selection.
 */
import { Component, OnInit, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { assertRequired } from '@app/core/utils/values';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import type { GridAction } from '@app/ui/forms/base/actions';
import { flag, or } from '@app/ui/input-transforms';
import type { GridStore } from '../../store/grid-store';

/** What can be done with the selected records. */
@Component({
  selector: 'grid-actions',
  imports: [FloatingActionsBarComponent],
  template: `
    @if (numSelected() > 0) {
      <floating-actions-bar
        useExtraLeftMarginOnMobileLandscape
        [actions]="actions()"
        [numSelected]="numSelected()"
        [singularLabel]="singularLabel()"
        [pluralLabel]="pluralLabel()"
        [hasCloseButton]="hasCloseButton()"
        [emptyText]="emptyText()"
        [backgroundColor]="backgroundColor()"
        (actionClicked)="handleGridAction($event)"
        (closeButtonClicked)="clearSelectedRecords()"
      />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    /* The records give up as much, so that what stands below stays where it is. */
    :host(.shown) {
      height: 10px;
    }
  `,
  host: { '[class.shown]': 'numSelected() > 0' },
})
export class GridActionsComponent implements OnInit {
  readonly grid = input.required<GridStore>();
  readonly gridId = input<string | null>();
  readonly actions = input<readonly GridAction[]>([]);
  readonly numSelected = input(0);
  readonly singularLabel = input<string | null>();
  readonly pluralLabel = input<string | null>();
  readonly hasCloseButton = input(false, { transform: flag });
  readonly emptyText = input<string | null>();
  /**
   * Angular runs a transform on bound values only, not on the initial one, so the blue has to
   * stand in both places.
   */
  readonly backgroundColor = input(BrontideColor.Blue, {
    transform: or<string>(BrontideColor.Blue),
  });

  ngOnInit(): void {
    // The input's type allows it to be left out, so the check comes at run time, and not before
    // this hook because bound inputs aren't set yet in the constructor.
    assertRequired(this.gridId(), 'this.gridId is required.');
  }

  protected handleGridAction(actionId: string): void {
    // The check in ngOnInit doesn't narrow the signal's type, so null and undefined still need a
    // fallback here.
    this.grid().triggerActionWithSelectedRecords(this.gridId() ?? '', actionId);
  }

  protected clearSelectedRecords(): void {
    this.grid().clearSelectedRecords();
  }
}
