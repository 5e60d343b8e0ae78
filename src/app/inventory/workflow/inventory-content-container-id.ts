/** The element of the inventory's pages that scrolls. */
export const inventoryContentContainerId = 'inventory-workflow-content-container';
