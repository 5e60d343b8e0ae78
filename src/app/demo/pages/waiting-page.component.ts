/*
 * Shows loaders, spinners and loading bars in their variants. The inline template sets nearly all
 * inputs to fixed values; the exception is the first loading bar, which follows a signal that the
 * button beside it flips.
 */
import { Component, signal } from '@angular/core';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { LoadingBarComponent } from '@app/ui/display/loading-bar.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

/**
 * The cases that cover a container or have an overlay get a fixed width and height, which gives
 * them an area to fill. Sizes and diameters are bound in square brackets so that they arrive as
 * numbers; a plain attribute would pass text. The last loading bar gets no isLoading input, so it
 * does not react to the button.
 */
@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    IconButtonComponent,
    LoaderComponent,
    LoadingBarComponent,
    SimpleSpinnerComponent,
  ],
  template: `
    <demo-group name="loader">
      <demo-case of="cover none"><loader cover="none" /></demo-case>
      <demo-case of="cover container, text, size, color" width="220px" height="120px">
        <loader cover="container" text="demo.label" color="accent" [size]="30" />
      </demo-case>
    </demo-group>

    <demo-group name="simple-spinner">
      <demo-case><simple-spinner /></demo-case>
      <demo-case of="diameter 41"><simple-spinner [diameter]="41" /></demo-case>
      <demo-case of="hasBackground"><simple-spinner hasBackground [diameter]="30" /></demo-case>
      <demo-case of="hasBackground, backgroundDiameter, isCenteredInContainer">
        <simple-spinner hasBackground isCenteredInContainer [backgroundDiameter]="90" />
      </demo-case>
      <demo-case of="hasOverlay" width="120px" height="60px">
        <simple-spinner hasOverlay [diameter]="30" />
      </demo-case>
    </demo-group>

    <demo-group name="loading-bar">
      <demo-case of="isLoading" width="300px">
        <loading-bar [isLoading]="isLoading()" />
        <icon-button text="ui.loading" (onClick)="isLoading.set(!isLoading())" />
      </demo-case>
      <demo-case of="(the shared progress)" width="300px"><loading-bar /></demo-case>
    </demo-group>
  `,
})
export default class WaitingPageComponent {
  /**
   * Starts as true so that the bar is busy when the page opens; each click on the button turns it
   * to the opposite.
   */
  protected readonly isLoading = signal(true);
}
