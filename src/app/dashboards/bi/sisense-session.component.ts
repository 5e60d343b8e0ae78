/*
 * Gets the sign-in address from the service and puts it into a hidden frame. The frame's load
 * event then calls `connect()`, so the connection starts only after the sign-in page has been
 * loaded. If the address can't be had, `hasFailed` is set and no connection is begun; a parent can
 * call `open()` again.
 */
import { Component, inject, signal } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { OutsideFrameComponent } from '@app/ui/display/outside-frame.component';
import { SisenseService } from './sisense.service';

/** Signs the browser in to the BI host in a frame that nobody sees, then connects to it. */
@Component({
  selector: 'sisense-session',
  imports: [OutsideFrameComponent],
  template: `
    @if (src(); as address) {
      <outside-frame [src]="address" (onLoad)="connect()" />
    }
  `,
  styles: `
    :host {
      position: absolute;
      overflow: hidden;
      width: 0;
      height: 0;
      visibility: hidden;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class SisenseSessionComponent {
  private readonly sisense = inject(SisenseService);

  protected readonly src = signal<string | null>(null);
  private readonly isReady = signal(false);
  /** The connection is under way. */
  readonly ready = this.isReady.asReadonly();
  readonly hasFailed = signal(false);

  constructor() {
    // Where the BI dashboards aren't enabled, `src` stays null and no frame is drawn.
    if (this.sisense.isSisenseEnabled) void this.open();
  }

  async open(): Promise<void> {
    this.hasFailed.set(false);
    try {
      this.src.set(await this.sisense.setUpAuth());
    } catch (error) {
      logError(error);
      this.hasFailed.set(true);
    }
  }

  protected async connect(): Promise<void> {
    // A frame can load more than once; after the first connection further loads are ignored.
    if (this.ready()) return;
    await this.sisense.setUp();
    this.isReady.set(true);
  }
}
