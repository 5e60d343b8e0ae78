import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { SelectInputBase } from './select-input-base';

/** The drop-down for one choice: the browser's own list, so that phones show their picker. */
@Component({
  selector: 'select-input',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: './select-input.component.html',
  styleUrl: './select-input.component.scss',
})
export class SelectInputComponent extends SelectInputBase {}
