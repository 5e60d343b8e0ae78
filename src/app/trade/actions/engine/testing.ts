import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { AvailableActionsService } from './available-actions.service';

/** For tests of what comes after the gate, or of what it keeps out. */
export const openGate = (isOpen = true) =>
  vi.spyOn(TestBed.inject(AvailableActionsService), 'mayRun').mockReturnValue(isOpen);
