/**
 * The columns of the data tables. `gen/tables.ts`, written from the sample tables, fills it; a table without a sample
 * takes any column.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Tables {}

/** The columns of a table, or of any of several. */
export type FieldOf<T extends string> = T extends keyof Tables ? Tables[T] & string : string;
