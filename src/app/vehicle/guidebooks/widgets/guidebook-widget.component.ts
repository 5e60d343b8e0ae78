import {
  Component,
  ElementRef,
  computed,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import {
  MaskedSelectComponent,
  type MaskedSelectOption,
} from '@app/ui/choices/masked-select.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { NumbersOnlyDirective } from '@app/ui/inputs/numbers-only.directive';

/** The tick beside the field can still be clicked for as long after the field was left. */
const LEAVING = 250;
const LEAVE_AFTER_ENTER = 300;

/** The card of a guidebook: whose it is, for which area, and the ways to print and to open it. */
@Component({
  selector: 'guidebook-widget',
  imports: [BrontIconComponent, MaskedSelectComponent, NumbersOnlyDirective, TranslatePipe],
  templateUrl: './guidebook-widget.component.html',
  styleUrl: './guidebook-widget.component.scss',
  host: { '[attr.title]': 'null' },
})
export class GuidebookWidgetComponent extends BaseComponent {
  readonly title = input<string | null>();
  readonly logo = input<string | null>();
  readonly options = input([], { transform: or<readonly MaskedSelectOption[]>([]) });
  readonly selectedOption = input<string | number | null>();
  readonly useZipcode = input(false, { transform: flag });
  readonly zipcode = input<string | null>();
  readonly readOnly = input(false, { transform: flag });
  readonly isError = input(false, { transform: flag });

  readonly onOptionSelect = output<string>();
  readonly onZipcodeChange = output<string>();
  readonly print = output<void>();
  readonly open = output<void>();

  protected readonly currentZipcode = linkedSignal(() => this.zipcode() ?? '');
  protected readonly isComplete = computed(() => this.currentZipcode().length === 5);
  protected readonly edittingZipcode = signal(false);
  private readonly field = viewChild<ElementRef<HTMLInputElement>>('field');
  private isSaving = false;

  protected focusZipcode(): void {
    this.isSaving = false;
    this.edittingZipcode.set(true);
  }

  protected saveZipcode(): void {
    if (!this.isComplete()) return;
    this.isSaving = true;
    this.onZipcodeChange.emit(this.currentZipcode());
  }

  protected saveByEnter(): void {
    this.saveZipcode();
    setTimeout(() => this.field()?.nativeElement.blur(), LEAVE_AFTER_ENTER);
  }

  protected leaveZipcode(): void {
    setTimeout(() => {
      this.edittingZipcode.set(false);
      if (!this.isSaving) this.currentZipcode.set(this.zipcode() ?? '');
    }, LEAVING);
  }
}
