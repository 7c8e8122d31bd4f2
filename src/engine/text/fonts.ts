import { forgetWidths } from './characterWidths';

/** Tells whether a text has characters that look different now. */
export type Affected = (text: string) => boolean;

const everyText: Affected = () => true;

/** The families of the client. Setting one changes every text that uses it, also those on the screen. */
class Fonts {
  /** Grows when measured widths may have changed. */
  version = 0;
  private defaultFamily = '"Noto Sans SC Variable", "Noto Sans SC", "PingFang SC", "Microsoft YaHei", sans-serif';
  private serifFamily = '"Noto Serif SC Variable", "Noto Serif SC", "Songti SC", "SimSun", serif';
  private readonly listeners: ((affected: Affected) => void)[] = [];

  /** Sentences, counts, timers: the family of all texts without one. */
  get default(): string {
    return this.defaultFamily;
  }
  set default(family: string) {
    if (family === this.defaultFamily) return;
    this.defaultFamily = family;
    this.changed();
  }

  /** Titles, names, buttons, big numbers: texts whose font is "serif". */
  get serif(): string {
    return this.serifFamily;
  }
  set serif(family: string) {
    if (family === this.serifFamily) return;
    this.serifFamily = family;
    this.changed();
  }

  /** The CSS families behind the `font` of a text. */
  resolve(font: string): string {
    if (font === '') return this.defaultFamily;
    return font === 'serif' ? this.serifFamily : font;
  }

  /** Another family, or glyphs of one in use that arrived late: texts are measured and drawn again. */
  changed(affected: Affected = everyText): void {
    if (forgetWidths(affected)) this.version++;
    for (const listener of this.listeners) listener(affected);
  }

  onChange(listener: (affected: Affected) => void): void {
    this.listeners.push(listener);
  }
}

export const fonts = new Fonts();
