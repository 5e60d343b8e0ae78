import { Directive, Signal, effect, input, output, signal, untracked } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { ChoiceId } from '@app/core/common/choices';
import { describeFailure } from '@app/core/session/http/errors';
import { flag, or } from '@app/ui/input-transforms';
import type { StyleRecord } from '@app/ui/ui-text';
import type { TextChoice } from '../api/auctions-api.service';

export interface SimilarVehiclesSelection {
  searchTerm: string;
  guids: string[];
}

/** Base of the two searches that offer vehicles to tick. */
@Directive()
export abstract class BaseSimilarVehiclesSearchDirective extends BaseComponent {
  readonly selectedGuids = input([], { transform: or<readonly string[]>([]) });
  readonly inputStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly gridLoading = input(false, { transform: flag });

  readonly onSelection = output<SimilarVehiclesSelection>();

  protected readonly term = signal('');
  protected readonly choices = signal<TextChoice[]>([]);
  protected readonly isLoading = signal(false);

  /** What the filter holds, also after somebody else has changed it. */
  protected abstract readonly heldTerm: Signal<string | null | undefined>;
  protected abstract readonly failureMessage: string;
  protected abstract canSearchFor(term: string): boolean;
  protected abstract search(term: string): Promise<TextChoice[]>;

  constructor() {
    super();
    // The field is emptied with the filter.
    effect(() => {
      if (!this.heldTerm()) untracked(() => this.clear());
    });
  }

  protected abstract type(term: string): void;

  private clear(): void {
    if (!this.term()) return;
    this.type('');
    this.choices.set([]);
  }

  /** A reply counts for the term that is still in the field. */
  protected async fetchChoices(term: string): Promise<void> {
    if (!this.canSearchFor(term)) {
      this.choices.set([]);
      this.isLoading.set(false);
      if (this.selectedGuids().length) this.select([]);
      return;
    }
    this.isLoading.set(true);
    try {
      const choices = await this.search(term);
      if (this.term() === term) this.choices.set(choices);
    } catch (error) {
      console.error(this.failureMessage, describeFailure(error));
    }
    if (this.term() === term) this.isLoading.set(false);
  }

  /** Ticks of vehicles that another term had offered are not seen, and so don't count. */
  protected select(guids: readonly ChoiceId[]): void {
    const offered = this.choices().map(({ id }) => id);
    const chosen = guids.map(String).filter((guid) => offered.includes(guid));
    this.onSelection.emit({ searchTerm: this.term(), guids: chosen });
  }
}
