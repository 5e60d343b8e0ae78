/*
 * Sends the requests about scanners and their possible owners, and turns the replies into the
 * types that the dialog works with. Each request becomes a promise that rejects when it fails, so
 * catching is left to the caller. Scanners go through one back-end service and the user list
 * through another. The error mapping at the end sends nothing: it only picks the texts for an
 * alert.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BrontideService, type PagedReply } from '@app/core/session/brontide/brontide.service';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { sortBy } from 'lodash-es';
import { firstValueFrom } from 'rxjs';
import { KestrinDevice, type RawKestrinDevice } from './kestrin-device';

export const KestrinDeviceErrorCode = { AlreadyExists: 'already_exists' } as const;

/** What is sent of a scanner: its owner goes by the number of the account. */
export interface KestrinDeviceBody {
  id?: number;
  module_id?: string | null;
  attribution: string | null;
  account: number | null;
}

export interface AlertTexts {
  title: string;
  description: string;
  buttonText: string;
}

interface ListedUser {
  account: {
    id: number;
    verified: boolean;
    is_archived: boolean;
    user: { first_name: string | null; last_name: string | null };
  };
}

const LIST = '/api/obd/device/';
const EVERYBODY = JSON.stringify({ defaultAggregator: 'or', filters: [] });

@Injectable({ providedIn: 'root' })
export class KestrinDeviceApiService {
  private readonly brontideService = inject(BrontideService);
  private readonly vexaApi = inject(VexaApiService);

  async fetchDevices(): Promise<KestrinDevice[]> {
    const reply = await firstValueFrom(
      this.brontideService.getJson<Partial<PagedReply<RawKestrinDevice>>>({ endpoint: LIST }),
    );
    // A reply without results counts as an empty list, while a failed request rejects, so the
    // caller can tell the two apart.
    return (reply.results ?? []).map((raw) => KestrinDevice.fromRaw(raw));
  }

  checkIfHasDeviceAssignedAsync(id: number): Promise<unknown> {
    const endpoint = `${LIST}${id}/is_assigned/`;
    return firstValueFrom(this.brontideService.getJson({ endpoint }));
  }

  async createDevice(body: KestrinDeviceBody): Promise<KestrinDevice> {
    const request = { endpoint: LIST, body };
    return KestrinDevice.fromRaw(await firstValueFrom(this.brontideService.postJson(request)));
  }

  /**
   * The id has to be in the body, though its type lets it be left out, because the path is built
   * from it. The other fields may be sent singly.
   */
  async updateDevice(body: Partial<KestrinDeviceBody>): Promise<KestrinDevice> {
    const request = { endpoint: `${LIST}${body.id}/`, body };
    return KestrinDevice.fromRaw(await firstValueFrom(this.brontideService.patchJson(request)));
  }

  removeDevice(id: number): Promise<unknown> {
    return firstValueFrom(this.brontideService.delete({ endpoint: `${LIST}${id}/` }));
  }

  /** The dealership's verified users. */
  async fetchOwnerChoices(): Promise<Choice<number>[]> {
    const users = await firstValueFrom(
      this.vexaApi.getJson<ListedUser[]>({
        endpoint: 'api/user-management/unarchived/',
        queryParams: { query: EVERYBODY },
      }),
    );
    // Archived users stay in the choices, greyed out, so that a scanner that still belongs to one
    // can show its owner.
    const choices = users
      .filter(({ account }) => account.verified)
      .map(({ account: { id, is_archived, user } }) => ({
        id,
        label: joinNonEmpty([user.first_name, user.last_name], ' '),
        data: { archived: is_archived, greyedOut: is_archived },
      }));
    // Compared in lower case, as capitals would otherwise all sort before small letters.
    return sortBy(choices, ({ label }) => label.toLowerCase());
  }

  getAlertTranslationsFromError(error: unknown): AlertTexts | null {
    // Takes two shapes: a failed HTTP reply, whose body is in its error field, and the bare object
    // that the device service passes when it finds the duplicate itself.
    const body = error instanceof HttpErrorResponse ? error.error : error;
    const code = (body as { module_id?: unknown } | null)?.module_id;
    // The conversion to text lets a list with one entry match too: ['already_exists'] becomes
    // 'already_exists'. A missing code becomes 'undefined' and gives null.
    if (String(code) !== KestrinDeviceErrorCode.AlreadyExists) return null;
    return {
      title: 'kestrin.error.alreadyAssigned.title',
      description: 'kestrin.error.alreadyAssigned.description',
      buttonText: 'common.gotIt!',
    };
  }
}
