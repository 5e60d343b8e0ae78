/*
 * Fills the integrations view with a fixed heading; it has no state or inputs.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'user-integrations-view',
  template: `<h2>user-integrations-view works!</h2>`,
})
export class UserIntegrationsViewComponent {}
