/*
 * Runs the appraisal importer outside its usual page. The sample user and the credentials come
 * from the environment settings, and the import service's form data is printed as JSON below the
 * importer, so its changes can be watched.
 */
import { JsonPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { TolvanUserCreds } from '@app/core/session/tolvan/endpoints';
import { AppraisalImporterComponent } from '@app/people/account/import/appraisal-importer.component';
import { ImportStartedIndicatorComponent } from '@app/people/account/import/import-started-indicator.component';
import { ImportService } from '@app/people/account/import/import.service';

/** Imports as the sample user of the build's settings. */
@Component({
  selector: 'appraisal-importer-demo',
  imports: [AppraisalImporterComponent, ImportStartedIndicatorComponent, JsonPipe],
  template: `
    @if (user) {
      <appraisal-importer
        [tolvanUserCreds]="credentials"
        [userRegion]="user.region"
        [userFullName]="user.fullName"
        [notifyEmail]="user.notifyEmail"
      />
      <pre>formData: {{ formData() | json }}</pre>
      <import-started-indicator fileName="test_file.csv" />
    } @else {
      <p>This build has no sample user to import as.</p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      width: 450px;
      max-width: 100%;
    }

    pre {
      overflow: auto;
      font-size: var(--text-small);
    }
  `,
})
export default class AppraisalImporterDemoComponent {
  /**
   * Can be absent, in which case the template shows a sentence in place of the importer.
   */
  protected readonly user = environment.demo.importUser;
  /**
   * Reads user, so it must stay declared after it. It is built even without a sample user: the
   * optional chaining then passes undefined for u and p, and the template does not use the result.
   */
  protected readonly credentials = TolvanUserCreds.create({
    u: this.user?.tolvanUser,
    p: this.user?.tolvanKey,
    apiKey: environment.tolvan.apiKey,
  });
  /**
   * Selects one part of the service's state as a signal, so the printed JSON follows the importer
   * as it updates that state.
   */
  protected readonly formData = inject(ImportService).selectSignal(({ formData }) => formData);
}
