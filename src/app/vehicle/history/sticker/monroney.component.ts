/*
 * Looks up on start whether a sticker can be had, colours the button by the answer and leads a
 * click to the right way of opening it. A maker's sticker opens by its address; one from the
 * provider is first fetched through getMonroneySticker, after a question if it costs something.
 * Lookup and purchase both end in handleResponse or reset isLoading, on which the look of the
 * button and the handling of clicks depend. A press during the first lookup is remembered and
 * answered when that ends.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { Translatable } from '@app/core/common/translatable';
import { openUrl } from '@app/core/platform/open';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flagOr } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { StickerAvailability, type StickerLookup } from './sticker-lookup';
import { WindowStickerService } from './window-sticker.service';

/** Shows by its colour what the vehicle's window sticker costs. A click opens it. */
@Component({
  selector: 'monroney',
  imports: [SimpleSpinnerComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [class]="look()"
      [attr.aria-label]="'WS: ' + ('openWindowStickerToolip' | translate)"
      [attr.aria-disabled]="!isLoading() && !canOpen()"
      (click)="handleReportClick()"
    >
      WS
      @if (isLoading()) {
        <simple-spinner />
      }
    </button>
  `,
  styles: `
    :host {
      display: inline-flex;
    }

    button {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      height: 26px;
      padding: 0 6px;
      border-radius: 4px;
      background: #ced4dc;
      color: var(--color-blue-stone);
      font: 13px / 26px var(--font-medium);
      cursor: default;
    }

    .free {
      background: #007a4d;
      color: var(--color-white);
      cursor: pointer;
    }

    .paid {
      background: #edb624;
      cursor: pointer;
    }

    .loading {
      background: var(--color-white);
      cursor: pointer;
    }
  `,
})
export class MonroneyComponent extends BaseComponent implements OnInit {
  readonly make = input<string | null>();
  readonly vin = input<string | null>();
  /**
   * When false, openReport returns without showing anything.
   */
  readonly clickToOpen = input(true, { transform: flagOr(true) });

  private readonly windowStickerService = inject(WindowStickerService);
  private readonly confirm = inject(ConfirmService);
  private readonly modals = inject(BrontideModalsService);
  private readonly notificationService = inject(NotificationService);

  /**
   * True from the start, so a press before the lookup has answered counts as waiting for it.
   */
  protected readonly isLoading = signal(true);
  private readonly hasError = signal(false);
  private readonly sticker = signal<StickerLookup | null>(null);
  /** Pressed before anybody knew what there is. */
  private isAwaited = false;
  /**
   * A refusal outweighs a sticker that is there, so both signals have to agree.
   */
  protected readonly canOpen = computed(() => !this.hasError() && !!this.sticker()?.isAvailable);

  /**
   * Loading comes first, so a purchase under way hides the former colour. Unavailable, or no
   * sticker after a failure, gives no class and leaves the grey of the plain button.
   */
  protected readonly look = computed(() => {
    if (this.isLoading()) return 'loading';
    const availability = this.sticker()?.availability;
    if (availability === StickerAvailability.Free) return 'free';
    return availability === StickerAvailability.Paid ? 'paid' : '';
  });

  ngOnInit(): void {
    const lookup$ = this.windowStickerService.getWindowStickerAvailability(
      this.make() ?? '',
      this.vin() ?? '',
    );
    this.takeUntilDestroyed(lookup$).subscribe({
      next: (sticker) => {
        // Has to come before answerPress: that calls handleReportClick, which does nothing while
        // isLoading is set.
        this.handleResponse(sticker);
        this.answerPress();
      },
      error: (error: unknown) => {
        this.handleFailure(error);
        this.answerPress();
      },
    });
  }

  protected handleReportClick(): void {
    const sticker = this.sticker();
    // Remembers a press during the first lookup alone. During a purchase the sticker is already
    // known, so a further press is dropped and not replayed.
    this.isAwaited = !sticker && this.isLoading();
    if (this.isLoading() || !this.canOpen() || !sticker) return;
    // A maker's sticker carries its address already. One from the provider has a null url after
    // the lookup, so it must be fetched even when it is free.
    if (!sticker.isMonroney) this.openReport(sticker);
    else if (sticker.availability === StickerAvailability.Paid) this.askAboutCharge();
    else void this.getMonroneySticker();
  }

  private answerPress(): void {
    if (!this.isAwaited) return;
    // Running the click again also clears isAwaited, because by now loading is over.
    if (this.canOpen()) this.handleReportClick();
    else this.notificationService.showError('monroney.error.default');
  }

  private askAboutCharge(): void {
    const answer$ = this.confirm.confirmViaModal({
      data: {
        title: 'monroney.possibleCharge',
        description: new Translatable('monroney.youWillBeCharged', { vin: this.vin() ?? '' }),
        hasConfirmButton: true,
        hasCancelButton: true,
        confirmLabel: 'common.confirm',
        cancelLabel: 'cancel',
      },
    });
    // Dismissing the question leaves everything as it was, and the next click asks again.
    this.takeUntilDestroyed(answer$).subscribe((isAccepted) => {
      if (isAccepted) void this.getMonroneySticker();
    });
  }

  private async getMonroneySticker(): Promise<void> {
    // Blocks further clicks, so a second purchase can't be started from this button meanwhile.
    this.isLoading.set(true);
    try {
      const sticker = await this.windowStickerService.getMonroney(this.vin() ?? '');
      // The answer may come after the component is gone; then no modal should pop up over another
      // page.
      if (this.destroyed$.closed) return;
      // Stored before opening, since openReport checks canOpen, which reads the new sticker. A
      // bought one comes back as Free, so the button changes colour and later clicks skip the
      // question.
      this.handleResponse(sticker);
      this.openReport(sticker);
    } catch {
      // The service has told why. It can be tried again.
      this.isLoading.set(false);
    }
  }

  private handleResponse(sticker: StickerLookup): void {
    this.sticker.set(sticker);
    this.hasError.set(sticker.error);
    this.isLoading.set(false);
  }

  private handleFailure(error: unknown): void {
    logError(error);
    this.hasError.set(true);
    this.isLoading.set(false);
  }

  private openReport({ url, directUrl, isMonroney }: StickerLookup): void {
    if (!this.clickToOpen() || !this.canOpen()) return;
    if (!isMonroney) {
      // The maker's own address wins over the one that runs through the back end.
      openUrl(directUrl ?? url);
      return;
    }
    // The file name survives in the path of the back end's address. One with
    // getmonroneyfile/window_sticker.html is framed as a page; getmonroneyfile/b.pdf, or a null
    // url, counts as a PDF.
    const fileType = url?.includes('window_sticker.html') ? 'html' : 'pdf';
    this.modals.setOne('monroneyModal', { visible: true, url, fileType, data: { isMonroney } });
  }
}
