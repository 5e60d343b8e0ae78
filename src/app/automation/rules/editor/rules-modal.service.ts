/*
 * Gives the rule editors one place from which to open their dialogs. Each public method picks a
 * component and its size, and all of them go through one private method that supplies default data
 * and turns the dialog's result into an observable. The service keeps no state about what is open.
 */
import { Injectable, Type, inject } from '@angular/core';
import type { MatDialogConfig } from '@angular/material/dialog';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { type Observable, from } from 'rxjs';
import { RuleVehicleSetBuilderModalComponent } from '../builder/rule-vehicle-set-builder-modal.component';
import { RuleVehicleSetImportModalComponent } from '../builder/rule-vehicle-set-import-modal.component';
import { RuleVehicleSetModalComponent } from '../vehicle-set/rule-vehicle-set-modal.component';
import { CreateRuleModalComponent } from './create-rule-modal.component';
import { RuleHistoryModalComponent } from './rule-history-modal.component';

const fullScreen = { width: '100vw', height: '100vh' };
const withoutPadding = { panelClass: 'zero-padding-dialog' };

/** Opens the dialogs of the rule editors. Each answers once, when it closes. */
@Injectable({ providedIn: 'root' })
export class RulesModalService {
  private readonly dialogs = inject(DialogService);

  openRuleVehicleSetModal(): Observable<unknown> {
    return this.open(RuleVehicleSetModalComponent, fullScreen);
  }

  openRuleVehicleSetBuilderModal(): Observable<unknown> {
    return this.open(RuleVehicleSetBuilderModalComponent, {
      ...withoutPadding,
      width: '96vw',
      height: '96vh',
      maxWidth: '96vh',
      maxHeight: '96vh',
    });
  }

  /**
   * The same component serves as the audit log; this flag alone turns it into the purchase
   * history.
   */
  openPurchaseHistoryModal(): Observable<unknown> {
    return this.open(RuleHistoryModalComponent, { ...fullScreen, data: { arePurchases: true } });
  }

  openAuditLogModal(): Observable<unknown> {
    return this.open(RuleHistoryModalComponent, fullScreen);
  }

  /**
   * The answer is undefined when the dialog closes without a result, so callers have to treat that
   * as a third case beside true and false.
   */
  openCreateRuleModal(): Observable<boolean | undefined> {
    return this.open<boolean>(CreateRuleModalComponent, withoutPadding);
  }

  openRulesImportModal(): Observable<unknown> {
    return this.open(RuleVehicleSetImportModalComponent, withoutPadding);
  }

  /**
   * Result is the caller's promise about what the dialog closes with. The component is typed as
   * unknown, so the compiler can't compare the two.
   */
  private open<Result>(
    component: Type<unknown>,
    options: MatDialogConfig,
  ): Observable<Result | undefined> {
    // The default comes before the options, so data from a caller replaces it: the purchase
    // history gets { arePurchases: true }, the audit log gets {}. Dialogs can thus read their data
    // without a null check.
    return from(this.dialogs.open<Result>(() => component, { data: {}, ...options }));
  }
}
