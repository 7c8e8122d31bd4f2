export * from './controls';
export * from './display';
export * from './layout';
export * from './load';
export * from './platform';
export * from './text';
export * from './time';
