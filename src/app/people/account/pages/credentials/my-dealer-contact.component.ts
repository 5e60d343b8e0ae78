import { Component, computed, inject, signal } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import type { Country } from '@app/core/common/country';
import type { VexaDealer } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { Submission } from '@app/shell/sign-in/layout/submission';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import { LabelledFieldComponent } from '@app/ui/forms/inputs/labelled-field.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import {
  type Objection,
  unlessEmail,
  unlessPhone,
  unlessPostalCode,
} from '@app/ui/inputs/objections';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { CredentialsPageFrameComponent } from './credentials-page-frame.component';

type TextField = Extract<keyof VexaDealer, `contact_${string}`>;

const FIELDS: { name: TextField; label: string; type?: string; objection?: Objection }[] = [
  { name: 'contact_name', label: 'myAccount.dealerContact.name' },
  { name: 'contact_email', label: 'common.email', type: 'email', objection: unlessEmail },
  { name: 'contact_phone', label: 'common.phone', type: 'tel', objection: unlessPhone },
  { name: 'contact_cellphone', label: 'common.mobile', type: 'tel', objection: unlessPhone },
  { name: 'contact_address', label: 'common.address' },
  { name: 'contact_city', label: 'common.city' },
  { name: 'contact_postal', label: 'postalCode' },
];

/** Whom to reach at the dealership, and where. */
@Component({
  selector: 'my-dealer-contact',
  imports: [
    CredentialsPageFrameComponent,
    FormFieldErrorComponent,
    LabelledFieldComponent,
    SelectInputComponent,
    StatefulButtonComponent,
    TranslationComponent,
  ],
  templateUrl: './my-dealer-contact.component.html',
  styleUrl: './account-form.scss',
})
export class MyDealerContactComponent {
  private readonly vexaService = inject(VexaService);
  private readonly notificationService = inject(NotificationService);

  protected readonly fields = FIELDS;
  protected readonly loading = new Submission();
  protected readonly submission = new Submission();
  /** A province is one of its country. */
  protected readonly draft = new FormDraft<Partial<VexaDealer>>(
    this.vexaService.user?.profile.dealer ?? {},
    {
      units: [['country', 'contact_province']],
    },
  );
  protected readonly unlessPostalCode = computed(() =>
    unlessPostalCode(this.draft.value().country),
  );
  protected readonly countries = signal<Choice<number>[]>([]);
  protected readonly states = signal<Choice<string>[]>([]);

  constructor() {
    asksWhileUnsaved({
      isPending: this.draft.hasChanges,
      isSaving: this.submission.submitting,
    });
    void this.load();
  }

  protected textOf(dealer: Partial<VexaDealer>, field: TextField): string {
    return String(dealer[field] ?? '');
  }

  protected setField(field: TextField, value: string | null | undefined): void {
    this.draft.set({ [field]: value ?? '' });
  }

  protected async changeCountry(country: number | null): Promise<void> {
    this.draft.set({ country: country as Country, contact_province: null });
    await this.loading.run(() => this.loadStates());
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    const { draft } = this;
    const [sent, changes] = [draft.value(), draft.changes()];
    const isSaved = await this.submission.run(async () => {
      if (draft.hasChanges()) await this.vexaService.updateDealerProfile(changes);
    });
    if (!isSaved) return;
    draft.saved(sent, this.vexaService.user?.profile.dealer ?? sent);
    this.notificationService.showSuccess('profileUpdated');
  }

  private async load(): Promise<void> {
    await this.loading.run(async () => {
      const countries = await this.vexaService.getCountries();
      await this.loadStates();
      this.countries.set(countries.map(({ id, name }) => ({ id, label: name })));
    });
  }

  private async loadStates(): Promise<void> {
    const { country } = this.draft.value();
    const states = country ? await this.vexaService.getStates(country) : [];
    // Another country has been chosen meanwhile.
    if (this.draft.value().country !== country) return this.loadStates();
    this.states.set(states.map(({ id, name }) => ({ id, label: name })));
  }
}
