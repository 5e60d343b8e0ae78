/*
 * Draws the reshoot component for several combinations of role, photo status and photo count and
 * checks which parts appear. Each case sets the user and the vehicle in the real services, renders
 * once, and turns the page into a short list of marks. Translations are replaced by their keys, so
 * the expectations do not depend on any wording.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { draw } from '@app/ui/testing/draw';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { InventoryPhotosReshootComponent } from './inventory-photos-reshoot.component';

const SALES_MANAGER = 4;
const BASIC_USER = 6;

describe('inventory-photos-reshoot', () => {
  type Case = [role: number, Pick<InventoryItem, 'image_status' | 'image_count'>, string[]];
  const tooFew = 'inventoryPhotos.errors.minimumPhotos';
  const flagged = 'inventoryPhotos.errors.flaggedForReshoot';
  // The minimum is set to 8 below. Status 2 with 3 photos therefore brings the error, while the
  // same status with 8 does not. Status 1 with no photos offers no flag button, as there is
  // nothing to take again.
  const cases: Case[] = [
    [SALES_MANAGER, { image_status: 5, image_count: 3 }, ['flag']],
    [BASIC_USER, { image_status: 5, image_count: 3 }, []],
    [SALES_MANAGER, { image_status: 1, image_count: 0 }, [tooFew]],
    [SALES_MANAGER, { image_status: 2, image_count: 3 }, [tooFew, 'flag']],
    [SALES_MANAGER, { image_status: 2, image_count: 8 }, ['flag']],
    [SALES_MANAGER, { image_status: 3, image_count: 9 }, [flagged, 'pending', 'complete']],
    [BASIC_USER, { image_status: 4, image_count: 9 }, ['pending']],
  ];

  it.each(cases)('shows role %i with %o: %j', async (user_role, photos, expected) => {
    // Accepts a plain key or an object with a key and returns the key, so parameters such as the
    // required number are not checked here.
    const translateInput = (text?: string | { key: string }) =>
      typeof text === 'object' ? text.key : text;
    const texts = { translate: String, translateInput, translateByObject: translateInput };
    setUpAppraisal([{ provide: TranslationService, useValue: texts }]);
    const dealer = { ...user.profile.dealer, dealer_inventory_min_photos: 8 };
    const profile = { ...user.profile, user_role, dealer } as typeof user.profile;
    // User and vehicle are in place before drawing, so the first render already sees the state of
    // the case.
    TestBed.inject(VexaService).setUser({ ...user, profile });
    TestBed.inject(InventoryItemService).setInventoryItemObjectFromJson({ vin: 'V', ...photos });

    const { element } = await draw(InventoryPhotosReshootComponent);
    const has = (selector: string) => !!element.querySelector(selector);
    // The order here must match that of the expected lists: error, flag, pending, complete. Parts
    // that are absent give false or undefined and are filtered out before comparing.
    const shown = [
      element.querySelector('.error')?.textContent?.trim(),
      has('[data-qa="inventory-photos-flag-button"]') && 'flag',
      has('inventory-photos-reshoot-pending') && 'pending',
      has('[data-qa="inventory-photos-complete-reshoot-button"]') && 'complete',
    ];
    expect(shown.filter(Boolean)).toEqual(expected);
  });
});
