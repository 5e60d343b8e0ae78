import { Component, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { SelectionGroupItemComponent } from '@app/ui/choices/selection-group-item.component';
import {
  type SelectionChange,
  SelectionGroupComponent,
} from '@app/ui/choices/selection-group.component';
import { flag, or } from '@app/ui/input-transforms';
import { Subject, debounceTime } from 'rxjs';
import type { OptionRecord, OptionsChange } from '../model/packaged-valuation';

const REPORT_DELAY = 500;

/** Switches a book's options on and off, in the records that it was given. */
@Component({
  selector: 'guidebook-options-edit',
  imports: [SelectionGroupComponent, SelectionGroupItemComponent],
  template: `
    <selection-group allowUnselect (change)="toggle($event)">
      @for (option of options(); track $index) {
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

  readonly change = output<OptionsChange | readonly OptionRecord[]>();

  private readonly changes = new Subject<OptionRecord>();

  constructor() {
    super();
    this.takeUntilDestroyed(this.changes.pipe(debounceTime(REPORT_DELAY))).subscribe((last) =>
      this.change.emit(
        this.lastChange() ? { options: this.options(), lastChange: { ...last } } : this.options(),
      ),
    );
  }

  protected toggle({ value, selected }: SelectionChange): void {
    const option = this.options().find(({ name }) => name === value);
    if (!option) return;
    option.isSelected = selected;
    this.changes.next(option);
  }
}
