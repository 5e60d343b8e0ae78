/*
 * Shows the AutoCheck report in a modal. It supplies the title and the template, and takes the
 * rest of its behaviour from `ReportModalBase`.
 */
import { Component } from '@angular/core';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { HtmlIframeComponent } from '@app/ui/display/html-iframe.component';
import { ReportModalBase } from './report-modal.base';

@Component({
  selector: 'autocheck-modal',
  imports: [HtmlIframeComponent, ModalComponent],
  templateUrl: './report-modal.component.html',
  styleUrl: './report-modal.scss',
})
export class AutocheckModalComponent extends ReportModalBase {
  protected readonly title = 'autocheckReport';
}
