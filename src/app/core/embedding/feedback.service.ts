import { Injectable, inject } from '@angular/core';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { Observable } from 'rxjs';

export interface Feedback {
  comment: string;
  conditions: '{}';
  country: string | number;
  dealership: string;
  description: string;
  email: string;
  name: string;
  options: '';
  phone: string;
  pricefeedback: string;
  reportUrl: string;
  /** The vehicle's values and adjustments where the feedback is about an appraisal. */
  vehicle: Record<string, unknown>;
}

/** Sends what users write in the feedback dialogs. */
@Injectable({ providedIn: 'root' })
export class GeneralService {
  private readonly tolvanService = inject(TolvanService);

  sendFeedback(feedback: Feedback): Observable<unknown> {
    return this.tolvanService.postRequest('sendfeedback/value', feedback);
  }
}
