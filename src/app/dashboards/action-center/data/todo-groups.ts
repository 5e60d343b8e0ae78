/*
 * Describes the to-do list and fills it from a reply of counts. The groups are a fixed catalogue
 * whose items start hidden; toTodoListState copies them, puts in the counts and derives whether
 * there is anything to do. The catalogue itself isn't changed, so each reply starts from the same
 * hidden items.
 */
import type { IconName } from '@app/ui/icons/icon-names';

export interface TodoItem {
  /** The field of the reply that holds the count. */
  readonly name: string;
  readonly translationKey: string;
  readonly isVisible: boolean;
  readonly value?: number;
}

export interface TodoGroup {
  readonly name: string;
  readonly translationKey: string;
  readonly icon: IconName;
  /** Counts the user's dealership alone, also while the other figures are those of all. */
  readonly isOfOneDealership?: true;
  readonly items: readonly TodoItem[];
}

/**
 * A filled list yields one of the last two. NOT_RETRIEVED isn't produced by toTodoListState and
 * has to be set by whoever holds the state.
 */
export const TodoListStatus = {
  NOT_RETRIEVED: 'NOT_RETRIEVED',
  TODOS_PRESENT: 'TODOS_PRESENT',
  TODOS_NOT_PRESENT: 'TODOS_NOT_PRESENT',
} as const;
export type TodoListStatus = (typeof TodoListStatus)[keyof typeof TodoListStatus];

export interface TodoListState {
  readonly status: TodoListStatus;
  readonly todoList?: readonly TodoGroup[];
  /** Nothing is known: not the same as nothing to do. */
  readonly hasFailed?: boolean;
}

/**
 * One flat object serves all groups, so an item name has to be unique across them and not just
 * within its group.
 */
export type TodoCounts = Readonly<Record<string, number | null | undefined>>;

/**
 * The name must match the reply's field exactly, while the key only selects the text.
 */
const item = (name: string, key: string): TodoItem => ({
  name,
  translationKey: `actionCenter.todoList.${key}`,
  isVisible: false,
});

export const ActionCenterTodoGroups: readonly TodoGroup[] = [
  {
    name: 'prospects',
    translationKey: 'actionCenter.todoList.prospects',
    icon: 'people',
    items: [
      item('needs_assignment', 'openNeedsAssignment'),
      item('assigned_to_me', 'assignedToMe'),
      item('service_drive', 'serviceDrive'),
    ],
  },
  {
    name: 'appraisals',
    translationKey: 'actionCenter.todoList.appraisals',
    icon: 'assignment',
    items: [
      item('pending', 'pending'),
      item('open', 'openStatus'),
      item('acquired_last_30', 'acquiredInLast30d'),
      item('driveway_appraisal', 'drivewayAppraisal'),
    ],
  },
  {
    name: 'inventory',
    translationKey: 'actionCenter.todoList.inventory',
    icon: 'directions_car',
    isOfOneDealership: true,
    items: [
      item('needs_photos', 'needsPhotos'),
      item('doi_45', 'doi45'),
      item('trending', 'trending'),
    ],
  },
  {
    name: 'instant_cash_offer',
    translationKey: 'actionCenter.todoList.instantCashOffer',
    icon: 'monetization_on',
    items: [item('pending_new_offer', 'pendingNewOffer')],
  },
  {
    name: 'marketplace_automation',
    translationKey: 'actionCenter.todoList.marketplaceAutomation',
    icon: 'sync',
    isOfOneDealership: true,
    items: [
      item('accept_offers', 'acceptOffers'),
      item('inspect', 'inspect'),
      item('manual_bid_overbid', 'manualBidOverbig'),
    ],
  },
];

/** Shows the items that the reply names, those with a count of 0 too. */
export function toTodoListState(counts: TodoCounts): TodoListState {
  const todoList = ActionCenterTodoGroups.map((group) => ({
    ...group,
    items: group.items.map((item) => {
      // Turns null into undefined so that one test covers both, and leaves 0 alone. With pending
      // 0, open 3 and trending null, the first two are visible and trending stays hidden.
      const value = counts[item.name] ?? undefined;
      return { ...item, value, isVisible: value !== undefined };
    }),
  }));
  const hasWork = todoList.some(({ items }) => items.some(({ value }) => value));
  const { TODOS_PRESENT, TODOS_NOT_PRESENT } = TodoListStatus;
  return { todoList, status: hasWork ? TODOS_PRESENT : TODOS_NOT_PRESENT };
}
