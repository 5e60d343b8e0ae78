/*
 * Shows the selectors and confirmation controls with fixed sample data. What they emit ends up in
 * a single log signal, printed at the top of the page, so a press on any wired control can be seen
 * to work. The options, statuses and totals are shared by several cases, and a change to one of
 * them therefore alters all the cases that bind it.
 */
import { Component, signal } from '@angular/core';
import { AdjustmentsListComponent } from '@app/ui/forms/action-blocks/adjustments-list.component';
import { CircledCheckIconComponent } from '@app/ui/forms/action-blocks/circled-check-icon.component';
import { CtaBackToDefaultViewLinkComponent } from '@app/ui/forms/action-blocks/cta-back-to-default-view-link.component';
import { CtaDefaultView } from '@app/ui/forms/action-blocks/cta-default-view';
import { FixedSelectorComponent } from '@app/ui/forms/action-blocks/fixed-selector.component';
import type { SelectableOption } from '@app/ui/forms/action-blocks/selectable-option';
import { SelectableOptionsComponent } from '@app/ui/forms/action-blocks/selectable-options.component';
import { SimpleActionConfirmationFormComponent } from '@app/ui/forms/action-blocks/simple-action-confirmation-form.component';
import { SlideUpSelectorComponent } from '@app/ui/forms/action-blocks/slide-up-selector.component';
import { StandardOptionComponent } from '@app/ui/forms/action-blocks/standard-option.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';
import { demoTotals } from '../demo-totals';

@Component({
  imports: [
    AdjustmentsListComponent,
    CircledCheckIconComponent,
    CtaBackToDefaultViewLinkComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    FixedSelectorComponent,
    SelectableOptionsComponent,
    SimpleActionConfirmationFormComponent,
    SlideUpSelectorComponent,
    StandardOptionComponent,
  ],
  template: `
    <p aria-live="polite" data-qa="log">{{ log() }}</p>

    <demo-group name="simple-action-confirmation-form">
      <demo-case of="confirmLabel" width="340px">
        <simple-action-confirmation-form
          confirmLabel="send"
          trim="Limited 4WD"
          odometerDisplay="48,250 mi"
          [adjustmentTotals]="totals"
          (onSubmit)="log.set('confirmed')"
          (onCancel)="log.set('cancelled')"
        />
      </demo-case>
      <demo-case of="adjustments-list" width="220px">
        <adjustments-list totalLabel="Total" [adjustmentTotals]="totals" />
      </demo-case>
      <demo-case of="circled-check-icon">
        <circled-check-icon isValid /> <circled-check-icon />
      </demo-case>
      <demo-case of="cta-back-to-default-view-link"><cta-back-to-default-view-link /></demo-case>
    </demo-group>

    <demo-group name="fixed-selector, selectable-options">
      <demo-case of="fixed-selector, compact" width="340px">
        <fixed-selector
          label="demo.label"
          displayType="compact"
          [options]="options"
          [statuses]="statuses"
          (onSelection)="log.set($event)"
        />
      </demo-case>
      <demo-case of="disabled" width="340px">
        <fixed-selector label="demo.label" displayType="compact" disabled [options]="options" />
      </demo-case>
      <demo-case of="selectable-options, standard" width="340px">
        <selectable-options
          [options]="options"
          [statuses]="statuses"
          (onSelect)="log.set($event)"
        />
      </demo-case>
    </demo-group>

    <demo-group name="standard-option">
      <demo-case of="showDescription" width="340px">
        <standard-option showDescription [option]="options[0]" (onSelect)="log.set($event)" />
      </demo-case>
      <demo-case of="showDescription, compact" width="340px">
        <standard-option
          displayType="compact"
          showDescription
          [option]="options[0]"
          (onSelect)="log.set($event)"
        />
      </demo-case>
    </demo-group>

    <demo-group name="slide-up-selector">
      <demo-case of="overlayEnabled" width="380px">
        <slide-up-selector
          buttonLabel="demo.label"
          displayType="compact"
          overlayEnabled
          [overlayZIndex]="998"
          [options]="options"
          [statuses]="statuses"
          [errorMessages]="['The vehicle could not be sent.']"
          (onSelection)="log.set($event)"
        />
      </demo-case>
    </demo-group>
  `,
  providers: [
    { provide: CtaDefaultView, useValue: { goToDefaultView: () => console.log('landing view') } },
  ],
})
export default class ActionsPageComponent {
  /**
   * The same totals feed the confirmation form and the separate adjustments list, so the two cases
   * can be compared directly.
   */
  protected readonly totals = demoTotals;
  /**
   * The standard-option cases take the first entry by index and ask for its description, so the
   * list must not be empty and that entry should keep its description.
   */
  protected readonly options: readonly SelectableOption[] = [
    { label: 'Share with dealers', description: 'Offers the vehicle to others', value: 'share' },
    { label: 'Send to inventory', description: 'Puts it on the lot', value: 'inventory' },
    { label: 'Order transport', description: 'Has it fetched', value: 'transport' },
  ];
  /**
   * Keyed by the value of an option, not by its label: the option with the value inventory gets
   * the status error. Renaming a value above means renaming its key here. The three entries differ
   * so that one list shows three states side by side.
   */
  protected readonly statuses = { share: 'success', inventory: 'error', transport: 'syncing' };
  /**
   * Holds just the latest event. Setting a signal to an equal string notifies nobody, so choosing
   * the same option twice in a row leaves the line as it is and gives no second announcement.
   */
  protected readonly log = signal('');
}
