import { Component } from '@angular/core';
import { SidebarTogglerComponent } from '../sidebar/sidebar-toggler.component';
import { TranslatePipe } from '../translation/translate.pipe';

/** Stands in for the areas that are still to come, and goes away with the last of them. */
@Component({
  selector: 'not-built-page',
  imports: [SidebarTogglerComponent, TranslatePipe],
  template: `
    <sidebar-toggler />
    <h1>{{ 'notBuilt.title' | translate }}</h1>
    <p>{{ 'notBuilt.text' | translate }}</p>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      align-content: center;
      justify-items: center;
      gap: 8px;
      min-height: 60vh;
      padding: 24px;
      text-align: center;
    }
    sidebar-toggler {
      position: absolute;
      top: 16px;
      left: 16px;
    }
    h1 {
      margin: 0;
      font-size: 20px;
    }
    p {
      margin: 0;
      max-width: 40ch;
    }
  `,
})
export class NotBuiltPageComponent {}
