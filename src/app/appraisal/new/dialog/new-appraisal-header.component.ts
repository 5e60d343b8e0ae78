/*
 * Shows the title of the dialog and, outside an iframe, two buttons that leave it. The first
 * origin received settles a base title, and the attribution then switches between that and the
 * service title. The buttons and the escape key share one way out.
 */
import { Component, OnChanges, SimpleChanges, inject, input } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { isInIframe } from '@app/core/platform/frame';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { SvgIconName } from '@app/ui/icons/icon-registry.service';
import { AppraisalAttribution, AppraisalOrigin } from '@app/vehicle/record/model/codes';

interface Title {
  /**
   * A translation key, which the template translates.
   */
  headerString: string;
  icon: SvgIconName | null;
}

const plainTitle: Title = { headerString: 'newAppraisal.header', icon: null };
const serviceTitle: Title = {
  headerString: 'newAppraisal.header.service',
  icon: 'service_appraisal',
};
/**
 * Origins that aren't listed here get `plainTitle`.
 */
const originTitles: Partial<Record<string, Title>> = {
  [AppraisalOrigin.START_CONSUMER_APPRAISAL]: {
    headerString: 'newAppraisal.header.showroom',
    icon: 'showroom_appraisal',
  },
  [AppraisalOrigin.SERVICE_LANE]: serviceTitle,
};

/** Title and way out of the dialog. */
@Component({
  selector: 'new-appraisal-header',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    @if (!appraisalOnly) {
      <bront-icon
        class="back"
        isClickable
        label="ui.back"
        name="chevron_left"
        data-qa="new-appraisal-modal-back-button"
        [fontSizePx]="28"
        (onClick)="close()"
      />
    }
    <h1 id="new-appraisal-title">
      @if (title.icon; as icon) {
        <bront-icon [fontSizePx]="28" [svgIcon]="icon" />
      }
      {{ title.headerString | translate }}
    </h1>
    @if (!appraisalOnly) {
      <bront-icon
        class="close"
        isClickable
        label="ui.close"
        name="close"
        data-qa="new-appraisal-modal-close-button"
        [fontSizePx]="24"
        (onClick)="close()"
      />
    }
  `,
  styleUrl: './new-appraisal-header.component.scss',
})
export class NewAppraisalHeaderComponent implements OnChanges {
  readonly origin = input<AppraisalOrigin | null>();
  readonly attribution = input<AppraisalAttribution | null>();

  private readonly navService = inject(NavService);

  /** Whoever frames the dialog also closes it. */
  protected readonly appraisalOnly = isInIframe;
  protected title = plainTitle;
  /** The start that the dialog was opened for names it to the end. */
  private originTitle?: Title;

  constructor() {
    closeOnEscape(() => this.close());
  }

  ngOnChanges(changes: SimpleChanges): void {
    // `??=` assigns once, so a later origin changes nothing. A missing origin is looked up under
    // an empty key and ends at the plain title.
    this.originTitle ??= originTitles[this.origin() ?? ''] ?? plainTitle;
    // Only a change of the attribution touches the shown title.
    if (!changes['attribution']) return;
    const isService = this.attribution() === AppraisalAttribution.SERVICE_DRIVE;
    // After a showroom start, choosing the service drive shows the service title, and another
    // attribution brings the showroom title back. After a service lane start both branches give
    // the service title.
    this.title = isService ? serviceTitle : this.originTitle;
  }

  protected close(): void {
    // The back button leads here too, so it opens the list of active appraisals, not the page
    // visited before.
    void this.navService.goToAppraisalList('active');
  }
}
