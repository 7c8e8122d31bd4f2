import { clock, loader, platform } from '../../engine';

const SECOND = 1000;
const MEGABYTE = 1024 * 1024;
const MOST_LINES = 40;
const LOOK =
  'position:fixed;left:0;margin:0;padding:4px;max-width:100%;color:#fff;background:#000a;font:12px monospace;' +
  'white-space:pre-wrap;pointer-events:none;z-index:1;';

/** What the settings for developers put over the game: its figures, and the log for devices without a console. */
export class DebugPanel {
  private static log: HTMLElement | null = null;

  static showStats(): void {
    const panel = addPanel('top:0');
    if (!panel) return;
    let lastFrame = clock.frame;
    clock.loop(SECOND, panel, () => {
      const memory = Math.round((loader.textureBytes + loader.undrawnBytes) / MEGABYTE);
      panel.textContent = `${clock.frame - lastFrame} fps · ${loader.textureCount} textures, ${memory} MB · ${clock.timerCount} timers`;
      lastFrame = clock.frame;
    });
  }

  static openLog(): void {
    DebugPanel.log ??= addPanel('bottom:0');
  }

  static write(text: string): void {
    console.log(text);
    const { log } = DebugPanel;
    if (!log) return;
    // What each new try repeats would push the other lines out.
    const others = (log.textContent ?? '').split('\n').filter((line) => line && line !== text);
    log.textContent = [...others, text].slice(-MOST_LINES).join('\n');
  }
}

function addPanel(place: string): HTMLElement | null {
  const panel = platform.page?.createElement('pre');
  if (!panel) return null;
  panel.style.cssText = LOOK + place;
  platform.page?.body.append(panel);
  return panel;
}
