/*
 * Shows the selected group with its members and lets its name be edited. Most state is read from
 * the store and changes go through the groups service; only the save flag and the name preview
 * live here. Another group can be selected while members load or a rename is under way, so the
 * group's id is checked throughout: it decides whether loaded members belong here, when the
 * preview is dropped and whether a finished save may end the editing.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SectionDividerComponent } from '@app/ui/display/section-divider.component';
import { AbDescriptionComponent } from '@app/ui/records/ab-description.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AbTitleComponent } from '@app/ui/records/ab-title.component';
import { AbContactRowComponent } from '../contacts/ab-contact-row.component';
import { AddressBookGroupsService } from '../store/address-book-groups.service';
import { AddressBookStore } from '../store/address-book.store';
import { AbGroupFormComponent } from './ab-group-form.component';

@Component({
  selector: 'address-book-group-detail',
  imports: [
    AbContactRowComponent,
    AbDescriptionComponent,
    AbGroupFormComponent,
    AbSectionLabelComponent,
    AbTitleComponent,
    ListStateComponent,
    PillButtonComponent,
    SectionDividerComponent,
    TranslationComponent,
  ],
  templateUrl: './address-book-group-detail.component.html',
  styleUrls: ['../pages/detail-pane.scss', './address-book-group-detail.component.scss'],
})
export class AddressBookGroupDetailComponent {
  private readonly store = inject(AddressBookStore);
  protected readonly groups = inject(AddressBookGroupsService);
  protected readonly group = this.store.selectSignal((state) => state.selectedGroup);
  protected readonly isEditing = this.store.selectSignal((state) => state.isEditingSelectedGroup);
  /**
   * Private so that the template has to use `members`, which checks whose they are.
   */
  private readonly loadedMembers = this.store.selectSignal((state) => state.selectedGroupMembers);

  protected readonly isRemoving = this.store.selectSignal((state) => state.isRemovingGroups);
  protected readonly isLoadingMembers = this.store.selectSignal(
    (state) => state.isLoadingGroupMembers,
  );
  protected readonly hasFailed = this.store.selectSignal((state) => state.didGroupMembersFail);

  protected readonly isSaving = signal(false);

  /**
   * Reduced to the id, since a computed signal that gives an equal value doesn't notify its
   * readers. A new object for the same group, say after a rename, thus doesn't reset the preview.
   * Undefined while no group is selected.
   */
  private readonly groupId = computed(() => this.group()?.id);
  /** Nothing until those of this very group have come. */
  protected readonly members = computed(() => {
    // With group 5 selected and the members of group 3 still in the store, 3 === 5 fails and the
    // result is null; once `groupId` there is 5, the list comes through.
    const loaded = this.loadedMembers();
    return loaded.groupId === this.groupId() ? loaded : null;
  });
  /** The name while it is typed. */
  protected readonly groupNamePreview = linkedSignal<number | undefined, string | null>({
    source: this.groupId,
    // Runs again when the id changes, so a name typed for one group doesn't show up on the next.
    // Until then the signal can be set like any other.
    computation: () => null,
  });

  protected endEditing(): void {
    // Cleared by hand, because the id stays the same when editing ends and wouldn't trigger the
    // reset.
    this.groupNamePreview.set(null);
    this.groups.setIsEditingSelectedGroup(false);
  }

  /** A name that was refused stays in its field. */
  protected async updateGroupName(name: string | null): Promise<void> {
    // Read before the wait, as `groupId()` may name another group by the time the save returns.
    const id = this.groupId();
    this.isSaving.set(true);
    const isSaved = await this.groups.updateSelectedGroupTitle(name);
    this.isSaving.set(false);
    // If group 5 was being saved and group 8 is selected by now, 5 === 8 fails and any editing of
    // group 8 is left alone.
    if (isSaved && id === this.groupId()) this.endEditing();
  }
}
