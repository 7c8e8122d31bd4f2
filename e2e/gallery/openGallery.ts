import { join } from 'node:path';
import { ScriptPage } from '../../tools/ScriptPage';

/** The common look, in the order in which it is shown. */
export const VIEWS: readonly string[] = ['window', 'popup', 'half', 'event', 'items', 'back', 'heads'];
/** Figures, effects and maps; their many pictures take a while to draw. */
const SCENES: readonly string[] = ['figures', 'effects', 'worldMap', 'hexMap'];

export interface Gallery {
  readonly errors: readonly string[];
  /** One picture for each view; gives their names. */
  shoot(folder: string, views?: readonly string[]): Promise<string[]>;
  close(): Promise<void>;
}

/** Opens the sample screens that show every control and every piece of the common look. */
export async function openGallery(port = 0): Promise<Gallery> {
  const opened = await ScriptPage.open(join(import.meta.dirname, 'gallery.ts'), { port });
  const { page, errors } = opened;
  await page.waitForFunction('window.showView');
  return {
    errors,
    async shoot(folder, views = [...VIEWS, ...SCENES]) {
      const names: string[] = [];
      for (const view of views) {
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
