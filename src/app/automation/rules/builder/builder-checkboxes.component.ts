import { Component, inject, input, output } from '@angular/core';
import type { Choice, ChoiceId } from '@app/core/common/choices';
import { WindowService } from '@app/core/state/window.service';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { flag, or } from '@app/ui/input-transforms';

/** A long list of choices: in columns where there is room, and as long as it gets on phones. */
@Component({
  selector: 'builder-checkboxes',
  imports: [MultiSelectCheckboxesComponent],
  template: `
    <multi-select-checkboxes
      [choices]="choices()"
      [value]="value()"
      [disabled]="disabled()"
      [choicesLoading]="isAwaited()"
      [isWrapped]="!isMobile()"
      [maxHeight]="isMobile() ? null : '400px'"
      (onChange)="select($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class BuilderCheckboxesComponent {
  readonly choices = input([], { transform: or<readonly Choice[]>([]) });
  readonly value = input([], { transform: or<readonly string[]>([]) });
  readonly disabled = input(false, { transform: flag });
  /** The choices may still come: an empty list doesn't mean that there are none. */
  readonly isAwaited = input(false, { transform: flag });

  readonly onChange = output<string[]>();

  protected readonly isMobile = inject(WindowService).isMobile;

  protected select(ids: ChoiceId[]): void {
    this.onChange.emit(ids.map(String));
  }
}
