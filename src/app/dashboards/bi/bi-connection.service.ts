import { ErrorHandler, Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { BehaviorSubject, filter } from 'rxjs';
import { BiApplication, BiDashboard, connectToBiHost, restrictDimension } from './bi-host';

const DEALER_DIMENSION = '[dealer.dealer_id]';

/** The connection to the host that draws the widgets, and the dashboards loaded from there. */
@Injectable({ providedIn: 'root' })
export class BiConnectionService {
  readonly hostname = environment.biHost;

  private readonly errorHandler = inject(ErrorHandler);
  private readonly state = new BehaviorSubject<boolean | null>(null);
  /** True once connected, false when that failed. */
  readonly ready$ = this.state.pipe(filter((isReady) => isReady !== null));

  private application: Promise<BiApplication> | null = null;
  private readonly dashboards = new Map<string, Promise<BiDashboard>>();
  private dealerId = '';

  /** After a failure the next one who asks connects anew. */
  connect(): Promise<BiApplication> {
    if (this.application) return this.application;
    const application = connectToBiHost(this.hostname);
    const isCurrent = () => this.application === application;
    this.application = application;
    application.then(
      () => isCurrent() && this.state.next(true),
      (error) => {
        if (!isCurrent()) return;
        this.application = null;
        this.state.next(false);
        this.errorHandler.handleError(error);
      },
    );
    return application;
  }

  disconnect(): void {
    this.application = null;
    this.state.next(null);
    this.forgetDashboards();
  }

  /** Each is loaded once for a dealership and handed out only with that filter on it. */
  getDashboard(id: string, dealerId: string): Promise<BiDashboard> {
    if (dealerId !== this.dealerId) this.forgetDashboards();
    this.dealerId = dealerId;
    const known = this.dashboards.get(id);
    if (known) return known;
    const loading = this.loadDashboard(id);
    this.dashboards.set(id, loading);
    loading.catch(() => {
      if (this.dashboards.get(id) === loading) this.dashboards.delete(id);
    });
    return loading;
  }

  forgetDashboards(): void {
    this.dashboards.clear();
  }

  private async loadDashboard(id: string): Promise<BiDashboard> {
    const application = await this.connect();
    const dashboard = await application.dashboards.load(id);
    // Without a member the host would show the figures of every dealership.
    if (!this.dealerId) throw new Error('No dealership to show');
    restrictDimension(DEALER_DIMENSION, [this.dealerId], dashboard);
    return dashboard;
  }
}
