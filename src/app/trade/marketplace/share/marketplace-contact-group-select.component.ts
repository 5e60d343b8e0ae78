/*
 * Joins contacts, groups and typed addresses in one picker and shows the selection as removable
 * tags. The component keeps no selection of its own: a change goes to the address book service,
 * whose new state comes back as the selected ids and the tags. Contacts and groups are fetched on
 * creation and again on a retry.
 */
import { Component, computed, inject } from '@angular/core';
import { unique } from '@app/core/utils/lists';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { AutocompleteMultiselectWithChipsComponent } from '@app/ui/forms/inputs/autocomplete-multiselect-with-chips.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { ErrorDisplayComponent } from '@app/ui/inputs/error-display.component';
import { FilterTagComponent } from '@app/ui/inputs/filter-tag.component';
import { MarketplaceAddressBookService } from '../api/marketplace-address-book.service';
import { MarketplaceLimits } from '../model/codes';
import type { RecipientChoice } from '../model/recipients';
import { recipientTags } from './recipient-tags';

/** Picks whom a private listing is offered to: contacts, groups and addresses typed in. */
@Component({
  selector: 'marketplace-contact-group-select',
  imports: [
    AutocompleteMultiselectWithChipsComponent,
    ErrorDisplayComponent,
    FilterTagComponent,
    ListStateComponent,
  ],
  template: `
    <autocomplete-multiselect-with-chips
      placeholder="marketplace.shareForm.recipients.placeholder"
      inputContainerWidth="100%"
      createNewEmailChoiceOnTabOrEnter
      [showTagsFromSelections]="false"
      [values]="combinedSelectedIds()"
      [choices]="state().combinedContactGroupChoices"
      (onChange)="select($event)"
    >
      <div customTagsContent class="tags">
        @if (state().isAtMaxRecipients) {
          <error-display fontSize="12px" [showIcon]="false" [text]="atMaxMessage" />
        }
        @for (tag of tags(); track tag.id) {
          <filter-tag
            display="inline-block"
            maxWidth="198px"
            [label]="tag.data.tagDisplay"
            (removeClicked)="addressBook.removeChoiceFromSelections(tag)"
            (dblclick)="log(tag)"
          />
        }
      </div>
    </autocomplete-multiselect-with-chips>
    <list-state
      failedText="marketplace.recipientsNotLoaded"
      [isEmpty]="false"
      [hasFailed]="state().hasFailed"
      (retried)="addressBook.fetchCombinedContactsAndGroups()"
    />
  `,
  styles: `
    .tags {
      margin-top: var(--space-2);
    }
  `,
})
export class MarketplaceContactGroupSelectComponent {
  protected readonly addressBook = inject(MarketplaceAddressBookService);

  protected readonly state = this.addressBook.selectSignal((state) => state);
  protected readonly combinedSelectedIds = computed(() => {
    const { selectedGroupIds, selectedContactEmails } = this.state();
    return unique<string | number>([...selectedGroupIds, ...selectedContactEmails]);
  });
  /**
   * The field's own chips are switched off in the template, so these tags are the only view of the
   * selection and the place to remove from it.
   */
  protected readonly tags = computed(() => recipientTags(this.state()));
  /**
   * The limit is a constant, so one fixed message will do. Whether it is shown depends on
   * `isAtMaxRecipients` in the state, not on a count made here.
   */
  protected readonly atMaxMessage = {
    key: 'marketplace.errors.atMaxInvites.inlineMessage',
    params: { max: MarketplaceLimits.invitesMax },
  };

  constructor() {
    this.addressBook.fetchCombinedContactsAndGroups();
  }

  /**
   * Receives the whole selection, not just what changed. The cast only satisfies the compiler, as
   * the field works with the more general choice type; nothing is checked at run time.
   */
  protected select(choices: Choice[]): void {
    this.addressBook.handleCombinedSelections(choices as RecipientChoice[]);
  }

  protected log(tag: RecipientChoice): void {
    console.log(tag);
  }
}
