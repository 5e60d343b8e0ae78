/*
 * Collects the details of a new dealership and sends them as a request for an account. The
 * prospect profile is loaded on start, apart from the form. Fields write into one plain record;
 * problemWith judges a field and isValid asks it about all of them, so the messages and the
 * decision to send cannot differ. A successful request switches the state from 'start' to
 * 'complete'.
 */
import { Location } from '@angular/common';
import { Component, OnInit, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { cleanPhone } from '@app/core/platform/typed-text';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { replyOf } from '@app/core/session/http/outcome';
import type { ProspectProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { parseDate } from '@app/core/utils/dates';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { AuthSelectComponent } from '../layout/auth-select.component';
import { LoadStateComponent } from '../layout/load-state.component';
import { Submission } from '../layout/submission';
import { SignupHeaderComponent } from './signup-header.component';
import {
  dateFormatPattern,
  emailFormatRegex,
  notSpaceOnlyValidationPattern,
  toDateText,
} from './signup-request-format';

/**
 * Each text is both the id and the label of a choice, and goes unchanged into available_at.
 */
const CALL_TIMES = ['9:00 AM', '10:00 AM', '11:00 AM', '1:00 PM', '2:00 PM', '3:00 PM', '4:00 PM'];
/**
 * Source of the TextField type as well as of the check in isValid, so a field added here is also
 * typed and required.
 */
const REQUIRED = ['organization_name', 'first_name', 'last_name', 'email', 'phone'] as const;

type TextField = (typeof REQUIRED)[number] | 'website';

/**
 * Fields are absent until somebody fills them, so readers must expect undefined as well as null.
 */
interface SignupRequest extends Partial<Record<TextField, string | null>> {
  available_date?: Date | null;
  available_time?: string | null;
}

/** Asks for an account for a new dealership; a representative calls back. */
@Component({
  selector: 'signup-request, signup-new-dealership-multiple',
  imports: [
    AuthFieldComponent,
    AuthPageComponent,
    AuthSelectComponent,
    FormFieldErrorComponent,
    LoadStateComponent,
    SignupHeaderComponent,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './signup-request.component.html',
  styleUrls: ['../layout/auth-form.scss', './signup-request.component.scss'],
  providers: [Submission],
})
export class SignupRequestComponent extends BasePageComponent implements OnInit {
  private readonly vexaService = inject(VexaService);
  private readonly location = inject(Location);
  private readonly changes = inject(ChangeSender);

  protected readonly state = signal<'start' | 'complete'>('start');
  /**
   * Loading the profile has its own state, apart from that of sending the request.
   */
  protected readonly loading = new Submission();
  protected readonly submission = inject(Submission);
  protected readonly prospectProfile = signal<ProspectProfile | null>(null);
  protected readonly isSubmitted = signal(false);
  protected readonly times = CALL_TIMES.map((time) => ({ id: time, name: time }));
  protected readonly record: SignupRequest = {};

  constructor() {
    super(ComponentName.SignupNewDealershipMultipleComponent);
  }

  ngOnInit(): void {
    void this.load();
  }

  protected async load(): Promise<void> {
    await this.loading.run(async () =>
      this.prospectProfile.set(await this.vexaService.getProspectProfile()),
    );
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    // Must come before isValid: until this flag is set problemWith finds no problem, and an empty
    // form would be sent.
    this.isSubmitted.set(true);
    if (!this.isValid()) return;
    const isSent = await this.submission.run(async () =>
      replyOf(
        await this.changes.send({
          once: 'request for an account',
          // Built when the sender calls, from the record as it is at that moment.
          send: () => this.vexaService.signupRequest(this.buildRequest()),
        }),
      ),
    );
    if (isSent) this.openComplete();
  }

  protected onCancel(): void {
    // Resets the state before leaving, so the page is not left on 'complete'.
    this.openStart();
    this.location.back();
  }

  protected openStart(): void {
    this.state.set('start');
  }

  protected openComplete(): void {
    this.state.set('complete');
  }

  protected trimValue(_event: unknown, field: TextField): void {
    const value = this.record[field];
    // A text of blanks becomes empty, and a required field then counts as missing.
    if (value) this.record[field] = value.trim();
  }

  protected setDate(text: string | null | undefined): void {
    this.record.available_date = parseDate(text ?? null);
  }

  protected dateIsValid(): boolean {
    const date = this.record.available_date;
    // The date is written out and matched: 5 March 2024 becomes 3/5/2024 and passes, while the
    // year 2150 fails because years must begin with 19 or 20.
    return !!date && dateFormatPattern.test(toDateText(date));
  }

  /** The key of the message under a field; none before the first attempt to send. */
  protected problemWith(field: TextField | 'available_date'): string | null {
    if (!this.isSubmitted()) return null;
    if (field === 'available_date') {
      // The date is optional: a missing one is no problem, just one that is there and out of
      // range.
      return this.record.available_date && !this.dateIsValid() ? 'signup.request.date' : null;
    }
    const value = this.record[field] ?? '';
    if (field === 'website') {
      // The website is optional too: an empty text matches the pattern, while one with a blank
      // anywhere in it does not.
      return notSpaceOnlyValidationPattern.test(value) ? null : 'signup.request.website';
    }
    // Tested before the format, so an empty e-mail field is reported as missing rather than as
    // malformed.
    if (!value) return 'signup.request.required';
    return field === 'email' && !emailFormatRegex.test(value) ? 'signup.request.email' : null;
  }

  private isValid(): boolean {
    const fields = [...REQUIRED, 'website', 'available_date'] as const;
    // The website and the date are not required but are still checked when filled in.
    return fields.every((field) => !this.problemWith(field));
  }

  private buildRequest(): object {
    // available_at needs both parts: 3/5/2024 and 9:00 AM give '3/5/2024 9:00 AM'. If one is
    // missing, the spread of a falsy value adds no field, and the rest is sent without it.
    const { phone, available_date: date, available_time: time } = this.record;
    return {
      ...this.record,
      phone: cleanPhone(phone),
      ...(date && time && { available_at: `${toDateText(date)} ${time}` }),
    };
  }
}
