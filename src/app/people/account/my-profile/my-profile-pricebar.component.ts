import { NgComponentOutlet } from '@angular/common';
import { Component, Type, inject, signal } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { MY_PRICEBAR_EDITOR } from './pricebar-editor';

@Component({
  selector: 'my-profile-pricebar',
  imports: [LoaderComponent, NgComponentOutlet, TextButtonComponent],
  template: `
    <text-button
      height="unset"
      label="userManagement.detailViews.pricebar.backToProductSettings"
      (onClick)="goToProductSettings()"
    />
    @if (editor(); as component) {
      <ng-container *ngComponentOutlet="component" />
    } @else {
      <loader cover="none" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
      align-items: flex-start;
    }
  `,
})
export class MyProfilePricebarComponent {
  private readonly navService = inject(NavService);
  protected readonly editor = signal<Type<unknown> | null>(null);

  constructor() {
    void inject(MY_PRICEBAR_EDITOR)
      .load()
      .then((component) => this.editor.set(component));
  }

  protected goToProductSettings(): void {
    void this.navService.goToMyAccountProductSettings();
  }
}
