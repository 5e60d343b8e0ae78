/*
 * Runs one form for several services, steered by the KeyAccount in the route data. Two signals
 * carry the state: record is the copy being edited, saved is the last known stored state, and
 * their difference tells whether there is something unsaved. A submit sends the changes that the
 * account describes and then sets both signals from the answer. Whether the account counts as
 * connected is read from saved alone, so typing never alters it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import type { ComponentName } from '@app/core/common/component-name';
import { Translatable } from '@app/core/common/translatable';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { type DisplayErrors, processException } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import type { VexaUser } from '@app/core/session/model/user';
import { type UserChanges, isProfileError } from '@app/core/session/vexa/profile-changes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { isSameFieldValue } from '@app/core/utils/changes-since';
import { deepClone, getByPath, setByPath } from '@app/core/utils/records';
import { joinNonEmpty } from '@app/core/utils/texts';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { LabelledFieldComponent } from '@app/ui/forms/inputs/labelled-field.component';
import { NotificationComponent } from '@app/ui/notifications/notification.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { CredentialsPageFrameComponent } from './credentials-page-frame.component';

/** What tells the pages of the services apart. */
export interface KeyAccount {
  name: ComponentName | null;
  /** Begins the names of its texts. */
  texts: string;
  logo?: string;
  heading?: string;
  description: string;
  label: string;
  placeholder: string;
  /** Paths in the user's record. */
  keyPath: string;
  /**
   * The consent and the connection are separate paths because a service may store them apart; they
   * may also be equal.
   */
  allowedPath: string;
  connectedPath: string;
  /** What is sent to connect the account with the key, or to disconnect it. */
  changesFor(key: string, enable: boolean): UserChanges;
}

/** Connects an account by one key, which is saved with the user's own profile. */
@Component({
  selector: 'key-account-form, my-carfax-canada, my-corvask',
  imports: [
    CheckboxComponent,
    CredentialsPageFrameComponent,
    FormFieldErrorComponent,
    FormsModule,
    LabelledFieldComponent,
    NotificationComponent,
    StatefulButtonComponent,
    TranslationComponent,
  ],
  templateUrl: './key-account-form.component.html',
  styleUrl: './account-form.scss',
})
export class KeyAccountFormComponent extends BasePageComponent {
  /**
   * Read through the base class's route, which is available because fields are initialised after
   * the super call.
   */
  protected readonly account = this.route.snapshot.data as KeyAccount;

  private readonly vexaService = inject(VexaService);
  private readonly notificationService = inject(NotificationService);

  /**
   * A deep copy, so that edits do not reach the user held by the service.
   */
  protected readonly record = signal<VexaUser | null>(deepClone(this.vexaService.user));
  protected readonly submitting = signal(false);
  protected readonly errors = signal<DisplayErrors | null>(null);
  /**
   * Starts as the very object in record; that works because change replaces the record and does
   * not write into it.
   */
  private readonly saved = signal(this.record());
  protected readonly isConnected = computed(
    () => !!getByPath(this.saved(), this.account.connectedPath),
  );
  /**
   * Compares only the key and the consent, so other differences in the record do not count as
   * edits.
   */
  private readonly isEdited = computed(() => {
    const { keyPath, allowedPath } = this.account;
    return [keyPath, allowedPath].some(
      (path) => !isSameFieldValue(getByPath(this.saved(), path), this.valueAt(path)),
    );
  });

  protected readonly key = computed(() => String(this.valueAt(this.account.keyPath) ?? ''));
  protected readonly isAllowed = computed(() => !!this.valueAt(this.account.allowedPath));
  /**
   * A connected account shows the footer at all times. Otherwise an edit, the consent and a key
   * must come together: 'K1' without the consent keeps it hidden.
   */
  protected readonly footerVisible = computed(
    () => this.isConnected() || (this.isEdited() && this.isAllowed() && !!this.key()),
  );
  protected readonly agreement = computed(() => {
    const { first_name, last_name } = this.vexaService.currentUser() ?? {};
    return new Translatable('iAgreeToTheTermsBelow', {
      name: joinNonEmpty([first_name, last_name], ' '),
    });
  });

  constructor() {
    // Fields cannot be read before super has run, so the route is injected once more here.
    super((inject(ActivatedRoute).snapshot.data as KeyAccount).name);
    asksWhileUnsaved({ isPending: this.isEdited, isSaving: this.submitting });
  }

  protected change(path: string, value: unknown): void {
    // Cloning keeps the object that saved may share untouched and gives the signal a new
    // reference. A null record stays null.
    this.record.update((record) => record && setByPath(deepClone(record), path, value));
  }

  protected errorsAt(path: string): unknown {
    return getByPath(this.errors(), path);
  }

  protected async onSubmit(enable: boolean): Promise<void> {
    if (this.submitting()) return;
    this.errors.set(null);
    this.submitting.set(true);
    // changesFor is called detached from its account, so an implementation must not use `this`.
    const { changesFor, texts } = this.account;
    // Disconnecting sends an empty key, whatever is still in the field.
    const changes = changesFor(enable ? this.key() : '', enable);
    const result = await this.vexaService.updateProfile(changes);
    this.submitting.set(false);
    if (isProfileError(result)) {
      const refused = `${texts}CouldNotSave`;
      const text = textOfFailure(result, refused);
      // Errors are placed at the fields only if the text is this service's own refusal; for
      // another text the notification alone reports the failure. The record keeps what was typed.
      if (text === refused) this.errors.set(processException(result.error));
      this.notificationService.showError(text);
      return;
    }
    this.record.set(deepClone(result ?? null));
    // Must come before saved is set: an account that is not connected gets an empty key and no
    // consent, even if the answer still holds them, and saved then takes over the same values, so
    // the form does not count as edited.
    if (!this.valueAt(this.account.connectedPath)) this.emptyForm();
    this.saved.set(this.record());
    // Reads isConnected after saved was set, so it tells the new state: 'carfaxCanada' becomes
    // 'carfaxCanadaConnected'.
    this.notificationService.showSuccess(
      texts + (this.isConnected() ? 'Connected' : 'Disconnected'),
    );
  }

  private emptyForm(): void {
    this.change(this.account.keyPath, '');
    this.change(this.account.allowedPath, false);
  }

  private valueAt(path: string): unknown {
    return getByPath(this.record(), path);
  }
}
