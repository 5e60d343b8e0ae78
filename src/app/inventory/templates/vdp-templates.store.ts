/*
 * Supplies RecordBrowserStore with what is particular to the dealership's templates: the API
 * calls, the route, the message keys and the form values. Moving between templates goes through
 * navService, with the back address kept in the query. The active template choices and the
 * template variables are fetched here as well, each behind its own loading flag in the state, and
 * their failures go to fail.
 */
import { Injectable, inject } from '@angular/core';
import {
  type MoveOutcome,
  type RecordBrowserSource,
  RecordBrowserStore,
} from '@app/ui/records/record-browser.store';
import {
  VDP_TEMPLATE_BUILDER_PATH,
  type VdpTemplate,
  VdpTemplateFormValue,
  VdpTemplateRouteParam,
} from './vdp-template';
import { VdpTemplatesState } from './vdp-templates-state';
import { VdpTemplatesApi } from './vdp-templates.api';

/** The dealership's templates, for the pages that edit them and for those that use them. */
@Injectable({ providedIn: 'root' })
export class VdpTemplatesStore extends RecordBrowserStore<
  VdpTemplate,
  VdpTemplateFormValue,
  VdpTemplatesState
> {
  private readonly api = inject(VdpTemplatesApi);

  protected readonly source: RecordBrowserSource<VdpTemplate, VdpTemplateFormValue> = {
    // The API gets archived as true or null, never as false.
    fetch: ({ search, archived }) =>
      this.api.fetchTemplates({ search, archived: archived || null }),
    create: (formValue) => this.api.createTemplate(formValue),
    save: (id, formValue) => this.api.patchTemplate(id, formValue),
    archive: (ids) => this.api.archiveTemplates(ids),
    unarchive: (ids) => this.api.unarchiveTemplates(ids),
  };
  protected readonly path = VDP_TEMPLATE_BUILDER_PATH;
  protected readonly idParam = VdpTemplateRouteParam.TEMPLATE_ID;
  protected readonly texts = {
    saved: 'templateBuilder.vdp.alert.templateSaved.success',
    notSaved: 'templateBuilder.vdp.alert.templateSaved.error',
  };
  protected override readonly isBackHiddenForNew = true;

  constructor() {
    super(VdpTemplatesState.create());
  }

  /**
   * The variables are fetched without being awaited, so the landing does not wait for them.
   */
  override onLanding(): void {
    super.onLanding();
    void this.fetchTemplateVariables();
  }

  /**
   * A call made while another is running returns at once, without waiting for that one: its caller
   * cannot count on the choices being there.
   */
  async fetchActiveTemplateChoices(): Promise<void> {
    if (this.state.isLoadingActiveTemplateChoices) return;
    this.setState({ isLoadingActiveTemplateChoices: true });
    try {
      const templates = await this.api.fetchTemplates();
      // Ids become strings here: a template with id 7 is offered as id '7', with its title as the
      // label.
      this.setState({
        activeTemplateChoices: templates.map(({ id, title }) => ({ id: String(id), label: title })),
      });
    } catch (error) {
      this.fail(error);
    } finally {
      // Reset in finally, since a flag left on after a failure would make each later call return
      // at the guard.
      this.setState({ isLoadingActiveTemplateChoices: false });
    }
  }

  /**
   * With no records loaded, the id passed on is null.
   */
  navigateToFirstRecordOrDefaultView(): void {
    const [first] = this.state.records;
    void this.navService.goToVdpTemplate(
      first?.id ?? null,
      this.navService.preservedBackUrlQueryParam(),
    );
  }

  protected textOfMove({ isArchived, isMany, hasFailed }: MoveOutcome): string {
    const what = isMany ? 'templates' : 'template';
    const moved = isArchived ? 'Archived' : 'Unrchived';
    // Two templates archived without failure give
    // 'templateBuilder.vdp.alert.templatesArchived.success'.
    return `templateBuilder.vdp.alert.${what}${moved}.${hasFailed ? 'error' : 'success'}`;
  }

  protected formValueOf(record: VdpTemplate | null): VdpTemplateFormValue {
    return VdpTemplateFormValue.create(record ?? {});
  }

  protected newFormValue(): VdpTemplateFormValue {
    return VdpTemplateFormValue.create();
  }

  protected goTo(id: number): void {
    void this.navService.goToVdpTemplate(id, this.navService.preservedBackUrlQueryParam());
  }

  protected leaveRecord(): void {
    this.navigateToFirstRecordOrDefaultView();
  }

  async fetchTemplateVariables(): Promise<void> {
    if (this.state.isLoadingTemplateVariables) return;
    this.setState({ isLoadingTemplateVariables: true });
    try {
      const templateVariables = await this.api.fetchTemplateVariables();
      this.setState({ templateVariables });
    } catch (error) {
      this.fail(error);
    } finally {
      this.setState({ isLoadingTemplateVariables: false });
    }
  }
}
