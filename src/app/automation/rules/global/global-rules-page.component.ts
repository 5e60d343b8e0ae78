/*
 * Shows the page of limits that hold for all rules, with the form as its main part. Landing starts
 * a read in GlobalRulesService, the result goes into the rules store, and the signals here bring
 * it to the form. The form's events go back to that service, which keeps the typed values in the
 * store. Submitting takes no values from the event but uses what the last change left there, so a
 * change has to be reported before it can be saved.
 */
import { Component, inject } from '@angular/core';
import { MarketplaceAutomationPageContainerComponent } from '@app/automation/frame/marketplace-automation-page-container.component';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { MaBuyingConfigStatusComponent } from '@app/people/account/settings/automation/ma-buying-config-status.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { RulesEngineNavTabsComponent } from '../list/rules-engine-nav-tabs.component';
import { RulesStore } from '../store/rules.store';
import { GlobalRulesFormComponent } from './global-rules-form.component';
import { GlobalRulesService } from './global-rules.service';

/**
 * There are three states. With a value the form is shown, even while the limits are read again, so
 * a reload doesn't take it away. Without one the page stays empty during the read, and offers a
 * retry once the read has ended.
 */
@Component({
  selector: 'global-rules-page',
  imports: [
    GlobalRulesFormComponent,
    MaBuyingConfigStatusComponent,
    MarketplaceAutomationPageContainerComponent,
    NoRecordsDisplayComponent,
    RulesEngineNavTabsComponent,
  ],
  template: `
    <marketplace-automation-page-container
      title="rulesEngine.globalRulesPage.title"
      description="rulesEngine.globalRulesPage.description"
    >
      <div underTitleContent class="under-title">
        <rules-engine-nav-tabs />
        <ma-buying-config-status settingsIconVisible />
      </div>
      <div mainContent class="form">
        @if (initialValue(); as value) {
          <global-rules-form
            [initialFormValue]="value"
            (onChange)="globalRulesService.handleFormStateChange($event)"
            (onCancel)="globalRulesService.revertChanges()"
            (onSubmit)="globalRulesService.submitChanges()"
          />
        } @else if (!isLoading()) {
          <no-records-display
            text="rulesEngine.globalRulesPage.notLoaded"
            image="assets/images/rules-vehicle.svg"
            buttonText="tryAgain"
            (buttonClicked)="globalRulesService.fetchGlobalRules()"
          />
        }
      </div>
    </marketplace-automation-page-container>
  `,
  styleUrl: '../list/rules-page.scss',
  styles: `
    /* The form's bar of actions stays at the lower edge while the form scrolls. */
    :host {
      position: relative;
    }

    marketplace-automation-page-container {
      overflow: auto;
      height: 100%;
    }

    .form {
      padding: 0 20px 96px 28px;
    }

    @media (max-width: 479px) {
      .form {
        padding: 0 12px 96px;
      }
    }
  `,
})
export class GlobalRulesPageComponent extends BasePageComponent {
  protected readonly globalRulesService = inject(GlobalRulesService);
  private readonly rulesStore = inject(RulesStore);

  /**
   * This is null or undefined until a first record has arrived; a failed read doesn't clear a
   * value that is already there.
   */
  protected readonly initialValue = this.rulesStore.selectSignal(
    (state) => state.globalRulesFormInitialValue,
  );
  /**
   * Keeps the retry display from flashing up while the first read is still under way.
   */
  protected readonly isLoading = this.rulesStore.selectSignal(
    (state) => state.isLoadingGlobalRules,
  );

  /**
   * The read starts with the page and isn't awaited, so the first rendering usually comes before
   * the limits do, unless the store still holds them from an earlier visit.
   */
  constructor() {
    super(ComponentName.GlobalRulesPageComponent);
    this.globalRulesService.onLanding();
  }
}
