export * from './codec';
export * from './gen/enums';
export type * from './gen/types';
