/*
 * Shows the importer until an import of a valid file has started, then an indicator with that
 * file's name. The import service announces the start, and a single signal decides which of the
 * two the page shows.
 */
import { Component, inject, signal } from '@angular/core';
import { ComponentName } from '@app/shell/common/component-name';
import { BasePageComponent } from '@app/shell/navigation/base-page';
import { AppraisalImporterComponent } from '@app/users/import/appraisal-importer.component';
import { ImportStartedIndicatorComponent } from '@app/users/import/import-started-indicator.component';
import { ImportService } from '@app/users/import/import.service';
import { AccountPageShellComponent } from '../../shell/account-page-shell.component';

@Component({
  selector: 'importer-page',
  imports: [AccountPageShellComponent, AppraisalImporterComponent, ImportStartedIndicatorComponent],
  template: `
    <account-page-shell headerTitle="import">
      <ng-container ngProjectAs="[mainContent]">
        @if (fileName()) {
          <import-started-indicator [fileName]="fileName()" />
        } @else {
          <appraisal-importer />
        }
      </ng-container>
    </account-page-shell>
  `,
})
export class ImporterPageComponent extends BasePageComponent {
  /**
   * Empty means that nothing has started; the template tests just this.
   */
  protected readonly fileName = signal('');

  constructor() {
    super(ComponentName.ImporterPageComponent);
    const started$ = inject(ImportService).validFileImportStarted$;
    // Nothing here empties the name again, so the indicator stays until the page is created anew.
    this.takeUntilDestroyed(started$).subscribe((fileName) => this.fileName.set(fileName));
  }
}
