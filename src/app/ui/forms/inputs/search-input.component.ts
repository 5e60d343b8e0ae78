/*
 * Keeps the typed term locally and reports it to the parent after a pause, while a search is a
 * separate event. `type` restarts the timer that leads to `report`; `clear` skips the wait. An
 * empty term is reported and also searched at once, so both outputs fire. The parent's
 * `searchTerm` replaces the local term whenever it changes.
 */
import {
  Component,
  OnDestroy,
  computed,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { PillButtonFlavorKey } from '@app/ui/buttons/pill-button-flavors';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import type { StyleRecord, UiText } from '@app/ui/ui-text';

/** The search field: reports the term while it is typed, and searches on Enter or on the button. */
@Component({
  selector: 'search-input',
  imports: [BrontIconComponent, FieldTextDirective, PillButtonComponent, TranslatePipe],
  templateUrl: './search-input.component.html',
  styleUrl: './search-input.component.scss',
})
export class SearchInputComponent extends BaseComponent implements OnDestroy {
  readonly searchTerm = input<string | null>(null);
  readonly disabled = input(false, { transform: flag });
  readonly placeholder = input('search', { transform: or<UiText>('search') });
  readonly inputElementId = input('search-input', { transform: or('search-input') });
  readonly inputStyleOverrides = input({}, { transform: or<StyleRecord>({}) });
  readonly hasError = input(false, { transform: flag });
  readonly hasExecuteButton = input(true, { transform: flagOr(true) });
  readonly searchTermRequiredToShowExecuteButton = input(true, { transform: flagOr(true) });
  readonly executeButtonLabel = input('search', { transform: or<UiText>('search') });
  readonly executeButtonWidth = input('73px', { transform: or('73px') });
  readonly executeButtonFlavorKey = input<PillButtonFlavorKey | null>();
  readonly clearButtonColor = input(BrontideColor.AthensGray, {
    transform: or<string>(BrontideColor.AthensGray),
  });
  /** Taken from callers, but the search icon keeps its grey. */
  readonly searchIconColor = input<string | null>();
  readonly iconSize = input(24, { transform: or(24) });
  readonly showSearchIconWhenTermBlank = input(true, { transform: flagOr(true) });
  /**
   * Even 0 goes through a timer, so the report comes after the current event has been handled.
   */
  readonly termDebounceTimeInMs = input(0, { transform: or(0) });
  readonly maxLength = input(500, { transform: or(500) });

  readonly termChanged = output<string>();
  readonly searchExecuted = output<string | null>();

  protected readonly BrontideColor = BrontideColor;
  protected readonly term = linkedSignal(() => this.searchTerm());
  protected readonly hasSearchIcon = computed(
    () => !this.term() && this.showSearchIconWhenTermBlank(),
  );
  /**
   * By default the button appears only with a term. If `searchTermRequiredToShowExecuteButton` is
   * false it shows for an empty field too, but never when `hasExecuteButton` is false.
   */
  protected readonly hasButton = computed(
    () =>
      this.hasExecuteButton() && (!!this.term() || !this.searchTermRequiredToShowExecuteButton()),
  );

  private readonly field = viewChild.required(FieldTextDirective);
  /**
   * The one report still waiting; each new text cancels it.
   */
  private pause?: ReturnType<typeof setTimeout>;

  override ngOnDestroy(): void {
    // Otherwise a waiting report would still fire after the component is gone.
    clearTimeout(this.pause);
    super.ngOnDestroy();
  }

  protected type(text: string): void {
    // Set at once, so that icon and button react while the report waits.
    this.term.set(text);
    clearTimeout(this.pause);
    // With 300 ms, typing "a" and then "ab" 100 ms later reports only "ab", 300 ms after the
    // second key.
    this.pause = setTimeout(() => this.report(text), this.termDebounceTimeInMs());
  }

  protected executeSearch(term: string | null): void {
    // Disabling stops searches, not `termChanged`.
    if (!this.disabled()) this.searchExecuted.emit(term);
  }

  protected clear(): void {
    this.field().replace('');
    // Comes after the replacement, so that it also cancels a timer which the replacement itself
    // may have started. The empty term is then reported once, by the next line.
    clearTimeout(this.pause);
    this.report('');
  }

  /** An emptied field brings the whole list back. */
  private report(term: string): void {
    // The new term goes out before the search, so a parent that stores it has the empty term when
    // the search event arrives.
    this.termChanged.emit(term);
    if (!term) this.executeSearch('');
  }
}
