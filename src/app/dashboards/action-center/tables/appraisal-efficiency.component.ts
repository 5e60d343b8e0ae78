/*
 * Sets up the shared figures table with eight columns: a text, a count, five percentages that
 * aren't rounded and a yes or no. Its rows don't expand, as in the base.
 */
import { Component } from '@angular/core';
import { CellFormat, FiguresTableBase, figuresTableImports } from './figures-table.base';

@Component({
  selector: 'appraisal-efficiency',
  imports: figuresTableImports,
  templateUrl: './figures-table.html',
  styleUrl: './figures-table.scss',
})
export class AppraisalEfficiencyComponent extends FiguresTableBase {
  protected readonly formats: readonly CellFormat[] = [
    'text',
    'count',
    'rawPercent',
    'rawPercent',
    'rawPercent',
    'rawPercent',
    'rawPercent',
    'yesNo',
  ];
}
