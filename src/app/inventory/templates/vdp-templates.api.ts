/*
 * Exchanges templates, their tags, rendered descriptions and custom options with the back end. The
 * private helpers at the end turn the observables of the HTTP service into promises. Template
 * changes are posted or patched directly, while option changes go through ChangeSender, together
 * with a readBack that looks in a fresh list for what was sent.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { ChangeSender } from '@app/core/session/http/change-sender';
import type { Outcome } from '@app/core/session/http/outcome';
import type { QueryParams } from '@app/core/session/http/request';
import { hasTaken } from '@app/core/utils/changes-since';
import { compact } from '@app/core/utils/lists';
import { firstValueFrom } from 'rxjs';
import type { VdpOption } from '../vdp/vdp-option';
import { VdpTemplate, VdpTemplateFormValue, VdpTemplateVariable } from './vdp-template';

type Id = number | string;

export interface RenderPayload {
  vin: string;
  template1: number;
  template2?: number | null;
}

/**
 * The closing slash lets an id or action be appended as it is: template 7 is patched at
 * 'api/inventory/vdp-templates/7/'.
 */
const TEMPLATES = 'api/inventory/vdp-templates/';
const VARIABLES = 'api/inventory/vdp-template-variables/';
const OPTIONS = 'api/inventory/vdp-options/';

/** What the dealership writes about its vehicles: templates, their tags, and options of its own. */
@Injectable({ providedIn: 'root' })
export class VdpTemplatesApi {
  private readonly brontide = inject(BrontideService);
  private readonly sender = inject(ChangeSender);

  async fetchTemplates(queryParams: QueryParams = {}): Promise<VdpTemplate[]> {
    // A null reply becomes an empty list, so callers can always iterate.
    return (await this.get<VdpTemplate[] | null>(TEMPLATES, queryParams)) ?? [];
  }

  createTemplate(formValue: VdpTemplateFormValue): Promise<VdpTemplate> {
    // Builds the body from title and template alone; other fields of the object passed in are not
    // sent.
    return this.post(TEMPLATES, VdpTemplateFormValue.create(formValue));
  }

  patchTemplate(id: Id | null, formValue: VdpTemplateFormValue): Promise<VdpTemplate> {
    // Rejects instead of throwing, as the method isn't async and callers expect a promise. An id
    // of 0 or '' counts as missing too.
    if (!id) return Promise.reject('id is required');
    return this.patch(`${TEMPLATES}${id}/`, VdpTemplateFormValue.create(formValue));
  }

  archiveTemplates(ids: readonly (number | null)[]): Promise<unknown> {
    return this.move('archive_list', ids);
  }

  unarchiveTemplates(ids: readonly (number | null)[]): Promise<unknown> {
    return this.move('unarchive_list', ids);
  }

  async fetchTemplateVariables(): Promise<VdpTemplateVariable[]> {
    const reply = await this.get<{ variable: string; name: string }[]>(VARIABLES);
    // The variable becomes the id, which is the key that goes between the braces; the name is only
    // for display.
    return reply.map(({ variable, name }) => ({ id: variable, label: name }));
  }

  /** The text of one or two templates, filled in for a vehicle. */
  async renderDescription({ vin, template1, template2 }: RenderPayload): Promise<string | null> {
    // Thrown inside an async method, so callers see these errors as rejections, before a request
    // is made.
    if (!vin) throw new Error('payload.vin is required.');
    if (!template1) throw new Error('payload.template1 is required.');
    const reply = await this.get<{ vdp_description: string | null }>(
      `${BrontideEndpoints.InventoryItem(vin)}/render_vdp/`,
      { vin, template1, template2 },
    );
    return reply.vdp_description;
  }

  async fetchCustomOptions(): Promise<VdpOption[]> {
    const options = await this.get<VdpOption[]>(OPTIONS);
    // Archived options are dropped here, which the readBack of updateOption relies on.
    return options.filter(({ archived }) => !archived);
  }

  createOption(option: VdpOption): Promise<Outcome<VdpOption>> {
    const { name } = option;
    // The name identifies the new option, both in the once key and when reading back, because the
    // id in the reply may not have been received.
    return this.sender.send<VdpOption>({
      once: `option ${name}`,
      send: () => this.post(OPTIONS, option),
      readBack: async () => (await this.fetchCustomOptions()).find((one) => one.name === name),
    });
  }

  /** The given fields alone: somebody else may have changed the others. */
  updateOption(change: Partial<VdpOption>): Promise<Outcome<Partial<VdpOption>>> {
    return this.sender.send({
      send: () => this.patch<Partial<VdpOption>>(`${OPTIONS}${change.id}/`, change),
      readBack: async () => {
        const now = (await this.fetchCustomOptions()).find(({ id }) => id === change.id);
        // An archived option vanishes from the fetched list, so its absence shows that the change
        // was taken. The change itself is returned then, as there is no record left to return.
        if (change.archived) return now ? null : change;
        // Being in the list isn't enough for other changes: the option must also hold the new
        // values.
        return now && hasTaken(now, change) ? now : null;
      },
    });
  }

  archiveOption(id: Id): Promise<Outcome<Partial<VdpOption>>> {
    // The id is made a number because readBack compares with ===, and '12' would never match 12.
    return this.updateOption({ id: Number(id), archived: new Date().toISOString() });
  }

  private async move(action: string, ids: readonly (number | null)[]): Promise<unknown> {
    // Drops the nulls, so [null, 4] posts [4]; if nothing remains, no request is made and the
    // result is null.
    const body = compact(ids);
    return body.length > 0 ? this.post(`${TEMPLATES}${action}/`, body) : null;
  }

  private get<Reply>(endpoint: string, queryParams: QueryParams = {}): Promise<Reply> {
    // Takes the first value and unsubscribes; an observable that ends without one makes the
    // promise reject.
    return firstValueFrom(this.brontide.getJson<Reply>({ endpoint, queryParams }));
  }

  private post<Reply>(endpoint: string, body: unknown): Promise<Reply> {
    return firstValueFrom(this.brontide.postJson<Reply>({ endpoint, body }));
  }

  private patch<Reply>(endpoint: string, body: unknown): Promise<Reply> {
    return firstValueFrom(this.brontide.patchJson<Reply>({ endpoint, body }));
  }
}
