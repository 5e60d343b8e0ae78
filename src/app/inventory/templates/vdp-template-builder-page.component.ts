/*
 * Connects the template store to the shared record browser page. The base class brings the common
 * behaviour, and this class supplies the store, the texts of the header and the two ways of moving
 * between records. The store is told of the landing once, when the page is constructed.
 */
import { Component, computed, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { EmptyRecordListComponent } from '@app/ui/records/empty-record-list.component';
import { NewRecordButtonComponent } from '@app/ui/records/new-record-button.component';
import { RecordBrowserFrameComponent } from '@app/ui/records/record-browser-frame.component';
import { RecordBrowserPageBase } from '@app/ui/records/record-browser-page.base';
import { RecordBrowserRowComponent } from '@app/ui/records/record-browser-row.component';
import type { VdpTemplate, VdpTemplateFormValue } from './vdp-template';
import { VdpTemplateDisplayComponent } from './vdp-template-display.component';
import { VdpTemplateFormComponent } from './vdp-template-form.component';
import type { VdpTemplatesState } from './vdp-templates-state';
import { VdpTemplatesStore } from './vdp-templates.store';

@Component({
  selector: 'vdp-template-builder-page',
  imports: [
    EmptyRecordListComponent,
    NewRecordButtonComponent,
    RecordBrowserFrameComponent,
    RecordBrowserRowComponent,
    TranslatePipe,
    VdpTemplateDisplayComponent,
    VdpTemplateFormComponent,
  ],
  templateUrl: './vdp-template-builder-page.component.html',
  styleUrl: '../../ui/records/record-browser-page.scss',
})
export class VdpTemplateBuilderPageComponent extends RecordBrowserPageBase<
  VdpTemplate,
  VdpTemplateFormValue,
  VdpTemplatesState
> {
  /**
   * Has to stand above the state field, whose initialiser reads it; fields are set in the order
   * they are written.
   */
  protected readonly store = inject(VdpTemplatesStore);

  protected readonly state = this.store.selectSignal((state) => state);
  protected readonly title = inject(WindowService).selectSignal(({ isMobile }) =>
    isMobile ? 'templateBuilder.vdp.title.mobile' : 'templateBuilder.vdp.title',
  );
  /**
   * Names product settings as the way back only when no back URL was given.
   */
  protected readonly backLabel = computed(() =>
    this.hasBackUrl() ? 'common.backWithArrow' : 'common.backToProductSettings',
  );

  constructor() {
    super(ComponentName.VdpTemplateBuilderPageComponent, 'vdp-template-form');
    // Comes after super, because the store field is not set until the base constructor has
    // returned.
    this.store.onLanding();
  }

  protected open(id: number): Promise<unknown> {
    // Passes the back URL on in the query, so that going from one template to the next doesn't
    // lose it.
    return this.navService.goToVdpTemplate(id, this.navService.preservedBackUrlQueryParam());
  }

  /**
   * A new template has no id to return to, so the choice of what to show next is left to the
   * store.
   */
  protected leaveNew(): void {
    this.store.navigateToFirstRecordOrDefaultView();
  }
}
