/*
 * Draws a titled figure, with an icon, an unread badge and a line for its change where these are
 * given. Everything comes in through inputs, from which computed values derive the texts.
 * `isNarrowed` picks between two forms of the body, the plain total or the found count followed by
 * the total, and projected content comes after either.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { numberDisplay } from '@app/core/utils/numbers';
import { NotificationBadgeComponent } from '@app/ui/display/notification-badge.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag } from '@app/ui/input-transforms';

/** One figure with its title and how it has changed. */
@Component({
  selector: 'stat-block',
  imports: [BrontIconComponent, NotificationBadgeComponent, TranslatePipe],
  template: `
    @let title = label() | translate;
    <div class="header">
      @if (icon(); as name) {
        <bront-icon [name]="name" [color]="iconColor()" [fontSizePx]="16" />
      }
      <span class="title" [attr.data-qa]="'stat-block-title-' + title">{{ title }}</span>
      <notification-badge [value]="unreadCount() ?? 0" [displayForZero]="false" />
    </div>
    <div class="body">
      @if (isNarrowed()) {
        {{ foundDisplay() }}
        <small>{{ 'grid.ofTotal' | translate: { total: totalDisplay() } }}</small>
      } @else {
        {{ totalDisplay() }}
      }
      <ng-content />
    </div>
    @if (diff(); as change) {
      <div class="diff" [class.positive]="change > 0">
        <bront-icon [fontSizePx]="14" [name]="change > 0 ? 'arrow_upward' : 'arrow_downward'" />
        {{ diffDisplay() }} {{ diffLabel() | translate }}
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) var(--space-3);
      border-bottom: 3px solid transparent;
    }

    :host(.active) {
      border-bottom-color: var(--color-blue);
    }

    .header {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: 16px;
    }

    .title {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .body {
      min-height: 28px;
      font: 20px / 28px var(--font-medium);
    }

    small {
      color: var(--color-dark-grey);
      font: var(--text-normal) var(--font);
      white-space: nowrap;
    }

    .diff {
      display: flex;
      align-items: center;
      gap: 2px;
      color: var(--color-red);
      font-size: 11px;
    }

    .positive {
      color: var(--color-green);
    }

    /* A phone held sideways has no height to spare. */
    @media (max-height: 479px) {
      :host {
        display: flex;
        align-items: center;
        gap: var(--space-1);
        height: 40px;
        padding: 0 var(--space-1);
      }

      .header {
        min-width: 0;
        font-size: 11px;
      }

      .body {
        font-size: 14px;
      }

      .diff {
        display: none;
      }
    }

    @media (max-width: 479px), (max-height: 479px) {
      small {
        display: none;
      }
    }

    /* Five and more of them stand side by side. */
    @media (max-width: 599px) {
      :host {
        padding: var(--space-2) 0 var(--space-2) var(--space-1);
      }

      .header {
        gap: 2px;
        font-size: 11px;
      }
    }
  `,
  host: { '[class.active]': 'isActive()' },
})
export class StatBlockComponent {
  /**
   * A translation key. The translated title also goes into `data-qa`, so that attribute changes
   * with the language.
   */
  readonly label = input<string | null>();
  readonly icon = input<IconName | null>();
  readonly iconColor = input<string | null>();
  readonly total = input<number | null>();
  /** How many of them the list below shows. */
  readonly found = input<number | null>();
  /**
   * Above zero it draws an upward arrow in green, below zero a downward one in red. Zero draws no
   * line at all, just like null, because the template tests for truth.
   */
  readonly diff = input<number | null>();
  readonly diffLabel = input<string | null>();
  /**
   * Changes only the look, through the host's `active` class. It has no say in whether `found` is
   * shown; the tabs see to that by passing null for those that aren't active.
   */
  readonly isActive = input(false, { transform: flag });
  /**
   * A missing count becomes 0, for which the badge is told not to show.
   */
  readonly unreadCount = input<number | null>();

  /**
   * With 12 found of 40 both figures are shown; with 40 of 40, or with either one missing, just
   * the total. The checks are against null rather than for truth, since 0 found of 40 must still
   * count as narrowed.
   */
  protected readonly isNarrowed = computed(
    () => this.found() != null && this.total() != null && this.found() !== this.total(),
  );
  protected readonly foundDisplay = computed(() => numberDisplay(this.found()));
  protected readonly totalDisplay = computed(() => numberDisplay(this.total()));
  /**
   * The arrow carries the direction, so -7 reads as 7. The 0 merely keeps null away from
   * `Math.abs`; no line is drawn in that case.
   */
  protected readonly diffDisplay = computed(() => numberDisplay(Math.abs(this.diff() ?? 0)));
}
