/*
 * Frames the demo pages with a bar of links that stays in view while scrolling, a title, and the
 * router outlet in which the chosen page appears. The links are built from the keys of
 * GALLERY_PAGES, so a new entry there adds a link without a change here. A key serves both as the
 * link's text and as its path, resolved relative to the current route.
 */
import { Component } from '@angular/core';
import { RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { GALLERY_PAGES } from './gallery-pages';

/** Every control in each of its states and looks, one page for each group. */
@Component({
  selector: 'controls-gallery',
  imports: [RouterLink, RouterLinkActive, RouterOutlet, TranslationComponent],
  template: `
    <nav>
      @for (page of pages; track page) {
        <a [routerLink]="page" routerLinkActive="current" ariaCurrentWhenActive="page">{{
          page
        }}</a>
      }
    </nav>
    <div class="page">
      <h1><translation t="demo.title" /></h1>
      <router-outlet />
    </div>
  `,
  styles: `
    :host {
      display: block;
      overflow: auto;
      width: 100%;
      height: 100%;
      background: var(--color-white);
    }

    nav {
      position: sticky;
      z-index: 100;
      top: 0;
      display: flex;
      gap: var(--space-5);
      overflow-x: auto;
      padding: var(--space-3) var(--space-5);
      border-bottom: 1px solid var(--color-iron);
      background: var(--color-alabaster);
    }

    a {
      flex: none;
      color: var(--color-dark-grey);
      text-decoration: none;
    }

    .current {
      color: var(--color-blue);
      font-family: var(--font-medium);
    }

    h1 {
      margin-bottom: var(--space-6);
      font: var(--text-page-title) / 28px var(--font-medium);
    }

    .page {
      max-width: 1280px;
      padding: var(--space-5);
    }
  `,
})
export class GalleryComponent {
  /**
   * Read once, when the component is built; the key order of the object is the order of the links.
   * Keys are unique within an object, which lets the template track a link by its name alone.
   */
  protected readonly pages = Object.keys(GALLERY_PAGES);
}
