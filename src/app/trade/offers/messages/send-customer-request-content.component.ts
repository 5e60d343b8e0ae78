/*
 * Shows the vehicle, the user's own profile as the sender and the message thread, with a button
 * that leads back. Opening it loads the messages and clears the form; writing and sending happen
 * in the nested messaging component. Both work on the same message service, so what is fetched
 * here appears there. Going back first asks whether unsent entries may be left behind.
 */
import { Component, computed, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { phoneDisplay } from '@app/core/utils/texts';
import { UnsentEntriesService } from '@app/trade/actions/column/unsent-entries.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { CtaSidebarProfileComponent } from '@app/ui/dialogs/cta-sidebar-profile.component';
import { SidebarFlexibleStickyContainerComponent } from '@app/ui/dialogs/sidebar-flexible-sticky-container.component';
import type { SidebarProfile } from '@app/ui/dialogs/sidebar-profile';
import { SidebarVehicleDisplayComponent } from '@app/vehicle/frame/sidebar-vehicle-display.component';
import { OfferMessageService } from './offer-message.service';
import { OfferMessagingComponent } from './offer-messaging.component';

/** Asks the customer for what is missing, in the name of the user. */
@Component({
  selector: 'send-customer-request-content',
  imports: [
    ConfirmCancelButtonsComponent,
    CtaSidebarProfileComponent,
    OfferMessagingComponent,
    SidebarFlexibleStickyContainerComponent,
    SidebarVehicleDisplayComponent,
  ],
  template: `
    <sidebar-flexible-sticky-container>
      <div flexibleContent class="thread">
        <sidebar-vehicle-display isInactive />
        @if (profile(); as shown) {
          <cta-sidebar-profile [profile]="shown" />
        }
        <offer-messaging />
      </div>
      <confirm-cancel-buttons
        stuckToBottomContent
        isBoxy
        confirmLabel="back"
        confirmFlavorKey="cancel"
        [hasCancelButton]="false"
        (onConfirm)="goBack()"
      />
    </sidebar-flexible-sticky-container>
  `,
  styles: `
    .thread {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
    }

    /* As wide as the messages. */
    confirm-cancel-buttons {
      margin-inline: -10px;
    }
  `,
})
export class SendCustomerRequestContentComponent extends BaseComponent {
  private readonly offerMessageService = inject(OfferMessageService);
  private readonly user = inject(VexaService).currentUser;
  private readonly ctaNav = inject(CtaNavService);
  /**
   * The same entries that the message service forgets after a successful send, so a message that
   * has gone out no longer counts as unsent.
   */
  private readonly entries = inject(UnsentEntriesService);
  private readonly leaving = inject(LeavingService);

  /**
   * Null without a user, and the template then leaves the profile out. Computed from a signal, so
   * it follows a change of user.
   */
  protected readonly profile = computed<SidebarProfile | null>(() => {
    const user = this.user();
    if (!user) return null;
    // Name, phone and picture come from the nested profile, but the email from the user itself.
    const { profile_picture_url, contact_name, contact_phone } = user.profile;
    return {
      imageUrl: profile_picture_url,
      person: {
        label: 'leasing.sendCustomerRequest.profile.person.label',
        name: contact_name,
        email: user.email,
        phoneDisplay: phoneDisplay(contact_phone),
      },
    };
  });

  constructor() {
    super();
    // Not awaited, so the view opens while the messages load. The reset below runs before any
    // reply can come and touches only the form and the edit, so the loading goes on undisturbed.
    void this.offerMessageService.fetchMessages();
    // The service outlives this view, so texts from an earlier visit would otherwise still stand
    // in the fields. The nested messaging component is created only after this constructor has
    // run.
    this.offerMessageService.resetForm();
  }

  protected async goBack(): Promise<void> {
    // If the answer is no, the view stays open and the texts stay as they are.
    if (await this.leaving.mayLeave(this.entries)) this.ctaNav.goToDefaultView();
  }
}
