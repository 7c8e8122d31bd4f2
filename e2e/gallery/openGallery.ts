import { join } from 'node:path';
import { ScriptPage } from '../../tools/ScriptPage';

/** Views of the gallery, in the order in which they are shown. */
export const VIEWS = [
  ...['window', 'popup', 'half', 'event', 'items', 'back', 'heads'],
  ...['figures', 'effects', 'worldMap', 'hexMap'],
] as const;

export interface Gallery {
  readonly errors: readonly string[];
  /** One picture for each view; gives their names. */
  shoot(folder: string): Promise<string[]>;
  close(): Promise<void>;
}

/** Opens the sample screens that show every control and every piece of the common look. */
export async function openGallery(port = 0): Promise<Gallery> {
  const opened = await ScriptPage.open(join(import.meta.dirname, 'gallery.ts'), { port });
  const { page, errors } = opened;
  await page.waitForFunction('window.showView');
  return {
    errors,
    async shoot(folder) {
      const names: string[] = [];
      for (const view of VIEWS) {
        await page.evaluate(`showView('${view}')`);
        const name = `gallery-${view}`;
        await page.screenshot({ path: join(folder, `${name}.png`) });
        names.push(name);
      }
      return names;
    },
    close: () => opened.close(),
  };
}
