import { platform } from '../../engine';
import { UIOpen } from '../data/registry/openers';
import { say } from '../data/registry/prompts';
import { DebugPanel } from '../host/DebugPanel';
import { Lang } from '../text/Lang';

/** The first failure may be the line's. */
const OFFER_AFTER = 2;

/** Code that comes when it is first needed, and hasn't: the line is bad, or an update has taken the old files away. */
export class MissingCode {
  private static failures = 0;

  /** Says so to the player. When the page itself can still be had, its new one leads to the new files, and is offered. */
  static tell(error: unknown): void {
    DebugPanel.write(`the code has not arrived: ${error}`);
    say(Lang.v('serverinfo', 'ljfwqsb'));
    MissingCode.failures++;
    if (MissingCode.failures < OFFER_AFTER) return;
    platform.http({ url: '', headers: { 'Cache-Control': 'no-cache' } }, (arrived) => {
      if (arrived) void renewCode().then(() => UIOpen.ForceRefVer?.());
    });
  }
}

/** A browser that remembers a damaged answer would give it to the new page, too. */
function renewCode(): Promise<unknown> {
  // The build puts one there for each script that it has asked for.
  const links = platform.page?.querySelectorAll<HTMLLinkElement>('link[rel$="preload"]') ?? [];
  return Promise.all([...links].map(({ href }) => platform.renew(href)));
}
