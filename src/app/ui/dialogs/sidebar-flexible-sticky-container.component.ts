import { Component } from '@angular/core';

/** A column whose upper part scrolls while the lower part stays at the bottom. */
@Component({
  selector: 'sidebar-flexible-sticky-container',
  template: `
    <div class="flexible"><ng-content select="[flexibleContent]" /></div>
    <div class="stuck"><ng-content select="[stuckToBottomContent]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      padding: 10px 18px;
      background: var(--color-white);
    }

    .flexible {
      flex: 1;
      overflow: hidden auto;
      min-height: 0;
    }

    .stuck {
      margin-top: auto;
      padding: 0 10px;
    }
  `,
})
export class SidebarFlexibleStickyContainerComponent {}
