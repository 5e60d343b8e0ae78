/*
 * Offers a small form that expires several appraisals in one request. The typed ids and the chosen
 * date live in signals; handleExpire turns them into a list of ids and a bare day, calls the API
 * and reports the outcome as a notification. The button shows a loading state for as long as the
 * request runs.
 */
import { Component, inject, signal } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { DateInputComponent } from '@app/ui/forms/inputs/date-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';

/**
 * The button stays disabled while the id text is empty, which matters because splitting an empty
 * text would still give a list with one empty id.
 */
@Component({
  selector: 'expire-appraisal-demo',
  imports: [
    DateInputComponent,
    NotificationOutletComponent,
    PillButtonComponent,
    TextInputComponent,
  ],
  template: `
    <notification-outlet />
    <h1>Expire Appraisals:</h1>
    <div class="row">
      <text-input
        placeholder="Appraisal IDs"
        [maxLength]="1000"
        [value]="appraisalIds()"
        (onKeyup)="appraisalIds.set($event)"
      />
      <date-input
        placeholder="Expiration Date"
        [value]="date()"
        [max]="maxDate"
        (onChange)="setDate($event)"
      />
      <pill-button
        label="Expire"
        width="100px"
        [isLoading]="isLoading()"
        [disabled]="!appraisalIds()"
        (onClick)="handleExpire()"
      />
    </div>
  `,
  styles: `
    h1 {
      margin-bottom: var(--space-3);
      font: var(--text-title) / 24px var(--font-medium);
    }

    .row {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
      align-items: center;
    }
  `,
})
export default class ExpireAppraisalDemoComponent {
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly notificationService = inject(NotificationService);

  /**
   * Taken once, when the component is created, and in UTC. It serves as both the latest date
   * allowed and the starting date, so it has to be declared before date.
   */
  protected readonly maxDate = new Date().toISOString();
  protected readonly appraisalIds = signal('');
  protected readonly date = signal<string | null>(this.maxDate);
  protected readonly isLoading = signal(false);

  /**
   * Null is accepted and means that no date is chosen; handleExpire then sends null as the day.
   */
  protected setDate(date: string | null): void {
    this.date.set(date);
  }

  /**
   * Handles its own failures: a rejected request ends in an error notification, so the click
   * handler has no rejection to deal with.
   */
  protected async handleExpire(): Promise<void> {
    this.isLoading.set(true);
    // Removes all whitespace, line breaks included, before splitting at the commas: '12, 15'
    // becomes '12' and '15'. The ids stay text.
    const ids = this.appraisalIds().replace(/\s/g, '').split(',');
    // Keeps what stands before the T of an ISO date and time, so YYYY-MM-DDThh:mm becomes
    // YYYY-MM-DD. Without a date, the empty list makes the default apply and day is null.
    const [day = null] = this.date()?.split('T') ?? [];
    try {
      await this.appraisalApi.expireAppraisal(ids, day);
      this.notificationService.showSuccess('Appraisals expired');
    } catch {
      this.notificationService.showError('Appraisals expiration failed');
    } finally {
      // Runs after success and failure alike; otherwise a failed request would leave the button
      // loading.
      this.isLoading.set(false);
    }
  }
}
