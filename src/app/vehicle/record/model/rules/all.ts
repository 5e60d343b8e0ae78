export * from './access';
export * from './builders';
export * from './condition-defects';
export * from './kind';
export * from './messages';
export * from './option-list';
export * from './readers';
export * from './third-row-seat';
