import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { environment } from '@app/core/platform/environment';
import { safeUrl } from '@app/core/platform/safe-url';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { or } from '../input-transforms';
import { UiText } from '../ui-text';

const TOUCH_SCROLLING_PAUSE = 500;
/** A document inside an attribute would have to obey the Content-Security-Policy of this page. */
const MARKUP_PAGE = 'assets/document.html';

/**
 * The one place where documents of others are shown: a report's markup, or a page by its address.
 * The sandbox gives them an origin of their own, so that their scripts can't reach the session.
 */
@Component({
  selector: 'outside-frame',
  imports: [TranslatePipe],
  template: `
    @if (pdfAddress(); as file) {
      <iframe class="visible" [attr.title]="label() | translate" [attr.src]="file"></iframe>
    } @else {
      <iframe
        #frame
        sandbox="allow-scripts allow-forms allow-downloads allow-popups allow-popups-to-escape-sandbox"
        [class.visible]="isLoaded()"
        [attr.title]="label() | translate"
        [attr.src]="address()"
        (load)="onFrameLoad(frame)"
      ></iframe>
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
    }

    :host(.touch-scrolling) {
      overflow: scroll !important;
      -webkit-overflow-scrolling: touch !important;
    }

    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
      visibility: hidden;
    }

    .visible {
      visibility: visible;
    }
  `,
  host: { '[class.touch-scrolling]': 'hasTouchScrolling()' },
})
export class OutsideFrameComponent {
  readonly html = input<string | null>();
  readonly src = input<string | null>();
  /** Browsers show no PDF in a sandbox. Marked as one, a file can't run as a page either. */
  readonly pdf = input<Blob | null>();
  /** What a screen reader calls the frame. */
  readonly label = input('ui.report', { transform: or<UiText>('ui.report') });

  /** The page at `src` is there; the empty one that a frame begins with doesn't count. */
  readonly onLoad = output();

  private readonly sanitizer = inject(DomSanitizer);

  /** Null leaves the document that is shown. */
  private readonly lastHtml = linkedSignal<string | null | undefined, string | null>({
    source: this.html,
    computation: (html, previous) => html ?? previous?.value ?? null,
  });

  protected readonly address = computed(() => {
    const address = this.lastHtml() === null ? safeUrl(this.src()) : MARKUP_PAGE;
    return address && this.sanitizer.bypassSecurityTrustResourceUrl(address);
  });
  protected readonly pdfAddress = signal<SafeResourceUrl | null>(null);
  protected readonly isLoaded = computed(() => !!this.address());
  /** The page that shows markup, once it listens. */
  private readonly markupPage = signal<Window | null>(null);
  protected readonly hasTouchScrolling = signal(false);

  constructor() {
    this.followPdf();
    effect(() => this.markupPage()?.postMessage(this.lastHtml(), '*'));
    if (environment.platform === 'mobile') this.scrollByTouch();
  }

  protected onFrameLoad({ src, contentWindow }: HTMLIFrameElement): void {
    if (!src) return;
    if (this.lastHtml() === null) this.onLoad.emit();
    else this.markupPage.set(contentWindow);
  }

  private followPdf(): void {
    effect((onCleanup) => {
      const file = this.pdf();
      if (!file) return this.pdfAddress.set(null);
      const address = URL.createObjectURL(new Blob([file], { type: 'application/pdf' }));
      this.pdfAddress.set(this.sanitizer.bypassSecurityTrustResourceUrl(address));
      onCleanup(() => URL.revokeObjectURL(address));
    });
  }

  /** The phone's web view takes the style only once the document is there. */
  private scrollByTouch(): void {
    effect((onCleanup) => {
      if (!this.isLoaded()) return;
      const timer = setTimeout(() => this.hasTouchScrolling.set(true), TOUCH_SCROLLING_PAUSE);
      onCleanup(() => clearTimeout(timer));
    });
  }
}
