import { Component, input } from '@angular/core';
import { TabBase } from '@app/ui/display/tab.base';

/** One way to start an appraisal. Its content lives on while another one is shown. */
@Component({
  selector: 'new-appraisal-tab',
  template: `
    <div role="tabpanel" [class.hidden]="!active()" [attr.aria-label]="title()">
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  providers: [{ provide: TabBase, useExisting: NewAppraisalTabComponent }],
})
export class NewAppraisalTabComponent extends TabBase {
  /** The mark that tests find the tab by. */
  readonly qa = input<string>();
}
