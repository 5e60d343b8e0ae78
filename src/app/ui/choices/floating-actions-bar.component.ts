/*
 * Holds the inputs and decisions of a bar of actions: which actions there are, which are blocked,
 * and what to say about the number of selected records. A click passes through handleClick, which
 * asks isDisabled once more and then emits the action's id. The work behind an action is left to
 * the parent, which gets only that id.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { GridControlButtonComponent } from '../buttons/grid-control-button.component';
import { refusedFields } from '../hold-press';
import { flag, or } from '../input-transforms';
import { mediaSignal } from '../media';
import type { StyleRecord, UiText } from '../ui-text';
import { BelowChatIconDirective } from './below-chat-icon.directive';

/**
 * The type of the id runs through the whole bar: with 'save' | 'cancel', disabledActions accepts
 * only these keys and actionClicked emits only these values.
 */
export interface FloatingAction<Id extends string | number = string | number> {
  id: Id;
  label: string;
  style?: StyleRecord | null;
}

/** Actions that float over the bottom of a page, on selected records or on a changed form. */
@Component({
  selector: 'floating-actions-bar',
  imports: [
    BelowChatIconDirective,
    GridControlButtonComponent,
    NgTemplateOutlet,
    TranslatePipe,
    TranslationComponent,
  ],
  templateUrl: './floating-actions-bar.component.html',
  styleUrl: './floating-actions-bar.component.scss',
})
export class FloatingActionsBarComponent<Id extends string | number = string | number> {
  readonly actions = input<readonly FloatingAction<Id>[] | null>();
  readonly numSelected = input<number | null>();
  readonly singularLabel = input('common.Selected', { transform: or<UiText>('common.Selected') });
  readonly pluralLabel = input('common.Selected', { transform: or<UiText>('common.Selected') });
  readonly hasCloseButton = input(false, { transform: flag });
  /** Stands in the place of the actions where there are none. */
  readonly emptyText = input<string | null>();
  readonly backgroundColor = input(BrontideColor.Blue, {
    transform: or<string>(BrontideColor.Blue),
  });
  readonly allActionsDisabled = input(false, { transform: flag });
  /**
   * An action without an entry here counts as enabled.
   */
  readonly disabledActions = input({}, { transform: or<Partial<Record<Id, boolean>>>({}) });
  readonly positionFromBottom = input<string | null>(null);
  readonly useExtraLeftMarginOnMobileLandscape = input(false, { transform: flag });
  readonly style = input<StyleRecord | string | null>({});

  readonly actionClicked = output<Id>();
  readonly closeButtonClicked = output();

  protected readonly BrontideColor = BrontideColor;
  /**
   * Turns true at a window width of 767px and below.
   */
  protected readonly isNarrow = mediaSignal('(max-width: 767px)');
  /**
   * Null, 0 and negative counts give no label, 1 gives the singular and 2 or more the plural. Only
   * the text is chosen here; the number isn't part of it.
   */
  protected readonly countLabel = computed(() => {
    const count = this.numSelected() ?? 0;
    if (count < 1) return null;
    return count > 1 ? this.pluralLabel() : this.singularLabel();
  });

  /**
   * The id 'cancel' has a special meaning: while a field holds a refused text, its entry in
   * disabledActions is passed over.
   */
  protected isDisabled(id: Id): boolean {
    // It also gives up a text that a field couldn't take.
    const isNeeded = id === 'cancel' && refusedFields().size > 0;
    // The general switch wins over that exception. With { cancel: true } and one refused field,
    // cancel can be clicked; with no refused field it can't, and with allActionsDisabled it can't
    // in either case.
    return this.allActionsDisabled() || (!!this.disabledActions()[id] && !isNeeded);
  }

  protected handleClick(id: Id): void {
    // Checked at the click as well, so a blocked action emits nothing even if its button still
    // passes the click on.
    if (!this.isDisabled(id)) this.actionClicked.emit(id);
  }
}
