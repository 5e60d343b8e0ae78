import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { Choice } from '@app/core/common/choices';
import { Translatable } from '@app/core/common/translatable';
import { BrontideService, type FileUpload } from '@app/core/session/brontide/brontide.service';
import { logError } from '@app/core/session/http/errors';
import { AppraisalImportProps, TolvanUserCreds } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { answerWhileSame } from '@app/core/utils/still';
import { toStringOrNull } from '@app/core/utils/texts';
import { allTrue } from '@app/core/utils/values';
import { InventorySource } from '@app/people/users/model/inventory-source';
import { NotificationService } from '@app/ui/notifications/notification.service';
import {
  APPRAISAL_DISPOSITION,
  AppraisalAttribution,
  type AppraisalDisposition,
} from '@app/vehicle/record/model/codes';
import { Subject } from 'rxjs';
import {
  IMPORT_START_ERROR,
  ImportDestination,
  ImportDestinationChoice,
  ImportFormData,
  ImportState,
} from './import-state';

type Params = Record<string, string | null | undefined>;

/** Who imports. What is missing comes from the logged-in user. */
export interface Importer {
  userRegion?: number | string | null;
  userFullName?: string | null;
  notifyEmail?: string | null;
  creds?: TolvanUserCreds | null;
}

interface UploadReply {
  is_valid: boolean;
  messages?: string[];
}

const dispositions: Partial<Record<AppraisalAttribution, AppraisalDisposition>> = {
  [AppraisalAttribution.Acquisition]: APPRAISAL_DISPOSITION.Acquisition,
  [AppraisalAttribution.SERVICE_DRIVE]: APPRAISAL_DISPOSITION.Prospect,
  [AppraisalAttribution.SHOWROOM]: APPRAISAL_DISPOSITION.Prospect,
};

/** Sends a file of vehicles, out of which the back end makes appraisals or inventory. */
@Injectable({ providedIn: 'root' })
export class ImportService extends BaseStore<ImportState> {
  private readonly vexaService = inject(VexaService);
  private readonly brontide = inject(BrontideService);
  private readonly tolvan = inject(TolvanService);
  private readonly notificationService = inject(NotificationService);
  private readonly userScope = inject(UserScope);

  private readonly started$ = new Subject<string>();
  /** The name of each file whose import has started. */
  readonly validFileImportStarted$ = this.started$.asObservable();

  constructor() {
    super(ImportState.create());
    this.userScope.onEnd(() => this.resetForNewUser());
  }

  override setState(partial: Partial<ImportState>): ImportState | undefined {
    const { formData, formValid } = partial;
    if (!formData || formValid != null) return super.setState(partial);
    return super.setState({ ...partial, formValid: this.hasValidFormValue(formData) });
  }

  getDestinationChoices(): Choice<ImportDestination>[] {
    const { ACTIVE_APPRAISALS, INVENTORY } = ImportDestinationChoice;
    const profile = this.vexaService.user?.profile;
    const canImportInventory = allTrue([
      profile?.dealer?.is_updated_inventory_enabled,
      profile?.inventory_source === InventorySource.CSV_IMPORT,
      profile?.dealer?.enable_dealer_inventory,
      profile?.enable_inventory,
    ]);
    return canImportInventory ? [ACTIVE_APPRAISALS, INVENTORY] : [ACTIVE_APPRAISALS];
  }

  getRequirements(): string[] {
    return ['appraisalUploadRequirementFileTypeAndSize', 'appraisalUploadRequirementMaxRowCount'];
  }

  setFormData(partial: Partial<ImportFormData>): void {
    this.setState({ formData: { ...this.state.formData, ...partial } });
  }

  startAs({ userRegion, userFullName, notifyEmail, creds }: Importer): void {
    const { profile, email } = this.vexaService.user ?? {};
    this.resetState({
      userRegion: toStringOrNull(userRegion ?? profile?.region),
      userFullName: userFullName ?? profile?.contact_name ?? null,
      notifyEmail: notifyEmail ?? email ?? null,
      creds: creds ?? TolvanUserCreds.create(this.tolvan.authParamsDict()),
    });
  }

  resetState(partial: Partial<ImportState> = {}): void {
    this.setState({ ...ImportState.create(partial), formValid: false });
  }

  resetErrors(): void {
    this.setState({ errors: [] });
  }

  /** Callers submit a valid form only. */
  submitFile(): void {
    const { formData, userRegion, notifyEmail, userFullName, creds } = this.state;
    const { file, destination, attribution, disposition } = formData;
    if (!file) return;
    const isCustom = attribution === AppraisalAttribution.CUSTOM;
    const params: Params = {
      u: creds?.u,
      p: creds?.p,
      apiKey: creds?.apiKey,
      region: userRegion,
      fullName: userFullName,
      notifyEmail,
      attribution: isCustom ? formData.attributionCustomValue : attribution,
      disposition: this.getDispositionByAttribution(attribution, disposition),
      destination,
      notes: formData.notes,
      serviceDate: formData.serviceDate || '',
      serviceOrderNumber: formData.serviceOrderNumber || '',
      serviceReason: formData.serviceReason || '',
    };
    if (destination === ImportDestination.INVENTORY) void this.importToInventory(file);
    else void this.importToActiveAppraisals(file, params);
  }

  async importToActiveAppraisals(file: File, params: Params): Promise<void> {
    AppraisalImportProps.validate(params);
    this.setState({ errors: [], isLoading: true });
    try {
      const { is_valid, messages } = await this.upload<UploadReply>({
        endpoint: 'appraisals/upload/',
        fileKey: 'fileKey',
        file,
        queryParams: params,
      });
      if (!is_valid) return this.refuse(Translatable.convertEach(messages));
      this.started$.next(file.name);
      this.setState({ isLoading: false });
    } catch (error) {
      this.fail(error, IMPORT_START_ERROR);
    }
  }

  async importToInventory(file: File): Promise<void> {
    this.setState({ errors: [], isLoading: true });
    try {
      const endpoint = 'api/inventory/items/import_csv/';
      await this.upload({ endpoint, fileKey: 'file', file });
      this.started$.next(file.name);
      this.setState({ isLoading: false });
    } catch (error) {
      const body = error instanceof HttpErrorResponse ? error.error : null;
      this.fail(
        error,
        Translatable.fromInput(body?.detail || body?.file_format || IMPORT_START_ERROR),
      );
    }
  }

  getDispositionByAttribution(
    attribution: AppraisalAttribution,
    disposition: AppraisalDisposition,
  ): AppraisalDisposition | null {
    if (attribution === AppraisalAttribution.CUSTOM) return disposition;
    return dispositions[attribution] ?? null;
  }

  hasValidFormValue(formData: ImportFormData): boolean {
    const { attribution, file, destination, attributionCustomValue, disposition } = formData;
    const isCustom = attribution === AppraisalAttribution.CUSTOM;
    return (
      allTrue([attribution, file, destination]) &&
      (!isCustom || allTrue([attributionCustomValue, disposition]))
    );
  }

  /** A next user hears nothing of it. */
  private upload<Reply>(request: FileUpload): Promise<Reply> {
    return answerWhileSame(this.brontide.postFile<Reply>(request), () => this.userScope.current);
  }

  /** The failure is described without its address, whose query holds the user's key. */
  private fail(error: unknown, message: Translatable): void {
    console.error(message.key);
    logError(error);
    this.refuse([message]);
  }

  private refuse(errors: Translatable[]): void {
    this.setState({ errors, isLoading: false });
    // Whoever has left the page meanwhile doesn't see them there.
    if (this.started$.observed) return;
    for (const error of errors) this.notificationService.showError(error);
  }
}
