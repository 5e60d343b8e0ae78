/*
 * Warns a dealer whose rule is aimed at consumers that the count of models is near or over its
 * threshold. Store state flows one way here: the model totals and the audience chosen in the open
 * form become one signal, and a computed value turns that into a single notice or none. The
 * template draws the notice inline, and its link leads to the contact page. Nothing is written
 * back to the store.
 */
import { Component, computed, inject } from '@angular/core';
import { openUrl } from '@app/core/platform/open';
import { NotificationType } from '@app/ui/notifications/notification-types';
import { NotificationComponent } from '@app/ui/notifications/notification.component';
import { environment } from '@env/environment';
import { RuleAudienceTarget } from '../model/codes';
import { RulesStore } from '../store/rules.store';

/** Says how near the dealership is to the models that its rules for consumers may hold. */
@Component({
  selector: 'rule-edit-page-notifications',
  imports: [NotificationComponent],
  template: `
    @if (notice(); as notice) {
      <notification
        [isInline]="true"
        linkText="rulesEngine.alert.modelCountThreshold.linkText"
        textAfterLink="rulesEngine.alert.modelCountThreshold.textAfterLink"
        [type]="notice.type"
        [message]="notice.message"
        (onLinkClick)="openContactPageInNewTab()"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host:empty {
      display: none;
    }
  `,
})
export class RuleEditPageNotificationsComponent {
  /**
   * The audience is read from the form as it stands, so the notice follows an unsaved choice.
   * Before the form has reported a state the target is undefined, which counts as not being for
   * consumers.
   */
  private readonly state = inject(RulesStore).selectSignal(
    ({ aggregateModels, configurationFormState }) => ({
      data: aggregateModels,
      target: configurationFormState?.formValue?.audience_target,
    }),
  );

  /** There is never a warning beside the error. */
  protected readonly notice = computed(() => {
    const { data, target } = this.state();
    const { messages, showError, showWarning } = data;
    // With null the template renders nothing, and the :host:empty style then takes the element out
    // of the layout.
    if (!messages || target !== RuleAudienceTarget.CONSUMER) return null;
    // The error is tested first: if both flags are set, the warning is never reached.
    if (showError) {
      return { type: NotificationType.ACTION_REQUIRED_ERROR, message: messages.errorNotification };
    }
    return showWarning
      ? { type: NotificationType.WARNING, message: messages.warningNotification }
      : null;
  });

  protected openContactPageInNewTab(): void {
    openUrl(environment.links.publicContact);
  }
}
