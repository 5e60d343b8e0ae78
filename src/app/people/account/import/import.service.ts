/*
 * Holds the state of the import form and uploads the chosen file to one of two endpoints. The page
 * calls resetState, then startAs, then setFormData for each edit, with formValid following from
 * the form. submitFile picks the endpoint, and both ways meet in upload, which sends through
 * ChangeSender and turns the outcome into errors or into an event on validFileImportStarted$.
 * Whether that stream has a subscriber also decides if errors are raised as notifications.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { Choice } from '@app/core/common/choices';
import { Translatable } from '@app/core/common/translatable';
import { BrontideService, type FileUpload } from '@app/core/session/brontide/brontide.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import type { Outcome } from '@app/core/session/http/outcome';
import { AppraisalImportProps, TolvanUserCreds } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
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
  /**
   * Only an explicit false counts as a refusal; see errorsOf.
   */
  is_valid: boolean;
  messages?: string[];
}

/**
 * The disposition that goes with an attribution. One that is not listed, such as TRADE, has none
 * and is sent as null.
 */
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
  private readonly changes = inject(ChangeSender);

  /**
   * Besides announcing imports it shows whether the page is open: tell looks at its observers. Any
   * subscriber that lives longer than the page would therefore silence the notifications.
   */
  private readonly started$ = new Subject<string>();
  /** The name of each file whose import has started. */
  readonly validFileImportStarted$ = this.started$.asObservable();

  constructor() {
    super(ImportState.create());
    // The service lives as long as the application, and its state holds credentials and a file
    // that must not pass to the next user.
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  /**
   * Keeps formValid in step with the form, so that setFormData writes formData alone and no caller
   * sets the flag.
   */
  protected override fieldsThatFollow({ formData }: ImportState): Partial<ImportState> {
    return { formValid: this.hasValidFormValue(formData) };
  }

  /**
   * Inventory takes all four rights together. With the others granted, an inventory_source of 100
   * gives two choices and one of 12 gives one. Without a user the comparison fails and active
   * appraisals remain.
   */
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

  /**
   * Merges into the present form: fields that are not named keep their values.
   */
  setFormData(partial: Partial<ImportFormData>): void {
    this.setState({ formData: { ...this.state.formData, ...partial } });
  }

  /**
   * Settles each field on its own, so a given name can go with the region of the logged-in user.
   * Only null and undefined fall back; a region of 0 or an empty name is kept. The values are
   * taken at the time of the call and don't follow the user afterwards.
   */
  startAs({ userRegion, userFullName, notifyEmail, creds }: Importer): void {
    const { profile, email } = this.vexaService.user ?? {};
    this.setState({
      userRegion: toStringOrNull(userRegion ?? profile?.region),
      userFullName: userFullName ?? profile?.contact_name ?? null,
      notifyEmail: notifyEmail ?? email ?? null,
      creds: creds ?? TolvanUserCreds.create(this.tolvan.authParamsDict()),
    });
  }

  /**
   * Clears the importer along with the form, so startAs has to be called again before a submit.
   */
  resetState(partial: Partial<ImportState> = {}): void {
    this.setState(ImportState.create(partial));
  }

  resetErrors(): void {
    this.setState({ errors: [] });
  }

  /** Callers submit a valid form only. */
  submitFile(): void {
    const { formData, userRegion, notifyEmail, userFullName, creds } = this.state;
    const { file, destination, attribution, disposition } = formData;
    // Narrows the type for the calls below; a valid form has a file.
    if (!file) return;
    const isCustom = attribution === AppraisalAttribution.CUSTOM;
    // The custom text takes the place of the code: CUSTOM with the text "Fair" is sent as
    // attribution "Fair". These parameters go with active appraisals only; the inventory endpoint
    // gets just the file.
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
    try {
      // Throws when the parameters do not meet the endpoint's needs. That is caught before upload
      // begins, so nothing is posted and isLoading is never set.
      AppraisalImportProps.validate(params);
    } catch (error) {
      logError(error);
      this.tell([new Translatable('appraisalImport.accountIncomplete')]);
      return;
    }
    await this.upload({
      endpoint: 'appraisals/upload/',
      fileKey: 'fileKey',
      file,
      queryParams: params,
    });
  }

  importToInventory(file: File): Promise<void> {
    return this.upload({ endpoint: 'api/inventory/items/import_csv/', fileKey: 'file', file });
  }

  /**
   * The user's own choice counts for CUSTOM alone. With SHOWROOM, for example, the result is
   * Prospect whatever the form holds.
   */
  getDispositionByAttribution(
    attribution: AppraisalAttribution,
    disposition: AppraisalDisposition,
  ): AppraisalDisposition | null {
    if (attribution === AppraisalAttribution.CUSTOM) return disposition;
    return dispositions[attribution] ?? null;
  }

  /**
   * Attribution, file and destination are needed in any case; CUSTOM needs its text and a
   * disposition too. A file with the default attribution is valid at once, but after a switch to
   * CUSTOM it is not until the text is filled in.
   */
  hasValidFormValue(formData: ImportFormData): boolean {
    const { attribution, file, destination, attributionCustomValue, disposition } = formData;
    const isCustom = attribution === AppraisalAttribution.CUSTOM;
    return (
      allTrue([attribution, file, destination]) &&
      (!isCustom || allTrue([attributionCustomValue, disposition]))
    );
  }

  /** Nobody can read whether a file has arrived, and twice it makes everything twice. */
  private async upload(request: FileUpload): Promise<void> {
    const { file, endpoint } = request;
    this.setState({ errors: [], isLoading: true });
    // The key identifies the file and where it goes. A file that was edited, or is sent to the
    // other endpoint, counts as a new import; changed notes or attribution do not. The post is
    // passed as a function so that ChangeSender can end without calling it, as it may when an
    // earlier outcome is unknown.
    const outcome = await this.changes.send({
      once: `import of ${file.name} ${file.size} ${file.lastModified} to ${endpoint}`,
      send: () => this.brontide.postFile<UploadReply | null>(request),
    });
    const errors = errorsOf(outcome);
    // Loading ends before the outcome is told, for success and failure alike. The file stays in
    // the form, so a refused one can be submitted again without choosing it anew.
    this.setState({ isLoading: false });
    if (errors.length) this.tell(errors);
    else this.started$.next(file.name);
  }

  private tell(errors: Translatable[]): void {
    // Set even when nobody is looking, so the state is the same in both cases; the notifications
    // below come on top.
    this.setState({ errors });
    // Whoever has left the page meanwhile doesn't see them there.
    if (this.started$.observed) return;
    for (const error of errors) this.notificationService.showError(error);
  }
}

/**
 * Turns an outcome into messages, where an empty list means that the import has started.
 */
function errorsOf(outcome: Outcome<UploadReply | null>): Translatable[] {
  if (outcome.kind === 'unknown') return [new Translatable('appraisalImport.unknownOutcome')];
  if (outcome.kind === 'taken') {
    const { is_valid, messages } = outcome.reply ?? {};
    // A reply that is null or lacks is_valid passes as a success. With false and no messages, the
    // general start error fills in, as an empty list would read as success.
    if (is_valid !== false) return [];
    return messages?.length ? Translatable.convertEach(messages) : [IMPORT_START_ERROR];
  }
  // What remains is a failure with an error. If the body has a detail it wins over file_format; a
  // body with neither, or an error that is not an HTTP response, gives the general start error.
  const body = outcome.error instanceof HttpErrorResponse ? outcome.error.error : null;
  return [Translatable.fromInput(body?.detail || body?.file_format || IMPORT_START_ERROR)];
}
