import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { DashboardPageStore } from '../../dashboard-page.store';
import { mayChooseDealer } from '../../dealers/group-dealership-filters.component';
import { ActionCenterService } from '../action-center.service';
import { TodoGroup, TodoListStatus } from '../data/todo-groups';
import { ActionCenterNavigationService } from './action-center-navigation.service';
import { TodoItemComponent } from './todo-item.component';

/** The dealership's open work; each count opens the list behind it. */
@Component({
  selector: 'todo-list',
  imports: [
    BrontIconComponent,
    LoaderComponent,
    TextButtonComponent,
    TodoItemComponent,
    TranslatePipe,
  ],
  templateUrl: './todo-list.component.html',
  styleUrl: './todo-list.component.scss',
})
export class TodoListComponent {
  protected readonly service = inject(ActionCenterService);
  protected readonly navigation = inject(ActionCenterNavigationService);

  private readonly vexaService = inject(VexaService);
  private readonly choosesAll = inject(DashboardPageStore).selectSignal(({ dealer }) => !dealer);
  /** For who sees all dealerships at once. */
  protected readonly ownDealership = computed(() => {
    // Having no dealer chosen isn't enough: the user must also be one who may choose. For all
    // others the result is null.
    const seesAll = this.choosesAll() && mayChooseDealer(this.vexaService);
    return seesAll ? this.vexaService.currentUser()?.profile.dealer?.name : null;
  });

  private readonly state = toSignal(this.service.todos$, { requireSync: true });
  protected readonly isRetrieved = computed(
    () => this.state().status !== TodoListStatus.NOT_RETRIEVED,
  );
  protected readonly hasFailed = computed(() => !!this.state().hasFailed);
  protected readonly groups = computed(() => {
    const { status, todoList = [] } = this.state();
    return status === TodoListStatus.TODOS_PRESENT ? todoList.filter(isSectionVisible) : [];
  });

  /** Only there the panel can be closed. */
  protected readonly isMobile = inject(WindowService).isMobileLandscapeDown;
  protected readonly isCollapsed = signal(false);
  /**
   * On a wide screen the panel is open whatever isCollapsed says. The choice isn't lost, so a
   * collapsed panel is closed again once the window gets narrow.
   */
  protected readonly isOpen = computed(() => !this.isMobile() || !this.isCollapsed());

  constructor() {
    // The fields above are set up before this runs, so the state is already being followed when
    // the fetch starts.
    this.service.fetchTodoList();
  }

  protected handleNavigate(groupName: string, itemName: string): void {
    this.navigation.doNav(groupName, itemName);
  }

  protected toggle(): void {
    this.isCollapsed.update((isCollapsed) => !isCollapsed);
  }
}

/**
 * A group without items is hidden too, since some() is false for an empty list.
 */
function isSectionVisible({ items }: TodoGroup): boolean {
  return items.some(({ isVisible }) => isVisible);
}
