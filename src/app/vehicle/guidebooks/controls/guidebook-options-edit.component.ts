/*
 * Lays the user's clicks over the book's own option list and reports them in one go after a pause.
 * A click is kept by option name, shown at once and fed to a debounced stream, which emits the
 * merged list. The next list from the parent then replaces the clicks, unless newer ones are still
 * unreported.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { SelectionGroupItemComponent } from '@app/ui/choices/selection-group-item.component';
import {
  type SelectionChange,
  SelectionGroupComponent,
} from '@app/ui/choices/selection-group.component';
import { flag, or } from '@app/ui/input-transforms';
import { Subject, debounceTime } from 'rxjs';
import type { OptionRecord, OptionsChange } from '../model/packaged-valuation';

/**
 * Milliseconds without a click before a report goes out; each click starts the wait again.
 */
const REPORT_DELAY = 500;

/** Switches a book's options on and off. */
@Component({
  selector: 'guidebook-options-edit',
  imports: [SelectionGroupComponent, SelectionGroupItemComponent],
  template: `
    <selection-group allowUnselect (change)="toggle($event)">
      @for (option of shown(); track $index) {
        <selection-group-item
          [class.package-item]="option.isPackaged"
          [label]="option.name"
          [selected]="option.isSelected"
          [disabled]="option.isDisabled || option.isPackaged"
        />
      }
    </selection-group>
  `,
  styles: `
    /* Chosen as on the appraisal itself. */
    :host {
      --partner-color: #eaf6f1;
      --chosen-border: var(--color-green);
    }

    .package-item {
      background: #e4f1fb;
    }
  `,
})
export class GuidebookOptionsEditComponent extends BaseComponent {
  readonly options = input([], { transform: or<readonly OptionRecord[]>([]) });
  /** Reports the last change beside the list. */
  readonly lastChange = input(false, { transform: flag });

  /**
   * Carries the bare list, or the list together with the last change when that input is set.
   */
  readonly change = output<OptionsChange | readonly OptionRecord[]>();

  /** By name, until the book has been told and answers with its new list. */
  private readonly ticks = linkedSignal<readonly OptionRecord[], ReadonlyMap<string, boolean>>({
    source: this.options,
    // A new list clears the clicks once they are reported. While a report is pending they are
    // kept, so an answer to an earlier report can't undo them on screen.
    computation: (_, previous) => (this.isTold || !previous ? new Map() : previous.value),
  });
  protected readonly shown = computed(() =>
    this.options().map((option) => ({
      ...option,
      isSelected: this.ticks().get(option.name) ?? option.isSelected,
    })),
  );
  /**
   * False from a click until its report.
   */
  private isTold = true;
  private readonly changes = new Subject<OptionRecord>();

  /**
   * The stream is ended ahead of debounceTime, which hands on its pending value when its source
   * completes; ended after it, that value would be lost.
   */
  constructor() {
    super();
    // The last change goes out when the list closes.
    this.takeUntilDestroyed(this.changes)
      .pipe(debounceTime(REPORT_DELAY))
      .subscribe((lastChange) => {
        // Set before the emit, so that the list coming back in answer clears the clicks.
        this.isTold = true;
        const options = this.shown();
        this.change.emit(this.lastChange() ? { options, lastChange } : options);
      });
  }

  protected toggle({ value, selected: isSelected }: SelectionChange): void {
    const option = this.shown().find(({ name }) => name === value);
    if (!option) return;
    this.isTold = false;
    // A signal compares by identity, so the map is copied; changing it in place would redraw
    // nothing.
    this.ticks.update((ticks) => new Map(ticks).set(option.name, isSelected));
    // Clicks on A and then B within 500 ms give one report: its list holds both, its last change
    // is B.
    this.changes.next({ ...option, isSelected });
  }
}
