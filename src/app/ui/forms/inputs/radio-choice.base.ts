import { Directive, input, output } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { flag, or } from '@app/ui/input-transforms';
import { Choice, isSameId } from './choice';

/** One choice out of a few that all show. The parent binds back what it takes over. */
@Directive()
export abstract class RadioChoiceBase {
  readonly choices = input([], { transform: or<readonly Choice[]>([]) });
  readonly value = input<ChoiceId | null>();
  readonly disabled = input(false, { transform: flag });

  /** For lists with text ids. */
  readonly onChange = output<string>();
  /** For all other lists. */
  readonly onValueChange = output<number | null>();

  protected isSelected(choice: Choice): boolean {
    return this.value() !== undefined && isSameId(choice.id, this.value());
  }

  protected handleClick(id: ChoiceId | null): void {
    if (this.disabled()) return;
    const hasTextIds = this.choices().some((choice) => typeof choice.id === 'string');
    if (hasTextIds) this.onChange.emit(id as string);
    else this.onValueChange.emit(id as number | null);
  }
}
