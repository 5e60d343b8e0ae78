import { Injectable, Type, inject } from '@angular/core';
import type { MatDialogConfig } from '@angular/material/dialog';
import { Translatable, type TranslatableParams } from '@app/core/common/translatable';
import type { Flag } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { CredentialsDialogProps } from '@app/people/credentials/credentials-modal.component';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { Observable, filter, from } from 'rxjs';
import type { CredentialsFormValue, CredentialsService } from '../model/credentials';
import type { UserManagementState } from '../model/user-management-state';
import { type CreateUserModalResult, createUserModalData } from './create-user-data';

type CredentialsAnswer = Observable<CredentialsFormValue | undefined>;
type Answer = Observable<boolean | undefined>;

/**
 * Opens the dialogs about users at the call; each loads with its first use. The stream gives the
 * closing value once, also to late subscribers.
 */
@Injectable({ providedIn: 'root' })
export class UserManagementModalService {
  private readonly dialogs = inject(DialogService);
  private readonly vexaService = inject(VexaService);
  private readonly confirmService = inject(ConfirmService);

  createUserViaModal(
    state: UserManagementState,
    isClone: boolean,
  ): Observable<CreateUserModalResult | undefined> {
    return this.open(
      () => import('./create-user-modal.component').then((file) => file.CreateUserModalComponent),
      { data: createUserModalData(state, this.vexaService.user?.profile, isClone) },
    );
  }

  confirmArchiveUser(verified: Flag | null): Answer {
    return this.ask(verified ? 'archive' : 'archiveInvited');
  }

  confirmUnarchiveUser(verified: Flag | null): Answer {
    return this.ask(verified ? 'unarchive' : 'unarchiveInvited');
  }

  confirmArchiveMany(count: number): Observable<unknown> {
    return this.ask('archiveMany', { count }).pipe(filter(Boolean));
  }

  confirmUnarchiveMany(count: number): Observable<unknown> {
    return this.ask('unarchiveMany', { count }).pipe(filter(Boolean));
  }

  showKestrinModuleOwnerAlertModal(): Answer {
    return this.ask('scannerOwner');
  }

  openAutocheckModal(data: CredentialsDialogProps): CredentialsAnswer {
    return this.openCredentials('Autocheck', data);
  }

  openCarfaxModal(data: CredentialsDialogProps): CredentialsAnswer {
    return this.openCredentials(data.isCanadaUser ? 'CarfaxCanada' : 'Carfax', data);
  }

  openMonroneyModal(data: CredentialsDialogProps): CredentialsAnswer {
    return this.openCredentials('Monroney', data);
  }

  openKestrinDevicesModal(options: MatDialogConfig = {}): Observable<unknown> {
    return this.open(
      () =>
        import('@app/vehicle/scanner/devices/kestrin-devices-modal.component').then(
          (file) => file.KestrinDevicesModalComponent,
        ),
      options,
    );
  }

  private openCredentials(
    service: CredentialsService,
    props: CredentialsDialogProps,
  ): CredentialsAnswer {
    return this.open(
      () =>
        import('@app/people/credentials/credentials-modal.component').then(
          (file) => file.CredentialsModalComponent,
        ),
      { data: { ...props, service } },
    );
  }

  private ask(name: string, params: TranslatableParams = {}): Answer {
    const key = `userManagement.questions.${name}`;
    return this.confirmService.doBasicYesNoConfirm({
      title: new Translatable(`${key}.title`, params),
      description: `${key}.description`,
      confirmLabel: `${key}.confirm`,
      cancelLabel: 'common.cancel',
    });
  }

  private open<Answer>(
    load: () => Promise<Type<unknown>>,
    options: MatDialogConfig,
  ): Observable<Answer | undefined> {
    return from(this.dialogs.open<Answer>(load, options));
  }
}
