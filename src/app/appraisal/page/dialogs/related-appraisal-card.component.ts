import { Component, computed, inject, input, output } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateDisplay } from '@app/core/utils/dates';
import { joinNonEmpty } from '@app/core/utils/texts';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { flag } from '@app/ui/input-transforms';
import type { RelatedAppraisal } from '@app/vehicle/record/api/replies';
import { isOne } from '@app/vehicle/record/model/loose';

/** One earlier appraisal of the vehicle, or the open one. */
@Component({
  selector: 'related-appraisal-card',
  imports: [PillButtonComponent, TranslatePipe],
  template: `
    <div class="facts">
      <strong>{{ date() }}</strong>
      <span>{{ customerName() ?? ('unknownCustomer' | translate) }}</span>
      @if (type(); as type) {
        <span class="type">{{ type | translate }}</span>
      }
      @if (isCurrent()) {
        <span class="mark">{{ 'relatedAppraisals.current' | translate }}</span>
      }
    </div>
    <div class="actions">
      @if (!isCurrent()) {
        <pill-button
          label="relatedAppraisals.open"
          flavorKey="whiteBg"
          height="32px"
          (onClick)="goToAppraisal()"
        />
      }
      <pill-button
        label="relatedAppraisals.conditionReport"
        flavorKey="whiteBg"
        height="32px"
        (onClick)="viewCr()"
      />
    </div>
  `,
  styleUrl: './related-appraisal-card.component.scss',
  host: { '[class.current]': 'isCurrent()' },
})
export class RelatedAppraisalCardComponent {
  readonly appraisal = input.required<RelatedAppraisal>();
  readonly isCurrent = input(false, { transform: flag });

  readonly close = output();

  private readonly navService = inject(NavService);

  protected readonly date = computed(() => dateDisplay(this.appraisal().appraisalDate));
  protected readonly customerName = computed(() => {
    const { firstName, lastName } = this.appraisal().consumer ?? {};
    return firstName && lastName ? joinNonEmpty([firstName, lastName], ' ') : null;
  });
  protected readonly type = computed(() => {
    const { isStartedAppraisal } = this.appraisal();
    if (isStartedAppraisal == null) return null;
    return isOne(isStartedAppraisal) ? 'appraisal' : 'prospect';
  });

  protected goToAppraisal(): void {
    void this.navService.goToAppraisalDetail(this.appraisal().id);
    this.close.emit();
  }

  protected viewCr(): void {
    void this.navService.goToConditionReport(this.appraisal().id, 'dealer', false);
    this.close.emit();
  }
}
