/*
 * Decides at start how a sticker is shown, from its file type and the platform. A PDF on a phone
 * goes to openPdf and the dialog closes at once; elsewhere it is fetched as a blob and framed from
 * there. Anything else is framed straight from its address, without a request of its own. The
 * template tests pdf, hasFailed, isFetching and url in that order, so the first that holds decides
 * what is seen.
 */
import { Component, OnInit, computed, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { environment } from '@app/core/platform/environment';
import { openPdf } from '@app/core/platform/open';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { OutsideFrameComponent } from '@app/ui/display/outside-frame.component';
import { SrcIframeComponent } from '@app/ui/display/src-iframe.component';
import { flagOr, or } from '@app/ui/input-transforms';
import { WindowStickerService } from './window-sticker.service';

/** Shows a window sticker, a page or a PDF. Phones have a viewer of their own for the latter. */
@Component({
  selector: 'monroney-modal',
  imports: [
    LoaderComponent,
    ModalComponent,
    OutsideFrameComponent,
    SrcIframeComponent,
    TranslatePipe,
  ],
  template: `
    @if (!isOpenedOutside()) {
      <modal padding="20px" [title]="title()" [isOpen]="true" (onClose)="onClose.emit()">
        @if (pdf(); as file) {
          <outside-frame class="frame" label="windowSticker" [pdf]="file" />
        } @else if (hasFailed()) {
          <p class="frame" role="alert">{{ 'monroney.error.default' | translate }}</p>
        } @else if (isFetching()) {
          <loader />
        } @else if (url()) {
          <src-iframe class="frame" [src]="url()" />
        }
      </modal>
    }
  `,
  styles: `
    .frame {
      height: calc(100% - 32px);
      margin-top: var(--space-2);
    }
  `,
})
export class MonroneyModalComponent extends BaseComponent implements OnInit {
  readonly url = input<string | null>();
  readonly isMonroney = input(true, { transform: flagOr(true) });
  readonly fileType = input('html', { transform: or('html') });

  readonly onClose = output();

  private readonly stickers = inject(WindowStickerService);

  private readonly isPdf = computed(() => this.fileType() === 'pdf');
  /**
   * While this holds the template renders no modal, so nothing flashes up before onClose reaches
   * the parent.
   */
  protected readonly isOpenedOutside = computed(
    () => this.isPdf() && environment.platform === 'mobile',
  );
  protected readonly title = computed(() =>
    this.isMonroney() ? 'monroneyTitle' : 'windowSticker',
  );
  /**
   * Stays null when the address turned out to be a page; the template then falls through to the
   * frame that loads the url.
   */
  protected readonly pdf = signal<Blob | null>(null);
  protected readonly isFetching = signal(false);
  protected readonly hasFailed = signal(false);

  ngOnInit(): void {
    const url = this.url();
    if (this.isOpenedOutside()) {
      openPdf(url);
      this.onClose.emit();
    } else if (this.isPdf() && url) {
      this.fetchPdf(url);
    }
  }

  /** What comes as a page after all is framed as one. */
  private fetchPdf(url: string): void {
    this.isFetching.set(true);
    this.takeUntilDestroyed(this.stickers.fetchPdf(url)).subscribe({
      next: (file) => {
        // Must be cleared even when file is null, or the loader would stay in front of the framed
        // page.
        this.isFetching.set(false);
        this.pdf.set(file);
      },
      error: (error: unknown) => {
        logError(error);
        // isFetching remains set here. The template asks for hasFailed first, so the alert takes
        // the loader's place.
        this.hasFailed.set(true);
      },
    });
  }
}
