import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TabBase } from './tab.base';

/** Shows its content while it is the active tab of `tabs`; a hidden content keeps its state. */
@Component({
  selector: 'tab',
  imports: [TranslatePipe],
  template: `
    <div
      class="pane"
      role="tabpanel"
      [class.hidden]="!active()"
      [attr.aria-label]="title() | translate"
    >
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  providers: [{ provide: TabBase, useExisting: TabComponent }],
})
export class TabComponent extends TabBase {}
