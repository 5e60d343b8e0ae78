import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { MyCredentialsComponent } from './my-credentials.component';

@Component({
  selector: 'my-credentials-page',
  imports: [AccountPageShellComponent, MyCredentialsComponent],
  template: `
    <account-page-shell
      headerTitle="changePassword"
      [contentMaxWidth]="null"
      [leftMobileButtonType]="HeaderButtonType.BACK"
      (onBackClick)="openPrevious()"
    >
      <my-credentials mainContent (backClicked)="openPrevious()" />
    </account-page-shell>
  `,
})
export class MyCredentialsPageComponent extends BasePageComponent {
  private readonly location = inject(Location);
  protected readonly HeaderButtonType = HeaderButtonType;

  constructor() {
    super(ComponentName.MyCredentialsPageComponent);
  }

  protected openPrevious(): void {
    this.location.back();
  }
}
