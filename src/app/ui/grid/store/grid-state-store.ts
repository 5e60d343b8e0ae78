import { Injectable, inject, signal } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { WindowState } from '@app/core/state/window-state';
import { WindowService } from '@app/core/state/window.service';
import { BehaviorSubject, Subject } from 'rxjs';
import { GridConfig, GridDisplayType } from '../model/config';
import { GridElements } from '../model/elements';
import { SearchControls } from '../model/search';
import { GridReducers } from './grid-reducers';
import { GridState } from './grid-state';
import type { GridStorage } from './grid-storage';

/** What a grid shows, and the ways in which its state changes and is kept for the next visit. */
@Injectable()
export abstract class GridStateStore extends BaseStore<GridState> {
  gridConfig: GridConfig | null = null;
  defaultSearchControls: SearchControls | null = null;

  readonly loading$ = new BehaviorSubject(false);
  readonly onExecutableChange$ = new Subject<SearchControls>();
  readonly heightCalcTrigger$ = new Subject<void>();

  protected readonly reducers = inject(GridReducers);
  protected readonly windowService = inject(WindowService);
  protected storage: GridStorage | null = null;
  protected windowState: WindowState | null = null;

  private readonly loadingFlag = signal(false);
  private readonly shownState = signal<GridState>(this.state);

  /** The state for templates: a new record at each change, whose unchanged parts stay the same. */
  readonly view = this.shownState.asReadonly();

  constructor() {
    super(GridState.create());
  }

  override emitState(): GridState {
    this.shownState.set({ ...this.state });
    return super.emitState();
  }

  /** Publishes and stores changed controls before anybody searches with them. */
  protected setControls(controls: SearchControls, others: Partial<GridState> = {}): void {
    this.state.controls = controls;
    this.storeControls();
    this.setState(others);
  }

  protected storeControls(controls = this.state.controls): void {
    if (!this.storage || !this.gridConfig?.options.controls.persistState) return;
    this.storage.controls = this.toStoredControls(controls);
  }

  /** For values that would mean something else at the next visit. */
  protected toStoredControls(controls: SearchControls): SearchControls {
    return controls;
  }

  /** Which parts show once the given changes are in the state. */
  protected evaluateElements(changes: Partial<GridState> = {}): GridElements {
    const state = { ...this.state, ...changes };
    if (!this.gridConfig) return state.elements;
    return this.reducers.evaluateElementVisibility(state, this.gridConfig);
  }

  triggerExecution(): void {
    this.onExecutableChange$.next(this.state.controls);
  }

  get isLoading(): boolean {
    return this.loadingFlag();
  }

  setLoading(isLoading: boolean): void {
    this.loadingFlag.set(isLoading);
    this.loading$.next(isLoading);
  }

  setDisplayType(displayType: GridDisplayType): void {
    this.setState({ displayType, elements: this.evaluateElements({ displayType }) });
    if (this.storage && this.gridConfig?.options.displayType.doPersist) {
      this.storage.displayType = displayType;
    }
    this.heightCalcTrigger$.next();
  }

  isTileView(): boolean {
    return this.state.displayType === GridDisplayType.TILE;
  }
}
