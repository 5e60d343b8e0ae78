/*
 * Turns the loosely typed results of several reports into a row of small icons. The inputs come
 * straight from the list row, and computed values settle the ones that need interpreting, so the
 * template just chooses what to draw. A warning about a bad history takes precedence over the
 * green check.
 */
import { Component, computed, inject, input } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { LooseFlag } from '@app/vehicle/record/model/appraisal';
import { KestrinListIconComponent } from '@app/vehicle/scanner/devices/kestrin-list-icon.component';
import { CarfaxIconComponent } from './carfax-icon.component';

/** By the status that AutoCheck gives a vehicle; others have no report to show. */
const autocheckLooks: Record<string, string> = { 0: 'good', 1: 'bad', 2: 'bad' };

/** What the reports on a vehicle say, small enough for a list row. */
@Component({
  selector: 'vhr-icons',
  imports: [BrontIconComponent, CarfaxIconComponent, KestrinListIconComponent, TranslatePipe],
  template: `
    <carfax-icon [icon]="carfaxIcon()" [isCanadaUser]="isCanadaUser" />
    @if (autocheckLook(); as look) {
      <span class="autocheck" [class]="look">AC</span>
    }
    @if (kestrinStatus() !== null && kestrinStatus() !== undefined) {
      <kestrin-list-icon [kestrinStatus]="kestrinStatus()" />
    }
    @if (isBad()) {
      <bront-icon
        class="bad-history"
        name="warning"
        [fontSizePx]="15"
        [title]="'badVhr' | translate"
      />
    } @else if (showGreenVhrWhenZero()) {
      <bront-icon class="good-history" name="check_circle" [fontSizePx]="15" />
    }
  `,
  styleUrl: './vhr-icons.component.scss',
  host: {
    '[style.margin-right]': 'marginRight()',
    '[class.auto-width]': 'carfaxIconAutoWidth()',
  },
})
export class VhrIconsComponent {
  readonly marginRight = input<string | null>();
  /** For Canadian dealers the address of the report. */
  readonly carfaxIcon = input<string | null>();
  readonly carfaxIconAutoWidth = input(false, { transform: flag });
  readonly autocheckStatus = input<number | string | null>();
  readonly badVhr = input<LooseFlag>();
  /**
   * Zero is a status of its own: the template leaves the icon out for null and undefined alone.
   */
  readonly kestrinStatus = input<number | null>();
  /**
   * Takes effect only when badVhr isn't set, since the template asks isBad first.
   */
  readonly showGreenVhrWhenZero = input(false, { transform: flag });

  protected readonly isCanadaUser = inject(VexaService).isCanadaUser;
  /**
   * flag brings the loose forms of the value down to a boolean.
   */
  protected readonly isBad = computed(() => flag(this.badVhr()));
  /**
   * The number 1 and the string '1' find the same entry, 'bad'. A missing status becomes the empty
   * key, which like 3 has no entry, so no badge is drawn.
   */
  protected readonly autocheckLook = computed(() => autocheckLooks[this.autocheckStatus() ?? '']);
}
