import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { cleanNoteText } from '@app/core/platform/typed-text';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { CrDataService } from '../cr-data.service';

@Component({
  selector: 'cr-configurator-dealer-note',
  imports: [CheckboxComponent, FormsModule, FieldTextDirective, TranslatePipe],
  template: `
    @if (appraisal(); as appraisal) {
      <checkbox
        ngContentLabel
        [disabled]="readOnly().isReadOnly"
        [ngModel]="!!appraisal.dealerNoteEnabled"
        (ngModelChange)="settings.setDealerNoteProps({ dealerNoteActive: $event })"
      >
        {{ 'addDealerNote' | translate }}
        <span class="hint">({{ 'onlyConditionReport' | translate }})</span>
      </checkbox>
      @if (appraisal.dealerNoteEnabled) {
        <textarea
          maxlength="1000"
          [attr.aria-label]="'addDealerNote' | translate"
          [disabled]="readOnly().isReadOnly"
          [fieldText]="appraisal.dealerNote ?? ''"
          (settled)="setNote($event)"
        ></textarea>
      }
    }
  `,
  styleUrl: './group.scss',
})
export class CrConfiguratorDealerNoteComponent {
  protected readonly settings = inject(CrDataService);
  protected readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal((state) => state);

  protected setNote(text: string): void {
    const dealerNoteValue = cleanNoteText(text);
    this.settings.setDealerNoteProps({ dealerNoteActive: true, dealerNoteValue });
  }
}
