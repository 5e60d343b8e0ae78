/*
 * Specialises the registration dialog for visitors who arrive with an invitation to a listing. The
 * query parameters supply the invited e-mail address and the ids, which are kept in queryParams
 * and passed on to the marketplace service after login. A visitor who already has a session never
 * sees the dialog: the parameters are read and the existing-user path is taken at once.
 */
import { Component, Injector, inject } from '@angular/core';
import { ParamMap } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { Country } from '@app/core/common/country';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { LoadStateComponent } from '../layout/load-state.component';
import { BaseRegistrationComponent, RegistrationParams } from './base-registration.component';
import { Submission } from '../layout/submission';
import { RegistrationFormComponent } from './registration-form.component';

/** Makes an account for a dealer who was invited to look at a listing, and opens the listing. */
@Component({
  selector: 'marketplace-registration, marketplace-registration-modal',
  imports: [LoadStateComponent, ModalComponent, RegistrationFormComponent, TranslatePipe],
  templateUrl: './registration-modal.component.html',
  styleUrl: './registration-modal.component.scss',
  providers: [Submission],
})
export class MarketplaceRegistrationComponent extends BaseRegistrationComponent {
  /**
   * Needed because the marketplace service is imported at run time, when inject() can no longer be
   * called.
   */
  private readonly injector = inject(Injector);

  protected readonly logoUrl = 'assets/images/logos/quorvane-dark.svg';
  protected readonly titleKey = 'signup.marketplace.title';

  /**
   * The ids are those of the base class, so the lists of states still fit; just the names shown
   * differ.
   */
  override readonly countries = [
    { id: Country.USA, name: 'US' },
    { id: Country.CANADA, name: 'Canada' },
  ];

  constructor() {
    super(ComponentName.MarketplaceRegistrationComponent);
    this.record.dealer.country = Country.USA;
  }

  /** Whoever is logged in needs no account. */
  protected override async load(): Promise<void> {
    // The session must be settled first, or a logged-in user could be taken for a visitor.
    await this.authService.ready();
    if (!this.authService.isAuthenticated()) return super.load();
    // super.load would have read the parameters; on this path they must be read here, before
    // handleSignInClick passes them on.
    await this.setUpQueryParams();
    await this.handleSignInClick();
  }

  /** For a person who has an account already: the login leads on to the listing. */
  protected override async handleSignInClick(): Promise<void> {
    const service = await this.marketplaceContactService();
    await service.handleExistingUserLogin(this.queryParams);
  }

  protected override mapParams(params: ParamMap): RegistrationParams {
    return {
      email: this.parseInvite(params.get('invite')),
      appraisalId: params.get('appraisal'),
      listingId: params.get('listing'),
      requestId: params.get('request'),
    };
  }

  protected override setParams(params: RegistrationParams): void {
    this.queryParams = params;
    this.hasEmail = !!params.email;
    // Without an invited address the record keeps its null, and the visitor types one.
    if (params.email) this.record.user.email = params.email;
  }

  protected override async navigate(): Promise<boolean> {
    const service = await this.marketplaceContactService();
    return service.goToListingWithAutoAcceptRequestParams(this.queryParams);
  }

  private async marketplaceContactService() {
    // Imported on first use, which keeps the marketplace code out of the chunk of this dialog.
    const { MarketplaceContactService } =
      await import('@app/trade/marketplace/invite/marketplace-contact.service');
    return this.injector.get(MarketplaceContactService);
  }
}
