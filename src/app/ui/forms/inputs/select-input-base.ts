import {
  Directive,
  ElementRef,
  afterRenderEffect,
  computed,
  input,
  output,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { ChoiceId } from '@app/core/common/choices';
import { BrontideColor } from '@app/core/common/colors';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { errorBorderStyle } from '@app/ui/inputs/error-border-style';
import type { StyleRecord, UiText } from '@app/ui/ui-text';
import { Choice, SelectOptionData, findChoice, isSameId } from './choice';

/**
 * Everything that a drop-down of single choices does. A select with choices of its own derives from
 * it, replaces `choices` and its neighbours, and draws `select-input.component.html`.
 */
@Directive({
  host: {
    '[style.width]': 'width()',
    // The list inside bears the name.
    '[attr.aria-label]': 'null',
  },
})
export abstract class SelectInputBase extends BaseComponent {
  readonly disabled = input(false, { transform: flag });
  readonly isLoading = input(false, { transform: flag });
  readonly value = input<ChoiceId | null | undefined>(null);
  readonly defaultOption = input<Choice | null>();
  readonly options = input([], { transform: or<readonly Choice[]>([]) });
  readonly autoSetUndefinedValueToNull = input(true, { transform: flagOr(true) });
  readonly hasError = input(false, { transform: flag });
  readonly hasWarning = input(false, { transform: flag });
  readonly width = input<string | null>();
  readonly selectStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly iconColor = input(BrontideColor.Gray, { transform: or<string>(BrontideColor.Gray) });
  readonly iconTopPosition = input<string | null>();
  readonly isGreyedOutWhenDisabled = input(false, { transform: flag });
  readonly optionDisabledFunction = input<((choice: Choice) => boolean) | null>();
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  /** The browser's own event; the two below carry the id, as a number or as a text. */
  readonly change = output<Event>();
  readonly onValueChange = output<number | null>();
  readonly onChange = output<string | null>();
  readonly onFocus = output();
  readonly onBlur = output();

  private readonly list = viewChild<ElementRef<HTMLSelectElement>>('list');

  protected readonly choices = computed(() => this.options());
  protected readonly leadingChoice = computed(() => this.defaultOption() ?? null);
  protected readonly isWaiting = computed(() => this.isLoading());
  protected readonly isLocked = computed(() => this.disabled() || this.isWaiting());
  protected readonly baseStyle = computed(() => this.selectStyle());

  /** The leading option gives way to an entry of the list with the same id. */
  protected readonly shownLeadingChoice = computed(() => {
    const leading = this.leadingChoice();
    return leading?.id && findChoice(leading.id, this.choices()) ? null : leading;
  });
  protected readonly appliedStyle = computed(() =>
    errorBorderStyle(this.baseStyle(), this.hasError(), this.hasWarning()),
  );
  private readonly selectedIndex = computed(() => {
    const value = this.value();
    const selected = value === undefined && this.autoSetUndefinedValueToNull() ? null : value;
    const index = this.choices().findIndex((choice) => isSameId(choice.id, selected));
    const leading = this.shownLeadingChoice() ? 1 : 0;
    // Without a match the leading option shows, else nothing: the browser would show the first one.
    return index < 0 ? leading - 1 : index + leading;
  });

  constructor() {
    super();
    afterRenderEffect({ write: () => this.applyValue() });
  }

  protected emitEvents(event: Event): void {
    // Else it reaches the parent a second time by bubbling.
    event.stopPropagation();
    const text = (event.target as HTMLSelectElement).value;
    this.change.emit(event);
    if (this.choices().some(({ id }) => typeof id === 'number')) {
      const id = Number.parseInt(text, 10);
      this.onValueChange.emit(Number.isNaN(id) ? null : id);
    }
    if (this.choices().some(({ id }) => typeof id === 'string')) {
      this.onChange.emit(text === 'null' ? null : text);
    }
  }

  protected dataOf(choice: Choice): SelectOptionData {
    return (choice.data ?? {}) as SelectOptionData;
  }

  protected isOptionDisabled(choice: Choice): boolean {
    return !!this.optionDisabledFunction()?.(choice);
  }

  protected handleOptionClick(event: Event, choice: Choice): void {
    if (this.dataOf(choice).noPropogation) event.stopPropagation();
  }

  /**
   * After every drawing that may have moved the options, and when the control is locked or released:
   * a choice that the parent refused meanwhile gives way to the value that holds.
   */
  private applyValue(): void {
    this.isLocked();
    this.choices();
    const index = this.selectedIndex();
    const list = this.list()?.nativeElement;
    if (list) list.selectedIndex = index;
  }
}
