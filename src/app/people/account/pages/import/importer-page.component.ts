import { Component, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { AppraisalImporterComponent } from '../../import/appraisal-importer.component';
import { ImportStartedIndicatorComponent } from '../../import/import-started-indicator.component';
import { ImportService } from '../../import/import.service';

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
  protected readonly fileName = signal('');

  constructor() {
    super(ComponentName.ImporterPageComponent);
    const started$ = inject(ImportService).validFileImportStarted$;
    this.takeUntilDestroyed(started$).subscribe((fileName) => this.fileName.set(fileName));
  }
}
