/*
 * Shows a picture and an introductory text, with a button that starts a new appraisal. The button
 * is rendered only if the current user may open the page for new appraisals; the rest of the tile
 * doesn't depend on that right.
 */
import { Component, computed, inject } from '@angular/core';
import { mayOpen } from '@app/core/session/model/page-rights';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

/** Welcomes a dealership that has nothing to do yet. */
@Component({
  selector: 'intro-tile',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <img src="assets/images/connected-intro.png" alt="" />
    <p>{{ 'actionCenter.introTile.info' | translate }}</p>
    @if (mayStart()) {
      <button type="button" (click)="startAppraisal()">
        <span>{{ 'actionCenter.introTile.link' | translate }}</span>
        <bront-icon name="chevron_right" [fontSizePx]="18" />
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      padding-bottom: var(--space-4);
      border-radius: 6px;
      background: var(--color-white);
      font-size: var(--text-normal);
    }

    img {
      display: block;
      width: 100%;
      height: 132px;
      object-fit: cover;
    }

    p {
      margin: var(--space-4) var(--space-4) var(--space-3);
      line-height: 20px;
    }

    button {
      display: flex;
      align-items: center;
      margin: 0 var(--space-4);
      color: var(--color-blue);

      span {
        text-decoration: underline;
      }
    }
  `,
})
export class IntroTileComponent {
  private readonly newAppraisals = inject(NewAppraisalStateService);
  /**
   * Keeps the accessor and not its result, so the user is read anew whenever the right is
   * computed.
   */
  private readonly user = inject(VexaService).currentUser;
  /**
   * Asks about the route /appraisal/new, so the button follows the same page right as that
   * address. If the route is renamed, this string has to change with it.
   */
  protected readonly mayStart = computed(() => mayOpen(this.user(), '/appraisal/new'));

  protected startAppraisal(): void {
    // The state service does the work. The void operator discards its result, so the click handler
    // neither waits for it nor reacts to its outcome.
    void this.newAppraisals.startAppraisal();
  }
}
