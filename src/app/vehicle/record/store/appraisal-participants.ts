import { Injectable, inject } from '@angular/core';
import type { Appraisal } from '../model/appraisal';
import { AppraisalStore } from './appraisal.store';

/** The stores of other areas that follow the open appraisal, in the order in which they are told. */
const SLOTS = [
  'marketCheck',
  'marketcheckImages',
  'additionalImages',
  'customerInfo',
  'scorecard',
  'autocheck',
  'carfax',
  'obd',
  'corvask',
  'auction',
] as const;
export type ParticipantSlot = (typeof SLOTS)[number];

export interface AppraisalParticipant {
  /** Once, at the first login. */
  init?(): void;
  /** The appraisal was closed, or another one begins. */
  reset?(): void;
  /** The sections were filled from the appraisal and its vehicle. */
  resetForAppraisalChange?(appraisal: Appraisal): void;
  /** A VIN was entered on an appraisal that had none. */
  vinSet?(vin: string): void;
  /** The user steps through auction vehicles: a new appraisal keeps its way of entering conditions. */
  isSteppingThroughVehicles?(): boolean;
}

/**
 * Lets areas take part in the life of the open appraisal without being loaded for it. An area
 * registers its store when it is created, and is told at once what it has missed.
 */
@Injectable({ providedIn: 'root' })
export class AppraisalParticipants {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly participants = new Map<ParticipantSlot, AppraisalParticipant>();
  private isStarted = false;
  private isSeeded = false;

  register(slot: ParticipantSlot, participant: AppraisalParticipant): void {
    this.participants.set(slot, participant);
    if (this.isStarted) participant.init?.();
    if (this.isSeeded) participant.resetForAppraisalChange?.(this.appraisalStore.getAppraisal());
  }

  init(): void {
    this.isStarted = true;
    for (const participant of this.inOrder()) participant.init?.();
  }

  reset(): void {
    this.isSeeded = false;
    for (const participant of this.inOrder()) {
      // The next auction vehicle begins as a new appraisal, and still belongs to the same walk.
      if (!participant.isSteppingThroughVehicles?.()) participant.reset?.();
    }
  }

  resetForAppraisalChange(): void {
    this.isSeeded = true;
    const appraisal = this.appraisalStore.getAppraisal();
    for (const participant of this.inOrder()) participant.resetForAppraisalChange?.(appraisal);
  }

  vinSet(vin: string): void {
    for (const participant of this.inOrder()) participant.vinSet?.(vin);
  }

  isSteppingThroughVehicles(): boolean {
    return this.inOrder().some((participant) => participant.isSteppingThroughVehicles?.());
  }

  private inOrder(): AppraisalParticipant[] {
    return SLOTS.flatMap((slot) => this.participants.get(slot) ?? []);
  }
}
