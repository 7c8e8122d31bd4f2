import type { Page } from 'playwright-core';

/** The page's marks with this name are looked at. */
export const MARK = 'processor time';

interface TraceEvent {
  readonly name: string;
  /** Processor time of the thread, in microseconds. */
  readonly tts?: number;
}

/**
 * Lets a page ask how much processor time its thread had needed at each of its marks. Waiting doesn't count there: for the
 * graphics card, which is software here, or for the programs beside it.
 */
export async function offerProcessorTimes(page: Page): Promise<void> {
  const session = await page.context().browser()!.newBrowserCDPSession();
  let times: number[] = [];
  session.on('Tracing.dataCollected', ({ value }) => {
    for (const { name, tts } of value as unknown as TraceEvent[]) if (name === MARK) times.push(tts! / 1000);
  });
  await page.exposeFunction('beginMarks', async () => {
    times = [];
    await session.send('Tracing.start', {
      transferMode: 'ReportEvents',
      traceConfig: { includedCategories: ['blink.user_timing'] },
    });
  });
  await page.exposeFunction('endMarks', async () => {
    const complete = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve));
    await session.send('Tracing.end');
    await complete;
    return times.sort((a, b) => a - b);
  });
}
