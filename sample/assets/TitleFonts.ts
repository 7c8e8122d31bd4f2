import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { DiskCache } from './DiskCache';
import { digest } from './digest';
import { FileMaker } from './FileMaker';

const FOLDER = fileURLToPath(new URL('.', import.meta.url));
const SERVER = join(FOLDER, '../server');
const LOGIN = /^uilayer\/(login|loading)\//;
const DIGITS = '0123456789';

/** The title font with those characters alone that the game shows. Cutting takes seconds, so it is done once. */
export class TitleFonts {
  private readonly maker = new FileMaker('./fontWorker.ts');
  private readonly cache: DiskCache;

  constructor(
    folder: string,
    private readonly layouts: () => Promise<string>,
    /** The layouts' texts in another language. */
    private readonly pack: Readonly<Record<string, string>>,
    private readonly texts: readonly string[],
  ) {
    this.cache = new DiskCache(folder, digest(readFileSync(join(FOLDER, 'fontWorker.ts'))));
  }

  /** What the login view shows. */
  async first(): Promise<string> {
    const layouts = JSON.parse(await this.layouts()) as Record<string, unknown>;
    const shown = Object.entries(layouts).filter(([path]) => LOGIN.test(path));
    const titles = shown.flatMap(([, layout]) => titlesIn(layout));
    return this.cut(DIGITS + titles.map((title) => title + (this.pack[title] ?? '')).join(''));
  }

  /** All that stands in layouts, texts and tables, or that the server says. */
  async all(): Promise<string> {
    const files = readdirSync(SERVER, { recursive: true, encoding: 'utf8' }).filter((file) => file.endsWith('.ts'));
    const server = files.map((file) => readFileSync(join(SERVER, file), 'utf8'));
    return this.cut([await this.layouts(), ...Object.values(this.pack), ...this.texts, ...server].join(''));
  }

  close(): Promise<void> {
    return this.maker.close();
  }

  private async cut(text: string): Promise<string> {
    const characters = [...new Set(text)]
      .filter((character) => character > ' ')
      .sort()
      .join('');
    const styles = await this.cache.get(characters, () => this.maker.make(characters));
    return Buffer.from(styles).toString();
  }
}

/** The texts of a layout that are written in the title font. */
function titlesIn(node: unknown): string[] {
  const { props = {}, children = [] } = node as { props?: Record<string, unknown>; children?: unknown[] };
  const own = JSON.stringify(props).includes('serif') ? [`${props.text ?? ''}${props.label ?? ''}`] : [];
  return [...own, ...children.flatMap(titlesIn)];
}
