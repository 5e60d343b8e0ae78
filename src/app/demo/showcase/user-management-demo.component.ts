/*
 * Shows a loading bar from the moment the component is created and hides it after one second;
 * destroying the component earlier cancels the timer, so no callback outlives it.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { LoadingBarComponent } from '@app/ui/display/loading-bar.component';

const LOADING_TIME = 1000;

@Component({
  selector: 'user-management-demo',
  imports: [LoadingBarComponent],
  template: `<loading-bar [isLoading]="isLoading()" />`,
})
export default class UserManagementDemoComponent {
  protected readonly isLoading = signal(true);

  constructor() {
    const timer = setTimeout(() => this.isLoading.set(false), LOADING_TIME);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
