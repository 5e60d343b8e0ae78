/*
 * Shows one appraisal as a card with its picture, date, type and remaining time, and leads to the
 * appraisal or its condition report. The facts are computed from the `appraisal` input; the open
 * appraisal in the store serves for the picture alone. Both actions start a navigation and then
 * emit `close`, so that the dialog around the cards goes away with them.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateDisplay, secondsBetween } from '@app/core/utils/dates';
import { joinNonEmpty } from '@app/core/utils/texts';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { CountdownTimerComponent } from '@app/ui/display/countdown-timer.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { RelatedAppraisal } from '@app/vehicle/record/api/replies';
import { isOne } from '@app/vehicle/record/model/loose';
import { getCoverImage } from '@app/vehicle/record/model/rules/readers';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { SightService } from '@app/vehicle/record/store/sight.service';

/**
 * Also stands in for the open appraisal when that has no cover image.
 */
const PLACEHOLDER = 'assets/images/car-placeholder2.svg';

/** One earlier appraisal of the vehicle, or the open one. */
@Component({
  selector: 'related-appraisal-card',
  imports: [BrontIconComponent, CountdownTimerComponent, PillButtonComponent, TranslatePipe],
  template: `
    <img alt="" [src]="picture()" />
    <div class="facts">
      <strong>{{ date() }}</strong>
      @if (isForStaff()) {
        <span>{{ customerName() ?? ('unknownCustomer' | translate) }}</span>
      }
      @if (type(); as type) {
        <span class="type">{{ type | translate }}</span>
      }
      @if (isCurrent()) {
        <span class="mark">{{ 'relatedAppraisals.current' | translate }}</span>
      }
      @if (isExpired()) {
        <span class="time">{{ 'expired' | translate }}</span>
      } @else if (appraisal().expire_date; as date) {
        <span class="time">
          <bront-icon name="timer" [fontSizePx]="14" />
          <countdown-timer [expirationDate]="date" />
        </span>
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
  /**
   * Beyond the mark and the host's class, this decides whether the picture may come from the
   * store, and it leaves out the button that would open what is open already.
   */
  readonly isCurrent = input(false, { transform: flag });

  readonly close = output();

  private readonly navService = inject(NavService);
  /** Whoever brings the vehicle may not be the one it was appraised for. */
  protected readonly isForStaff = inject(SightService).ofDealing;
  private readonly open = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);

  /** Earlier appraisals come without their photos. */
  protected readonly picture = computed(
    () => (this.isCurrent() && getCoverImage(this.open())) || PLACEHOLDER,
  );
  /**
   * The clock is read when the appraisal changes, not as time passes; the running display is the
   * countdown's part.
   */
  protected readonly isExpired = computed(() => {
    const { expire_date } = this.appraisal();
    // Without an expiry date the card doesn't count as expired, and the template then shows no
    // time at all. Exactly at the expiry, with 0 seconds between, it has expired.
    return !!expire_date && secondsBetween(expire_date, new Date(), false) <= 0;
  });
  protected readonly date = computed(() => dateDisplay(this.appraisal().appraisalDate));
  /**
   * Both names are needed. With a first name alone, or no `consumer`, this is null and staff read
   * the text for an unknown customer.
   */
  protected readonly customerName = computed(() => {
    const { firstName, lastName } = this.appraisal().consumer ?? {};
    return firstName && lastName ? joinNonEmpty([firstName, lastName], ' ') : null;
  });
  protected readonly type = computed(() => {
    const { isStartedAppraisal } = this.appraisal();
    // Tested first, so that an appraisal that doesn't say what it is gets no label instead of
    // being counted as a prospect.
    if (isStartedAppraisal == null) return null;
    return isOne(isStartedAppraisal) ? 'appraisal' : 'prospect';
  });

  protected goToAppraisal(): void {
    // Not awaited: `close` goes out while the navigation is still under way, so the dialog doesn't
    // wait for the next page.
    void this.navService.goToAppraisalDetail(this.appraisal().id);
    this.close.emit();
  }

  protected viewCr(): void {
    void this.navService.goToConditionReport(this.appraisal().id, 'dealer', false);
    this.close.emit();
  }
}
