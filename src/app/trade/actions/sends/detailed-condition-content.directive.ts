/*
 * Watches the disclosures while a confirmation is open and, once they turn into an estimate, shows
 * the subclass's refusal and returns to the default view.
 */
import { Directive, OnInit, inject } from '@angular/core';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { filter, take } from 'rxjs';
import { ConfirmationContentDirective } from '../column/confirmation-content.directive';

/** Base of the confirmations whose receivers take no estimates: such a view ends with the detail. */
@Directive()
export abstract class DetailedConditionContentDirective
  extends ConfirmationContentDirective
  implements OnInit
{
  protected abstract readonly refusalKey: string;
  private readonly notificationService = inject(NotificationService);

  /**
   * By now the subclass has set refusalKey; the base constructor would run too early to read it.
   */
  ngOnInit(): void {
    const becameEstimate$ = this.disclosuresStore.state$.pipe(
      filter(({ mode }) => mode.isEstimate),
      take(1),
    );
    this.takeUntilDestroyed(becameEstimate$).subscribe(() => {
      this.notificationService.showErrorMessageOnAppraisal(this.refusalKey);
      this.ctaNavService.goToDefaultView();
    });
  }
}
