import { Component, input, output } from '@angular/core';
import { ActiveArchivedChoices, type ActiveArchivedListId } from '@app/core/common/constants';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { GridActionId } from '@app/ui/forms/base/actions';
import { ContactBrowserContainerComponent } from './contact-browser-container.component';
import type { BrowserRecord, RecordBrowserState } from './record-browser-state';
import type { RecordBrowserStore } from './record-browser.store';

type Store = Pick<
  RecordBrowserStore<BrowserRecord, object>,
  'executeSearch' | 'fetchRecords' | 'handleAction' | 'handleBrowserTabChange' | 'logState'
>;

/** What the pages of a `RecordBrowserStore` have in common: all but the records themselves. */
@Component({
  selector: 'record-browser-frame',
  imports: [
    AccountPageShellComponent,
    ContactBrowserContainerComponent,
    ListStateComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './record-browser-frame.component.html',
  styleUrl: './record-browser-frame.component.scss',
  // An attribute of that name would be a tooltip with the key.
  host: { '[attr.title]': 'null' },
})
export class RecordBrowserFrameComponent {
  readonly containerId = input.required<string>();
  readonly title = input.required<string>();
  readonly backLabel = input.required<string>();
  /** Heads what a double click on the title writes to the console. */
  readonly stateLabel = input.required<string>();
  readonly store = input.required<Store>();
  readonly state = input.required<RecordBrowserState<BrowserRecord, object>>();

  /** Away from the record, on narrow screens. */
  readonly onBackClick = output();
  /** Away from the page. */
  readonly onLeaveClick = output();

  protected readonly tabChoices = ActiveArchivedChoices;
  protected readonly clearSelected = GridActionId.ClearSelected;

  protected selectTab(id: unknown): void {
    this.store().handleBrowserTabChange(id as ActiveArchivedListId);
  }
}
