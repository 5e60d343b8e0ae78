/*
 * Turns a Carfax code into the name of an SVG file. Without a report the gray logo is used, for
 * Canadian users with one the black logo; otherwise `damageOf` and `ownersOf` supply the parts of
 * the name. Logos get a framed tile, result icons do not.
 */
import { Component, computed, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { CarfaxIconUtils } from './carfax-icon-type';

const FOLDER = 'assets/images/carfax';

/** The result of a Carfax report, or the logo where there is none to tell. */
@Component({
  selector: 'carfax-icon',
  template: `
    @if (image(); as name) {
      <img alt="" [class.tile]="isLogo()" [src]="folder + '/' + name + '.svg'" />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }

    img {
      height: 18px;
    }

    .tile {
      min-width: 26px;
      height: 26px;
      padding: 0 3px;
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      object-fit: contain;
    }
  `,
})
export class CarfaxIconComponent {
  readonly icon = input<string | null>();
  readonly isCanadaUser = input(false, { transform: flag });

  /**
   * Templates reach members of the class only, not constants of the module.
   */
  protected readonly folder = FOLDER;
  protected readonly isLogo = computed(
    () => this.isCanadaUser() || !CarfaxIconUtils.hasReport(this.icon()),
  );

  /**
   * `CF_SEVERE_MANY` becomes `CF-Severe-Many` and `CF_CLEAN` becomes `CF-Clean`. The missing
   * report is checked first, so Canadian users get the gray logo as well. An unknown code has no
   * damage, which gives null and no image.
   */
  protected readonly image = computed(() => {
    const icon = this.icon();
    if (!CarfaxIconUtils.hasReport(icon)) return 'carfax-logo-gray';
    if (this.isCanadaUser()) return 'carfax-logo-black';
    const damage = damageOf(icon);
    return damage && `CF-${damage}${ownersOf(icon)}`;
  });
}

function damageOf(icon: string | null | undefined): string | null {
  if (CarfaxIconUtils.hasCleanReport(icon)) return 'Clean';
  if (CarfaxIconUtils.hasMinorDamage(icon)) return 'Minor';
  return CarfaxIconUtils.hasSevereDamage(icon) ? 'Severe' : null;
}

function ownersOf(icon: string | null | undefined): string {
  if (CarfaxIconUtils.hasSingleOwner(icon)) return '-Single';
  return CarfaxIconUtils.hasMultipleOwners(icon) ? '-Many' : '';
}
