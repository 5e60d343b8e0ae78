import { Routes } from '@angular/router';
import { InventoryComponent } from './inventory.component';

export const inventoryListRoutes: Routes = [
  { path: '', pathMatch: 'full', component: InventoryComponent },
  // A vehicle has one page, whichever address led to it.
  { path: ':vin', redirectTo: '/inventory/:vin' },
];
