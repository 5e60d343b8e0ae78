/*
 * Offers its template a fixed list of browsers, each with a name and an image file.
 */
import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** The browsers that work; also a page of its own without scripts, `src/error`. */
@Component({
  selector: 'unsupported-browser',
  imports: [BrontIconComponent, TranslationComponent],
  templateUrl: './unsupported-browser.component.html',
  styleUrl: './unsupported-browser.component.scss',
})
export class UnsupportedBrowserComponent {
  /**
   * Protected, so the template can read it but other classes cannot. A further entry needs its
   * image file as well.
   */
  protected readonly browsers = [
    { name: 'Chrome', file: 'chrome.png' },
    { name: 'Firefox', file: 'firefox.png' },
    { name: 'Safari', file: 'safari.png' },
    { name: 'Edge', file: 'edge.png' },
  ];
}
