import { Component, computed, inject } from '@angular/core';
import { RecordBrowserFrameComponent } from '@app/address-book/record-browser/record-browser-frame.component';
import { RecordBrowserPageBase } from '@app/address-book/record-browser/record-browser-page.base';
import { ComponentName } from '@app/shell/common/component-name';
import { WindowService } from '@app/shell/state/window.service';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { VdpCreateTemplateButtonComponent } from './vdp-create-template-button.component';
import type { VdpTemplate, VdpTemplateFormValue } from './vdp-template';
import { VdpTemplateBrowserRowComponent } from './vdp-template-browser-row.component';
import { VdpTemplateDisplayComponent } from './vdp-template-display.component';
import { VdpTemplateFormComponent } from './vdp-template-form.component';
import { VdpTemplatesEmptyListDisplayComponent } from './vdp-templates-empty-list-display.component';
import type { VdpTemplatesState } from './vdp-templates-state';
import { VdpTemplatesStore } from './vdp-templates.store';

@Component({
  selector: 'vdp-template-builder-page',
  imports: [
    RecordBrowserFrameComponent,
    TranslatePipe,
    VdpCreateTemplateButtonComponent,
    VdpTemplateBrowserRowComponent,
    VdpTemplateDisplayComponent,
    VdpTemplateFormComponent,
    VdpTemplatesEmptyListDisplayComponent,
  ],
  templateUrl: './vdp-template-builder-page.component.html',
  styleUrl: '../../address-book/record-browser/record-browser-page.scss',
})
export class VdpTemplateBuilderPageComponent extends RecordBrowserPageBase<
  VdpTemplate,
  VdpTemplateFormValue,
  VdpTemplatesState
> {
  protected readonly store = inject(VdpTemplatesStore);

  protected readonly state = this.store.selectSignal((state) => state);
  protected readonly title = inject(WindowService).selectSignal(({ isMobile }) =>
    isMobile ? 'templateBuilder.vdp.title.mobile' : 'templateBuilder.vdp.title',
  );
  protected readonly backLabel = computed(() =>
    this.hasBackUrl() ? 'common.backWithArrow' : 'common.backToProductSettings',
  );

  constructor() {
    super(ComponentName.VdpTemplateBuilderPageComponent);
    this.store.onLanding();
  }

  protected open(id: number): Promise<unknown> {
    return this.navService.goToVdpTemplate(id, this.navService.preservedBackUrlQueryParam());
  }

  protected leaveNew(): void {
    this.store.navigateToFirstRecordOrDefaultView();
  }
}
