import type { Stage } from './Stage';

/** Whether the page's own keyboard input is in use. */
export function isTyping(page: Document): boolean {
  const element = page.activeElement;
  return element !== null && (element.tagName === 'INPUT' || element.tagName === 'TEXTAREA');
}

/**
 * Fits the stage to its window, now and at each change. The keyboard of some phones takes the lower part of the window:
 * then the stage stays as it is, and the page moves up until the player sees what he types.
 */
export function fitWindow(page: Document, stage: Stage): void {
  const { documentElement: root } = page;
  let width = 0;
  let height = 0;
  const fit = () => {
    if (isTyping(page) && root.clientWidth === width && root.clientHeight < height) {
      page.activeElement?.scrollIntoView({ block: 'center' });
      return;
    }
    width = root.clientWidth;
    height = root.clientHeight;
    page.defaultView?.scrollTo(0, 0);
    stage.fit(width, height);
  };
  page.defaultView?.addEventListener('resize', fit);
  fit();
}
