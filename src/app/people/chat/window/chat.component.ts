/*
 * Puts the chat icon on the page and, while the store is not minimized, the chat window with it.
 * On construction it feeds the store from three sources: the timezone from the login, the
 * appraisal id from navigation, and the id and offer code from the appraisal store. Navigation and
 * the appraisal store both write the host appraisal, so the later event wins.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BaseComponent } from '@app/core/base/base-component';
import { isAppraisalPageComponent } from '@app/core/common/component-name';
import { NavState } from '@app/core/navigation/nav-state';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { isEqualDeep } from '@app/core/utils/records';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { distinctUntilChanged, filter, map } from 'rxjs';
import { isPutAway } from '../put-away';
import { ChatViewMode } from '../store/chat-codes';
import { ChatService } from '../store/chat.service';
import { ChatStore } from '../store/chat.store';
import { ChatIconComponent } from './chat-icon.component';
import { ChatWindowComponent } from './chat-window.component';

/** The chat on every page. Tells its store what the page is about. */
@Component({
  selector: 'chat',
  imports: [ChatIconComponent, ChatWindowComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <chat-icon />
      @if (isOpen()) {
        <chat-window
          role="region"
          tabindex="-1"
          [attr.aria-label]="'chat.icon.label' | translate"
          (dblclick)="logState()"
        />
      }
    }
  `,
})
export class ChatComponent extends BaseComponent {
  private readonly chatService = inject(ChatService);
  private readonly store = inject(ChatStore);
  private readonly appraisalStore = inject(AppraisalStore);

  private readonly hasClient = this.store.selectSignal((state) => state.hasClient);
  /**
   * Undefined until the stream gives its first value, which isShown counts as not visible.
   */
  private readonly iconIsVisible = toSignal(this.chatService.iconIsVisible$);
  protected readonly isOpen = this.store.selectSignal((state) => !state.isMinimized);
  private readonly isPutAway = isPutAway();
  /** Whoever asks for a chat that can't start is told so. */
  protected readonly isShown = computed(
    () => !this.isPutAway() && (this.iconIsVisible() || (this.isOpen() && !this.hasClient())),
  );

  constructor() {
    super();
    // Taken from one login only; a profile without a timezone stores null.
    this.takeOne(inject(VexaService).onLogin$).subscribe(({ profile }) =>
      this.store.setTimezone(profile.timezone ?? null),
    );
    this.setInitialViewModeIfNoneIsSet();
    this.subscribeToAppraisalAndOfferCodeChanges();
    // Runs for every navigation state and may set the id to null when the new page is about no
    // appraisal.
    this.takeUntilDestroyed(inject(NavService).state$).subscribe((page) =>
      this.store.setAppraisalId(this.appraisalIdOf(page)),
    );
  }

  setInitialViewModeIfNoneIsSet(): void {
    // Falls back to the list only when no mode is set, so a mode chosen before this component was
    // built survives.
    if (!this.store.getState().currentMode) this.store.setViewMode(ChatViewMode.LIST_MODE);
  }

  subscribeToAppraisalAndOfferCodeChanges(): void {
    // States without an appraisal are dropped, so emptying the appraisal store does not clear the
    // host id here. The comparison has to be deep because map builds a new object each time; other
    // changes to the appraisal then cause no patch.
    const appraisal$ = this.appraisalStore.state$.pipe(
      filter(({ appraisal }) => !!appraisal),
      map(({ appraisal }) => ({ id: appraisal?.id, offerCode: appraisal?.offerCode })),
      distinctUntilChanged((a, b) => isEqualDeep(a, b)),
    );
    // Both fields change in one patch, so no reader sees the id of one appraisal with the offer
    // code of another.
    this.takeUntilDestroyed(appraisal$).subscribe(({ id, offerCode }) =>
      this.store.patchState({
        hostAppraisalId: id ?? null,
        currentAppraisalOfferCode: offerCode ?? null,
      }),
    );
  }

  logState(): void {
    this.chatService.logState();
  }

  private appraisalIdOf({ routeParams, componentName }: NavState): number | null {
    // The route's id wins if it is a number other than zero: '42' gives 42, while '0', 'new' and a
    // missing id give 0 or NaN and fall through.
    const id = Number(routeParams['id']);
    if (id) return id;
    const isAppraisalPage = isAppraisalPageComponent(componentName);
    // On an appraisal page the loaded appraisal supplies the id. The final null replaces false,
    // undefined and 0 alike.
    return (isAppraisalPage && this.appraisalStore.getState().appraisal?.id) || null;
  }
}
