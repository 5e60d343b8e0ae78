/*
 * Holds what the section lists share: the shape of a section, the imports of their common template
 * and helpers that turn records into lines. A subclass supplies the section signal for the
 * template to render. Amounts are signed price changes, so panelLines turns a cost of 250 into
 * -250, while damageLines and checklistSection pass on the amounts they find.
 */
import { Directive, Signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { ChecklistState } from '@app/vehicle/record/pricing/condition/checklist';
import type { DefectRecord, PanelRecord } from '@app/vehicle/record/model/appraisal';
import { DockListItemComponent } from '../dock-list-item.component';
import { DockListComponent } from '../dock-list.component';

export interface DockLine {
  title?: string;
  value?: string;
  amount: number | null;
}

export interface DockSection {
  title: string;
  total: number | null;
  lines?: readonly DockLine[];
}

/** What the template of the section lists needs. */
export const sectionDockListImports = [DockListComponent, DockListItemComponent, TranslatePipe];

/** The breakdown of one section of the open appraisal. It opens where it has lines. */
@Directive()
export abstract class SectionDockListBase {
  /**
   * Subclasses build it with computed, so the breakdown follows the state they read.
   */
  protected abstract readonly section: Signal<DockSection>;
}

/**
 * Trimming turns a blank location into an empty title, for which dock-list-item draws no dash.
 */
export const damageLines = (damages: readonly DefectRecord[]): DockLine[] =>
  damages.map(({ location, issue, amt }) => ({
    title: location.trim(),
    value: issue,
    amount: amt,
  }));

/** Their amounts are costs. */
export const panelLines = (panels: readonly PanelRecord[]): DockLine[] =>
  panels.map(({ desc, amount }) => ({ title: desc, amount: 0 - Number(amount) }));

/**
 * A selected key without an adjustment still gets a line, with the amount 0; adjustments as a
 * whole may be missing too.
 */
export const checklistSection = (
  title: string,
  { price, selectedKeys, adjustments }: ChecklistState,
): DockSection => ({
  title,
  total: price,
  lines: selectedKeys.map(({ key, translationKey }) => ({
    value: translationKey,
    amount: adjustments?.[key]?.adjustment ?? 0,
  })),
});
