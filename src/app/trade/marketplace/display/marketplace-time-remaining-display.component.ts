import { Component, computed, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TimerDisplayComponent } from '@app/ui/display/timer-display.component';
import type { TimerSize } from '@app/ui/display/timer-size';
import { flag } from '@app/ui/input-transforms';
import { MarketplaceExpirationService } from '../store/marketplace-expiration.service';

/** How long a listing has left, or how it ended: the open appraisal's one, or what the host says. */
@Component({
  selector: 'marketplace-time-remaining-display',
  imports: [TimerDisplayComponent, TranslationComponent],
  template: `
    @let shown = status();
    @if (textOnly()) {
      <translation [t]="shown.statusDisplay" />
    } @else {
      <timer-display
        [mainText]="shown.statusDisplay"
        [classes]="shown.statusClass"
        [size]="size()"
      />
    }
  `,
})
export class MarketplaceTimeRemainingDisplayComponent {
  readonly textOnly = input(false, { transform: flag });
  readonly size = input<TimerSize | null>();
  readonly statusDisplay = input<string | null>(null);
  readonly statusClass = input<string | null>(null);
  /** The host's own values count, whatever becomes of the open listing. */
  readonly ignoreState = input(false, { transform: flag });
  /** Hosts hand in a colour; the timer has its own for each status. */
  readonly backgroundColor = input<string | null>(BrontideColor.Gray);

  private readonly countdown = inject(MarketplaceExpirationService).selectSignal((state) => state);

  protected readonly status = computed(() =>
    this.ignoreState()
      ? { statusDisplay: this.statusDisplay(), statusClass: this.statusClass() }
      : this.countdown(),
  );
}
