/*
 * Shows the latest banner configuration as a strip, with a button when it has a link. The
 * configuration flows from the service through a signal into both the template and the host class,
 * so the strip and the class depend on the same text.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { filter } from 'rxjs';
import { BannerService } from './banner.service';

/** The strip above the page with a message and an optional link. */
@Component({
  selector: 'banner',
  imports: [TranslationComponent],
  template: `
    @if (config(); as banner) {
      @if (banner.text) {
        <div class="strip" [style]="banner.styles">
          <translation class="banner-text" [t]="banner.text" />
          @if (banner.link; as link) {
            <button type="button" class="banner-link" (click)="link.handler()">
              <translation [t]="link.text" />
            </button>
          }
        </div>
      }
    }
  `,
  styles: `
    .strip {
      display: flex;
      align-items: center;
      gap: 8px;
      height: 40px;
      padding: 0 16px;
      color: var(--color-white);
      background: var(--color-royal-blue);
      font-size: 14px;
    }

    .banner-text {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .banner-link {
      text-decoration: underline;
      white-space: nowrap;
      cursor: pointer;
    }
  `,
  host: { '[class.showing]': '!!config()?.text' },
})
export class BannerComponent {
  /**
   * Undefined until the first real configuration, as the filter drops the initial null. A shown
   * banner therefore goes away through a configuration without text, not through null. The
   * subscription ends with the component.
   */
  protected readonly config = toSignal(
    inject(BannerService).bannerConfig.pipe(filter((config) => !!config)),
  );
}
