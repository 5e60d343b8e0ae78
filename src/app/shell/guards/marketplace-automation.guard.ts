/*
 * Adds no rule of its own: every check comes from ConditionalRoutesGuard.
 */
import { Injectable } from '@angular/core';
import { ConditionalRoutesGuard } from '@app/core/session/auth/conditional-routes.guard';

@Injectable({ providedIn: 'root' })
export class MarketplaceAutomationGuard extends ConditionalRoutesGuard {}
