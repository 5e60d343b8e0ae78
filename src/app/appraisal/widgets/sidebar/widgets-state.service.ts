/*
 * Keeps the active and available widgets, the column count and whether the settings are open.
 * Account updates and logins run initializeStateService, which takes the saved order and then
 * applies the permissions; a change of the user applies the permissions alone. Edits change the
 * lists in memory, and closing the settings saves the order through VexaService, while the column
 * count goes to localStorage. Some helpers write straight into the state and rely on a later
 * emitState or setState to publish it.
 */
import { moveItemInArray } from '@angular/cdk/drag-drop';
import { Injectable, Type, computed, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { textOfFailure } from '@app/core/session/http/outcome';
import { isProfileError } from '@app/core/session/vexa/profile-changes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { MyAccountStore } from '@app/people/account/store/my-account.store';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import {
  DEFAULT_ACTIVE_WIDGET_TYPES,
  DEFAULT_AVAILABLE_WIDGET_TYPES,
  WIDGET_CATALOGUE,
  type WidgetDefinition,
} from './widget-catalogue';
import { widgetPermissions } from './widget-permissions';
import { WidgetType } from './widget-type';

const COLUMN_COUNT_KEY = 'widgetColumnCount';

/** They show the customer and the deal, which belong to an own appraisal alone. */
const APPRAISAL_ONLY: readonly WidgetType[] = [
  WidgetType.APPRAISAL_NOTES,
  WidgetType.CUSTOMER_INFORMATION,
  WidgetType.DISPOSITION,
];

export interface WidgetsState {
  /** In the order shown. */
  activeWidgets: WidgetDefinition[];
  /** Permitted and not chosen. */
  availableWidgets: WidgetDefinition[];
  /**
   * Derived from activeWidgets in fieldsThatFollow, one component for each entry and in the same
   * order.
   */
  activeWidgetsComponents: Type<unknown>[];
  /** 1 or 2; below zero while the sidebar is collapsed. */
  columnCount: number;
  draggable: boolean;
  settingsVisible: boolean;
}

/**
 * The result follows the order of the catalogue, not that of the types passed in.
 */
const withTypes = (types: readonly WidgetType[]): WidgetDefinition[] =>
  WIDGET_CATALOGUE.filter(({ type }) => types.includes(type));

/**
 * A function, so that every reset gets arrays of its own; the definitions in them are shared.
 */
const defaultLists = () => ({
  activeWidgets: withTypes(DEFAULT_ACTIVE_WIDGET_TYPES),
  availableWidgets: withTypes(DEFAULT_AVAILABLE_WIDGET_TYPES),
});

/** Which widgets stand beside a vehicle, and in which order. */
@Injectable({ providedIn: 'root' })
export class WidgetsStateService extends BaseStore<WidgetsState> {
  private readonly vexaService = inject(VexaService);
  private readonly marketplace = inject(MarketplaceContext);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly notificationService = inject(NotificationService);
  private readonly isBuyer = this.marketplace.isBuyerContext;
  /**
   * Signals feed this, so a computed that calls isDisabled follows a change of page or role.
   */
  private readonly isOwnDeal = computed(
    () => !this.openVehicle.isInventoryContext() && !this.isBuyer(),
  );

  constructor() {
    super({
      ...defaultLists(),
      activeWidgetsComponents: [],
      columnCount: 1,
      draggable: false,
      settingsVisible: false,
    });
    // Without this the next user would start with the lists of the last one. The column count
    // stays, as it belongs to the browser.
    inject(UserScope).onEnd(() =>
      this.setState({ ...defaultLists(), settingsVisible: false, draggable: false }),
    );
    const account$ = inject(MyAccountStore).state$;
    this.takeUntilDestroyed(account$).subscribe(() => this.initializeStateService());
    this.takeUntilDestroyed(this.vexaService.onLogin$).subscribe(() =>
      this.initializeStateService(),
    );
    // A provider's account was connected or disconnected.
    this.takeUntilDestroyed(this.vexaService.user$).subscribe(() => this.updatePermissions());
  }

  protected override fieldsThatFollow({ activeWidgets }: WidgetsState): Partial<WidgetsState> {
    return { activeWidgetsComponents: activeWidgets.map(({ component }) => component) };
  }

  initializeStateService(): void {
    // Changes being made would be lost.
    if (!this.state.settingsVisible) this.takeSavedOrder();
    // Has to come after the saved order, which may bring back types that are no longer permitted.
    // The other way round they would stay in the lists.
    this.updatePermissions();
    this.setState({ columnCount: this.getSavedColumnCount() ?? 1 });
  }

  updatePermissions(): void {
    // Many rules read the profile. Without one they would count as refused, and their widgets
    // would drop out of the lists.
    if (!this.vexaService.user?.profile) return;
    const { isBuyerContext } = this.marketplace.getState();
    for (const [type, isPermitted] of widgetPermissions(this.vexaService, isBuyerContext)) {
      if (isPermitted) this.offer(type);
      else this.dropFromLists(type);
    }
    // The loop writes into the state directly; this publishes the outcome once, after the last
    // rule.
    this.emitState();
  }

  /** Switched off on this page. It keeps its place among the others. */
  isDisabled({ type }: WidgetDefinition): boolean {
    return !this.isOwnDeal() && APPRAISAL_ONLY.includes(type);
  }

  /**
   * From here until closeSettings, an account update or login leaves the order alone, though
   * permissions still apply.
   */
  openSettings(): void {
    this.setState({ settingsVisible: true, draggable: this.state.activeWidgets.length > 1 });
  }

  /**
   * The one place that saves the order, so any number of edits ends in a single save.
   */
  closeSettings(): void {
    this.setState({ settingsVisible: false, draggable: false });
    const order = this.state.activeWidgets.map(({ type }) => type);
    // Not awaited: the settings close at once, and a failure is reported later.
    void this.save(order);
  }

  /**
   * Appends to the active list without looking for a duplicate, so the widget must not be active
   * yet.
   */
  addWidget(definition: WidgetDefinition): void {
    const { activeWidgets, availableWidgets } = this.state;
    this.setLists(
      [...activeWidgets, definition],
      availableWidgets.filter(({ type }) => type !== definition.type),
    );
  }

  removeWidget(definition: WidgetDefinition): void {
    const { activeWidgets, availableWidgets } = this.state;
    this.setLists(
      activeWidgets.filter(({ type }) => type !== definition.type),
      [...availableWidgets, definition],
    );
  }

  /**
   * Both indexes count all active widgets, switched-off ones included. Moving 2 to 0 turns A, B, C
   * into C, A, B.
   */
  moveWidget(from: number, to: number): void {
    // moveItemInArray changes the array it is given, hence the copy.
    const activeWidgets = [...this.state.activeWidgets];
    moveItemInArray(activeWidgets, from, to);
    this.setState({ activeWidgets });
  }

  /**
   * Expects 1, 2 or their negatives; getSavedColumnCount reads any other number back as null.
   */
  setColumnCount(columnCount: number): void {
    localStorage.setItem(COLUMN_COUNT_KEY, JSON.stringify(columnCount));
    this.setState({ columnCount });
  }

  getSavedColumnCount(): number | null {
    // A missing entry is null, which becomes 0 and fails the check below, as does NaN from text
    // that is no number. A saved "-2" passes and keeps its sign.
    const saved = Number(localStorage.getItem(COLUMN_COUNT_KEY));
    return [1, 2].includes(Math.abs(saved)) ? saved : null;
  }

  hasActiveWidgetOfType(type: WidgetType): boolean {
    return this.state.activeWidgets.some((widget) => widget.type === type);
  }

  private async save(order: WidgetType[]): Promise<void> {
    const result = await this.vexaService.saveUserWidgets(order);
    // After a failure the new order stays on the screen; the user is only told that it was not
    // saved.
    if (!isProfileError(result)) return;
    this.notificationService.showError(textOfFailure(result, 'widgets.notSaved'));
  }

  private takeSavedOrder(): void {
    const order = this.vexaService.userWidgets;
    // Without a saved order the lists stay as they are, at first the defaults. An empty order is
    // truthy and goes on, leaving no active widget.
    if (!order) return;
    // Keeps the saved order. A type that the catalogue lacks becomes an empty array, which flatMap
    // drops.
    const activeWidgets = order.flatMap(
      (saved) => WIDGET_CATALOGUE.find(({ type }) => type === saved) ?? [],
    );
    // Takes in refused types as well, until updatePermissions removes them.
    const availableWidgets = WIDGET_CATALOGUE.filter((widget) => !activeWidgets.includes(widget));
    Object.assign(this.state, { activeWidgets, availableWidgets });
  }

  /**
   * Works out draggable anew, since dragging needs a second active widget.
   */
  private setLists(activeWidgets: WidgetDefinition[], availableWidgets: WidgetDefinition[]): void {
    this.setState({ activeWidgets, availableWidgets, draggable: activeWidgets.length > 1 });
  }

  private offer(type: WidgetType): void {
    const { activeWidgets, availableWidgets } = this.state;
    // A type that is already listed keeps its place, so applying the same permissions again
    // changes nothing.
    if ([...activeWidgets, ...availableWidgets].some((widget) => widget.type === type)) return;
    Object.assign(this.state, { availableWidgets: [...availableWidgets, ...withTypes([type])] });
  }

  /**
   * Forgets the place of the type: if permission returns, offer puts it among the available
   * widgets until the saved order is read again.
   */
  private dropFromLists(type: WidgetType): void {
    const isOther = (widget: WidgetDefinition) => widget.type !== type;
    this.state.activeWidgets = this.state.activeWidgets.filter(isOther);
    this.state.availableWidgets = this.state.availableWidgets.filter(isOther);
  }
}
