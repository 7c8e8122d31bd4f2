/**
 * Types the subset-font call, which keeps only the given characters of a font.
 */
declare module 'subset-font' {
  interface Options {
    readonly targetFormat?: 'truetype' | 'woff2';
    readonly variationAxes?: Readonly<Record<string, number>>;
  }
  export default function subsetFont(font: Uint8Array, characters: string, options?: Options): Promise<Buffer>;
}
