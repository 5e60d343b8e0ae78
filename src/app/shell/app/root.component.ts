/*
 * Renders only the router outlet, beside which the routed pages appear.
 */
import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

@Component({
  selector: 'brontide',
  imports: [RouterOutlet],
  template: '<router-outlet />',
})
export class RootComponent {}
