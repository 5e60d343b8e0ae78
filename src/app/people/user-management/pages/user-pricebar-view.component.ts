import { NgComponentOutlet } from '@angular/common';
import { Component, Type, inject, signal } from '@angular/core';
import { UserDetailView } from '@app/people/users/model/codes';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { UserManagementService } from '../store/user-management.service';
import { USER_PRICEBAR_EDITOR } from './user-pricebar-editor';

@Component({
  selector: 'user-pricebar-view',
  imports: [NgComponentOutlet, TextButtonComponent],
  template: `
    @if (profileId(); as userProfileId) {
      <text-button
        height="unset"
        label="userManagement.detailViews.pricebar.backToProductSettings"
        (onClick)="goToProductSettings()"
      />
      <ng-container *ngComponentOutlet="editor(); inputs: { userProfileId }" />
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
export class UserPricebarViewComponent {
  private readonly users = inject(UserManagementService);
  protected readonly profileId = this.users.selectSignal(
    ({ selectedUserFull }) => selectedUserFull?.profile.id,
  );
  protected readonly editor = signal<Type<unknown> | null>(null);

  constructor() {
    void inject(USER_PRICEBAR_EDITOR)
      .load()
      .then((component) => this.editor.set(component));
  }

  protected goToProductSettings(): void {
    void this.users.navigateToView(UserDetailView.ProductSettings);
  }
}
