/*
 * Puts the menu above the editor of the selected category. The two don't talk to each other
 * directly: the menu writes the choice to the store, and the switch here reads it back. Both sit
 * inside the afterPicture directive, which governs when they are created. The host has display:
 * contents, so menu and editor take part in the layout of the element around them.
 */
import { Component, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { AfterPictureDirective } from '@app/ui/after-picture.directive';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { ChecklistDisclosuresComponent } from '../checklists/checklist-disclosures.component';
import { DamageSelectionComponent } from '../damage/damage-selection.component';
import { TiresDisclosuresComponent } from '../tires/tires-disclosures.component';
import { ConditionDisclosuresMenuComponent } from './condition-disclosures-menu.component';

/** The categories, and the editor of the chosen one. */
@Component({
  selector: 'condition-disclosures',
  imports: [
    AfterPictureDirective,
    ChecklistDisclosuresComponent,
    ConditionDisclosuresMenuComponent,
    DamageSelectionComponent,
    TiresDisclosuresComponent,
  ],
  template: `
    <ng-container *afterPicture>
      <condition-disclosures-menu />
      @switch (selectedPanel()) {
        @case ('lights') {
          <lights-disclosures category="lights" [readOnly]="readOnly()" />
        }
        @case ('mechanical') {
          <mechanical-disclosures category="mechanical" [readOnly]="readOnly()" />
        }
        @case ('other') {
          <other-disclosures category="other" [readOnly]="readOnly()" />
        }
        @case ('body') {
          <body-disclosures category="body" [readOnly]="readOnly()" />
        }
        @case ('glass') {
          <glass-disclosures category="glass" [readOnly]="readOnly()" />
        }
        @case ('interior') {
          <interior-disclosures category="interior" [readOnly]="readOnly()" />
        }
        @case ('tires') {
          <tires-disclosures [readOnly]="readOnly()" />
        }
        @case ('aftermarket') {
          <aftermarket-disclosures category="aftermarket" [readOnly]="readOnly()" />
        }
      }
    </ng-container>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ConditionDisclosuresComponent {
  /**
   * Reaches the editors but not the menu, so the categories can still be looked through when
   * nothing may be changed.
   */
  readonly readOnly = input(false, { transform: flag });

  /**
   * A change of category destroys the old editor and creates the new one, so what an editor holds
   * only in itself is gone afterwards. A value without a case leaves the menu alone on the page.
   * The names of the cases must match the keys in the menu's list.
   */
  protected readonly selectedPanel = inject(DisclosuresStore).selectSignal(
    (state) => state.selectedPanel,
  );
}
