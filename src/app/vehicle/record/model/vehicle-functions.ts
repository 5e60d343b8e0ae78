export * from './normalize-vehicle';
export * from './vehicle-readers';
