/*
 * Tests the base class through a small form whose buttons call setValue and handleAction. The
 * tests play the parent: they collect the emitted changes and answer a save by setting the user
 * and loading inputs. What they check is mostly what the page shows, namely the two values and
 * whether there is a save button.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { UserProfile } from '@app/core/session/model/user';
import { UserScope } from '@app/core/state/user-scope';
import type { UserChange } from '@app/people/users/model/user-records';
import { draw } from '@app/ui/testing/draw';
import {
  type ProductSettingsFormValue,
  productSettingsFormValue,
} from '../product/product-settings';
import { SettingsFormBase } from './settings-form.base';

/**
 * The buttons for the actions take their ids from the actions, which is how the tests can press
 * 'save'.
 */
@Component({
  template: `
    <button id="scorecard" (click)="setValue('show_scorecard', !formValue()?.show_scorecard)">
      {{ !!formValue()?.show_scorecard }}
    </button>
    <button id="photos" (click)="setValue('dealer.dealer_inventory_min_photos', 5)">
      {{ formValue()?.dealer?.dealer_inventory_min_photos }}
    </button>
    <button id="photos-back" (click)="setValue('dealer.dealer_inventory_min_photos', 0)">0</button>
    @if (hasChanges()) {
      @for (action of actions; track action.id) {
        <button [id]="action.id" (click)="handleAction(action.id)">{{ action.label }}</button>
      }
    }
  `,
})
class FormComponent extends SettingsFormBase<ProductSettingsFormValue> {
  protected getFormValue(profile: UserProfile | null | undefined): ProductSettingsFormValue {
    return productSettingsFormValue(profile);
  }
}

/**
 * Builds new objects on every call, so one result can serve as the untouched copy of another. The
 * switch is kept as the number 1 unless the given fields replace it.
 */
const userOf = (profile: object) => ({
  id: 5001,
  profile: { show_scorecard: 1, ...profile, dealer: { id: 101, name: 'Harbor Point' } },
});

async function setUp(user = userOf({})) {
  const { fixture, component, element, set } = await draw(FormComponent, { user });
  const saves: UserChange[] = [];
  component.onChangeToSave.subscribe((change) => saves.push(change));
  // A button that isn't on the page is skipped silently, so pressing 'save' without changes does
  // nothing. The wait lets effects and drawing finish before the next step.
  const press = async (id: string) => {
    element.querySelector<HTMLElement>(`#${id}`)?.click();
    await fixture.whenStable();
  };
  const texts = () =>
    ['scorecard', 'photos'].map((id) => element.querySelector(`#${id}`)?.textContent?.trim());
  // The save button is drawn only while there are changes, so its presence stands for hasChanges.
  return { saves, set, press, texts, canSave: () => !!element.querySelector('#save') };
}

describe('SettingsFormBase', () => {
  it('gives back what was on its way when the session ended', async () => {
    const scope = TestBed.inject(UserScope);
    const ann = { userId: 1, profileId: 1, dealerId: 101 };
    scope.begin(ann);
    const { press } = await setUp();
    await press('photos');
    // Nobody answers this save, so the change is still on its way when the session ends.
    await press('save');
    scope.end();
    scope.begin(ann);
    // A second form for the same user, profile and dealer ids finds the 5 again, as an unsaved
    // change.
    const { texts, canSave } = await setUp();
    expect([texts(), canSave()]).toEqual([['true', '5'], true]);
  });

  // The value goes from 1 to false to true, and true has to count as equal to the saved 1.
  it('counts a switch flipped twice as unchanged, also where it is kept as a number', async () => {
    const { press, canSave } = await setUp();
    await press('scorecard');
    expect(canSave()).toBe(true);
    await press('scorecard');
    expect(canSave()).toBe(false);
  });

  it('hands over what was changed and leaves the record of the user as it was', async () => {
    const user = userOf({ inventory_source: 12 });
    const { press, saves, canSave, texts } = await setUp(user);
    await press('scorecard');
    await press('photos');
    await press('save');
    // Only the changed fields are sent: neither inventory_source nor the dealer's id and name are
    // among them.
    expect(saves).toEqual([
      {
        id: 5001,
        profile: { show_scorecard: false, dealer: { dealer_inventory_min_photos: 5 } },
      },
    ]);
    // The user input hasn't changed yet, but what was sent already counts as saved.
    expect([canSave(), texts()]).toEqual([false, ['false', '5']]);
    // Compared with a newly built record, since the form would have altered its own copy too if it
    // shared objects with the user.
    expect(user).toEqual(userOf({ inventory_source: 12 }));
  });

  // Both rows send show_scorecard as false. In the first the user comes back with false, in the
  // second still with 1.
  it.each([
    ['taken', userOf({ show_scorecard: false }), false],
    ['refused', userOf({}), true],
  ])('keeps what was chosen, also during a save that is %s', async (_, user, canSaveAgain) => {
    const { press, set, texts, canSave } = await setUp();
    await press('scorecard');
    await press('save');
    await set({ isLoading: true });
    // While the save is loading, the sent change is neither offered again nor undone on the page.
    expect(canSave()).toBe(false);
    await press('photos');
    await set({ isLoading: false, user });
    // In both cases the 5 chosen during the save is still unsaved, so this alone doesn't tell them
    // apart.
    expect([texts(), canSave()]).toEqual([['false', '5'], true]);
    // Going back to 0 removes that change. After a save that was taken nothing is left, while
    // after a refused one the switch is still unsaved.
    await press('photos-back');
    expect(canSave()).toBe(canSaveAgain);
  });

  it('keeps unsaved changes while other fields of the user change', async () => {
    const { press, set, texts, canSave } = await setUp();
    await press('photos');
    await set({ user: userOf({ contact_cellphone: '6145550100' }) });
    expect([texts()[1], canSave()]).toEqual(['5', true]);
    // The saved switch goes from 1 to 0 and the form takes that over, as nobody touched it there,
    // while the unsaved 5 stays.
    await set({ user: userOf({ show_scorecard: 0 }) });
    expect([texts(), canSave()]).toEqual([['false', '5'], true]);
  });
});
