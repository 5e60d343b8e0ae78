/*
 * Shows which version of the app is running, as one translated text.
 */
import { Component, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { environment } from '@app/core/platform/environment';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { TranslationComponent } from '@app/core/translation/translation.component';

@Component({
  selector: 'version-and-build',
  imports: [TranslationComponent],
  template: `<translation [t]="versionAndBuild" />`,
})
export class VersionAndBuildComponent {
  /**
   * Chosen once, at creation. Both texts are given the version and the build number, and the key
   * decides what the text makes of them.
   */
  protected readonly versionAndBuild = new Translatable(
    inject(PlatformService).native ? 'versionAndBuild' : 'common.versionNumber',
    { versionNumber: environment.VERSION, buildNumber: environment.BUILD_NUMBER },
  );
}
