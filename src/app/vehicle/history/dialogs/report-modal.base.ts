import { Directive, input, output } from '@angular/core';

/** A dialog that shows one report as it was when it was opened. */
@Directive()
export abstract class ReportModalBase {
  readonly html = input<string | null>();

  readonly onClose = output();

  protected abstract readonly title: string;
}
