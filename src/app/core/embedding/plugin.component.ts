/*
 * Shows a centred card with a logo and a translated heading, and offers no action of its own. The
 * base class enters the page in the navigation state when it is created and again whenever a
 * navigation ends while it is shown.
 */
import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** Where the browser tool lands after the login. */
@Component({
  selector: 'plugin',
  imports: [TranslatePipe],
  template: `
    <div class="card">
      <img src="assets/images/logos/tavren-logo-dark.svg" alt="Tavren" />
      <h1>{{ 'loginSuccessfull' | translate }}</h1>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 100dvh;
      padding: 24px;
      background: var(--color-blue-stone) url('/assets/images/auth0-background.svg') center / cover;
    }
    .card {
      display: grid;
      justify-items: center;
      gap: 24px;
      padding: 40px;
      border-radius: 8px;
      background: var(--color-white);
      color: var(--color-blue-stone);
      text-align: center;
    }
    img {
      max-width: 200px;
    }
  `,
})
export class PluginComponent extends BasePageComponent {
  constructor() {
    // `NavStore.componentName()` reports the page under this name.
    super(ComponentName.PluginComponent);
  }
}
