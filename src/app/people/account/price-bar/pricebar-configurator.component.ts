/*
 * Connects the view of one profile's price bar with the store that holds it. The input names the
 * profile, initialization starts the load, and signals derived from the store's state tell whether
 * the bar is valid and whether it has unsaved changes.
 */
import { Component, OnInit, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { MyPricebarEditorComponent } from './my-pricebar-editor.component';
import { MyPricebarSamplesContainerComponent } from './my-pricebar-samples-container.component';
import { isEmptyPosition } from './position-rules';
import { PricebarStore } from './pricebar.store';

/** Arranges the positions of a user's price bar. */
@Component({
  selector: 'pricebar-configurator, my-pricebar-configurator, user-pricebar-configurator',
  imports: [
    BrontIconComponent,
    ListStateComponent,
    LoaderComponent,
    MyPricebarEditorComponent,
    MyPricebarSamplesContainerComponent,
    PillButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './pricebar-configurator.component.html',
  styleUrl: './pricebar-configurator.component.scss',
})
export class PricebarConfiguratorComponent implements OnInit {
  readonly userProfileId = input.required<number>();

  protected readonly store = inject(PricebarStore);
  protected readonly state = this.store.selectSignal((state) => state);
  protected readonly isValid = computed(() => this.state().records.every(({ valid }) => valid));
  /**
   * False while the list is empty, so a failed load leaves nothing to ask about.
   */
  protected readonly isDirty = computed(() =>
    this.state().records.some(({ pristine }) => !pristine),
  );

  constructor() {
    asksWhileUnsaved({
      isPending: this.isDirty,
      // Passed as a function, so that the state is read when asked and not once here.
      isSaving: () => this.state().isSubmitting,
      forget: () => this.store.discardChanges(),
    });
  }

  ngOnInit(): void {
    // A required input cannot be read in the constructor yet, so the load starts here. It runs
    // once; a later change of the input does not load again.
    void this.store.fetchData(this.userProfileId());
  }

  /** Nothing passes an empty position. */
  protected canSwap(...indexes: number[]): boolean {
    const { records } = this.state();
    // Index -1 or one past the end finds no record and answers false, so the first position cannot
    // go up nor the last one down.
    return indexes.every((index) => {
      const record = records[index];
      return record && !isEmptyPosition(record);
    });
  }
}
