/*
 * Renders one fixed heading, without inputs or state.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'user-settings-view',
  template: `<h2>user-settings-view works!</h2>`,
})
export class UserSettingsViewComponent {}
