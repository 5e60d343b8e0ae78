import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { TabListDirective } from './tab-list.directive';
import { TabsBase } from './tabs.base';

/** A segmented strip of buttons, one for each `tab` placed inside. */
@Component({
  selector: 'tabs',
  imports: [BrontIconComponent, TabListDirective, TranslatePipe],
  templateUrl: './tabs.component.html',
  styleUrl: './tabs.component.scss',
})
export class TabsComponent extends TabsBase {}
