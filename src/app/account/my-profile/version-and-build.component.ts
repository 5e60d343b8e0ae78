/*
 * Shows the application's version as one translated line, with the wording chosen by platform.
 */
import { Component, inject } from '@angular/core';
import { Translatable } from '@app/shell/common/translatable';
import { environment } from '@app/shell/platform/environment';
import { PlatformService } from '@app/shell/platform/platform.service';
import { TranslationComponent } from '@app/shell/translation/translation.component';

@Component({
  selector: 'version-and-build',
  imports: [TranslationComponent],
  template: `<translation [t]="versionAndBuild" />`,
})
export class VersionAndBuildComponent {
  /**
   * Chosen once, when the component is created. Both texts get both numbers, so either translation
   * can use them.
   */
  protected readonly versionAndBuild = new Translatable(
    inject(PlatformService).native ? 'versionAndBuild' : 'common.versionNumber',
    { versionNumber: environment.VERSION, buildNumber: environment.BUILD_NUMBER },
  );
}
