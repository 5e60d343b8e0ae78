import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { CrDataService, type DealerCrConfig } from '../cr-data.service';

const TYPING_PAUSE = 300;

type Disclaimer = Pick<DealerCrConfig, 'useDisclaimer' | 'disclaimer'>;

/** What all reports of the dealership point out. */
@Component({
  selector: 'cr-configurator-disclaimer',
  imports: [CheckboxComponent, FormsModule, TranslatePipe],
  template: `
    <h2>
      {{ 'disclaimer' | translate }}
      <span class="hint">({{ 'thisWillApplyToAllConditionReports' | translate }})</span>
    </h2>
    <checkbox
      label="addDisclaimer"
      [disabled]="readOnly().isReadOnly"
      [ngModel]="shown().useDisclaimer"
      (ngModelChange)="change({ useDisclaimer: $event })"
    />
    @if (shown().useDisclaimer) {
      <textarea
        [attr.aria-label]="'disclaimer' | translate"
        [disabled]="readOnly().isReadOnly"
        [ngModel]="shown().disclaimer"
        (ngModelChange)="change({ disclaimer: $event })"
      ></textarea>
    }
  `,
  styleUrl: './group.scss',
  styles: `
    h2 {
      font-family: var(--font-medium);
      font-size: 14px;
      line-height: 24px;
    }

    .hint {
      font-family: var(--font);
      font-size: 12px;
    }
  `,
})
export class CrConfiguratorDisclaimerComponent {
  private readonly settings = inject(CrDataService);
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal((state) => state);
  private readonly saved = toSignal(this.settings.dealerConfig$, { requireSync: true });
  private readonly edited = signal<Partial<Disclaimer>>({});

  protected readonly shown = computed<Disclaimer>(() => {
    const { useDisclaimer = false, disclaimer = '' } = this.saved();
    return { useDisclaimer, disclaimer, ...this.edited() };
  });

  private pause?: ReturnType<typeof setTimeout>;

  protected change(changes: Partial<Disclaimer>): void {
    this.edited.update((edited) => ({ ...edited, ...changes }));
    this.settings.invalidatePdf();
    clearTimeout(this.pause);
    // What wasn't edited stays as the dealership has it, also when that is known only later.
    this.pause = setTimeout(() => this.settings.saveDealerConfig(this.edited()), TYPING_PAUSE);
  }
}
