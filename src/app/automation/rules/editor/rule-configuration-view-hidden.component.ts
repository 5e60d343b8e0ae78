import { Component } from '@angular/core';
import { RuleConfigurationViewComponent } from '../configuration/rule-configuration-view.component';

/** Out of sight, the criteria still tell the store whether they are valid. */
@Component({
  selector: 'rule-configuration-view-hidden',
  imports: [RuleConfigurationViewComponent],
  template: `<rule-configuration-view />`,
  styles: `
    :host {
      display: none;
    }
  `,
})
export class RuleConfigurationViewHiddenComponent {}
