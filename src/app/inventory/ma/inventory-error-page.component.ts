/*
 * Tells the user that a vehicle could not be loaded and offers two ways on: opening it again, or
 * going to the list it belongs to. Both depend on the workflow context, which is read from the
 * data of the parent route, while the VIN comes from this route's own parameters. The fields build
 * on one another, so their order matters.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { INVENTORY_CONTEXTS } from '../workflow/inventory-contexts';
import { InventoryItemOpenerService } from '../workflow/inventory-item-opener.service';
import { InventoryWayBackService } from '../workflow/inventory-way-back.service';
import type { InventoryContexts } from '../workflow/inventory-workflow-state';
import { MobileMenuToggleComponent } from './mobile-menu-toggle.component';

/** Stands in for a vehicle that can't be shown. */
@Component({
  selector: 'inventory-error-page',
  imports: [MobileMenuToggleComponent, TextButtonComponent, TranslatePipe],
  template: `
    <mobile-menu-toggle />
    <header><img src="assets/images/inventory-load-error.svg" alt="" /></header>
    <div role="alert">
      <h2>{{ 'sorry' | translate }}</h2>
      <p>{{ 'inventoryLoadError' | translate }}</p>
      <text-button label="tryAgain" (onClick)="openAgain()" />
      <text-button [label]="link" (onClick)="wayBack.goToListOfContext(context)" />
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      text-align: center;
    }

    header {
      padding: var(--space-8) var(--space-4) 0;
      background: var(--color-lily-white);
    }

    img {
      display: block;
      width: min(100%, 360px);
      margin: 0 auto;
    }

    div {
      display: grid;
      gap: var(--space-3);
      justify-items: center;
      padding: var(--space-8) var(--space-4);
    }

    h2 {
      font: 24px / 32px var(--font-medium);
    }
  `,
})
export class InventoryErrorPageComponent {
  protected readonly wayBack = inject(InventoryWayBackService);
  private readonly opener = inject(InventoryItemOpenerService);
  /**
   * A snapshot, so the VIN and context are those of the moment the page was created.
   */
  private readonly route = inject(ActivatedRoute).snapshot;
  /**
   * The cast is not checked at run time: a route that uses this page needs a parent whose data has
   * a context.
   */
  protected readonly context = this.route.parent?.data['context'] as InventoryContexts;

  /**
   * Needs context to be set already, so it has to stay below it. A context without an entry in
   * INVENTORY_CONTEXTS would throw here, before the page is drawn.
   */
  protected readonly link = INVENTORY_CONTEXTS[this.context].linkToList;

  /**
   * Repeats the opening with the same VIN and context; the result is not awaited, so nothing here
   * reacts to its outcome.
   */
  protected openAgain(): void {
    void this.opener.open(this.route.params['vin'], this.context);
  }
}
