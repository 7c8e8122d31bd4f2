/** The keys of the texts, by section. `gen/texts.ts`, written from the sample texts, fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Texts {}

/** A written section must exist. One known only at run time is a `string`. */
export type SectionName<Section extends string> = string extends Section ? Section : keyof Texts;

/** A written key must stand in its section, and a template must fit one. One known only at run time is a `string`. */
export type TextKey<Section extends string, Key extends string> = Section extends keyof Texts
  ? Key extends unknown
    ? string extends Key
      ? Key
      : [Extract<Texts[Section], Key>] extends [never]
        ? Texts[Section]
        : Key
    : never
  : Key;
