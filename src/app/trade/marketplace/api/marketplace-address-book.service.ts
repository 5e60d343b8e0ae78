/*
 * Keeps the user's selection of groups, contacts and typed addresses together with the address
 * book it refers to. Changes of the selection go through select, which derives the recipients
 * again, and each loaded reply goes through load, which derives both choices and recipients.
 * Contacts and groups may therefore arrive in either order, and a selection made before them is
 * completed once they are there. The derived lists must not be set by hand, since the next change
 * overwrites them.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { unique } from '@app/core/utils/lists';
import { AddressBookApiService } from '@app/people/address-book/store/address-book-api.service';
import { storeOutlastsSession } from '@app/ui/forms/base/unsent-fields';
import { AddressBookChoiceType } from '@app/ui/forms/inputs/address-book-choice-type';
import { pick } from 'lodash-es';
import { Observable, map } from 'rxjs';
import { MarketplaceAddressBookState, type RecipientChoice } from '../model/recipients';
import {
  type RecipientSelection,
  choicesFrom,
  hasEmail,
  isSameEmail,
  recipientsFrom,
} from './recipient-lists';

/** Who can be invited to a private listing, and who is chosen. */
@Injectable({ providedIn: 'root' })
export class MarketplaceAddressBookService extends BaseStore<MarketplaceAddressBookState> {
  private readonly api = inject(AddressBookApiService);

  readonly recipientEmails$: Observable<string[]> = this.selectObject$(
    ({ combinedRecipients }) => combinedRecipients,
  ).pipe(map((recipients) => recipients.map(({ email }) => email)));

  constructor() {
    super(MarketplaceAddressBookState.create());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  /** For each step of the form, as it opens. */
  outlastSession(): void {
    // Only these three fields are kept, because the recipient lists can be derived from them and
    // the contacts.
    const chosen = (state: MarketplaceAddressBookState): RecipientSelection =>
      pick(state, 'selectedGroupIds', 'selectedContactEmails', 'recipientsFromNewEmails');
    storeOutlastsSession({
      name: 'recipients',
      start: chosen(MarketplaceAddressBookState.create()),
      now: () => chosen(this.state),
      // The restored fields are laid over the current selection, so a field missing from typed
      // keeps its present value. Going through select brings the recipients up to date as well.
      take: (typed) => this.select({ ...chosen(this.state), ...typed }),
    });
  }

  fetchAddressBookContacts(): void {
    // A retry clears the earlier failure before the request starts. The flag is shared with the
    // loading of groups, so in the combined fetch the contacts have to go first; otherwise this
    // line could wipe out a failure of the groups.
    this.setState({ hasFailed: false });
    this.load('isLoadingContacts', this.api.fetchContacts(), (contacts) => ({ contacts }));
  }

  fetchCombinedContactsAndGroups(): void {
    this.fetchAddressBookContacts();
    this.load('isLoadingGroups', this.api.fetchGroups(), (groups) => ({ groups }));
  }

  /** The picker gives back groups and contacts; an address typed into it comes only once. */
  handleCombinedSelections(choices: readonly RecipientChoice[]): void {
    const idsOf = (type: AddressBookChoiceType) =>
      choices.filter(({ data }) => data.choiceType === type).map(({ id }) => id);
    const typed = idsOf(AddressBookChoiceType.NEW_EMAIL).map(String);
    // The ids of contact choices are email addresses, which makes them comparable with what was
    // typed. Until contacts are loaded this list is empty and each typed address counts as new.
    const known = this.state.allContactChoices.map(({ id }) => id);
    const contacts = known.filter((email) => hasEmail(email, typed));
    const strangers = typed.filter((email) => !hasEmail(email, known));
    const former = this.state.recipientsFromNewEmails;
    // Addresses added earlier are kept below, so one that is given again must not be appended a
    // second time.
    const added = strangers.filter((email) => !former.some((one) => isSameEmail(one.email, email)));
    // Groups and contacts are replaced by what the picker reports, while new addresses accumulate.
    // Those leave only through removeChoiceFromSelections, clearSelectionsAndRecipients or a reset
    // of the state.
    this.select({
      selectedGroupIds: idsOf(AddressBookChoiceType.GROUP).map(Number),
      selectedContactEmails: unique([
        ...idsOf(AddressBookChoiceType.CONTACT).map(String),
        ...contacts,
      ]),
      recipientsFromNewEmails: [
        ...former,
        ...added.map((email) => ({ email, fullNameOrEmail: email, groupId: null })),
      ],
    });
  }

  /** Takes one person out. The others of a chosen group stay, each chosen by name from then on. */
  removeChoiceFromSelections({ id }: Pick<RecipientChoice, 'id'>): void {
    const email = String(id);
    const { selectedContactEmails, recipientsFromGroups, recipientsFromNewEmails } = this.state;
    // recipientsFromGroups lists a person once for each chosen group, so removing someone who
    // belongs to two chosen groups breaks up both.
    const brokenUp = recipientsFromGroups
      .filter((member) => isSameEmail(member.email, email))
      .map(({ groupId }) => groupId);
    // This still includes the person being removed. With ann and ben in group 7, removing ann
    // collects both, and the filter on selectedContactEmails below then leaves ben.
    const remaining = recipientsFromGroups.filter(({ groupId }) => brokenUp.includes(groupId));
    const emails = [...selectedContactEmails, ...remaining.map((member) => member.email)];
    this.select({
      selectedGroupIds: this.state.selectedGroupIds.filter((group) => !brokenUp.includes(group)),
      selectedContactEmails: unique(emails).filter((one) => !isSameEmail(one, email)),
      recipientsFromNewEmails: recipientsFromNewEmails.filter(
        (one) => !isSameEmail(one.email, email),
      ),
    });
  }

  clearSelectionsAndRecipients(): void {
    this.select({ selectedGroupIds: [], selectedContactEmails: [], recipientsFromNewEmails: [] });
  }

  setListingEmailsAndRecalcChoices(listingEmails: string[]): void {
    // The new addresses are spread over the current state because choicesFrom would otherwise
    // filter by the previous ones. The selection and its recipients are not touched.
    this.setState({ listingEmails, ...choicesFrom({ ...this.state, listingEmails }) });
  }

  private select(selection: RecipientSelection): void {
    this.setState({ ...selection, ...recipientsFrom(this.state.contacts, selection) });
  }

  private load<T>(
    flag: 'isLoadingContacts' | 'isLoadingGroups',
    reply$: Observable<T>,
    toState: (reply: T) => Partial<MarketplaceAddressBookState>,
  ): void {
    this.setState({ [flag]: true });
    reply$.subscribe({
      next: (reply) => {
        // The state is read when the reply arrives, not when the request starts, so choices made
        // or data loaded in the meantime are part of the calculation.
        const loaded = { ...this.state, ...toState(reply) };
        const recipients = recipientsFrom(loaded.contacts, loaded);
        this.setState({ ...toState(reply), ...choicesFrom(loaded), ...recipients, [flag]: false });
      },
      error: (failure: unknown) => {
        logError(failure);
        // Contacts and groups from an earlier load stay in place after a failure.
        this.setState({ [flag]: false, hasFailed: true });
      },
    });
  }
}
