import { Component } from '@angular/core';

@Component({ selector: 'inventory-list-demo', template: `<h1>INVENTORY LIST DEMO</h1>` })
export default class InventoryListDemoComponent {}
