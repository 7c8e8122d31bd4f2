import { PBrole } from '../data/PBrole';
import { EventMng } from '../data/registry/EventMng';
import { use } from '../data/registry/helpers';
import { say } from '../data/registry/prompts';
import { Lang } from '../text/Lang';
import { callHost, hasHook } from './Host';
import { VexGlobal } from './VexGlobal';

/** Shares the game through the host; on a page that can't, the player hears so. */
export function sdk_share(shareType = '1', imageUrl = ''): void {
  if (!hasHook('sdk_share')) {
    say(Lang.v('common', 'xitwkf'));
    return;
  }
  // The login id opens an account, so it isn't handed out.
  const inviter = PBrole.getRid();
  callHost('setShareParam', inviter, use('ServerHelp')?.GetSelectServer()?.sid ?? '');
  VexGlobal.IS_ShareTimeline = false;
  // Before the call, as the host may answer at once.
  if (VexGlobal.isSetShareCompDynamic) set_sdk_share_comp();
  callHost('sdk_share', shareType, { imageUrl, query: `inviter=${inviter}` });
}

/** Installs the function that the host calls when a share has ended. */
export function set_sdk_share_comp(): void {
  console.log('set_sdk_share_comp');
  Object.assign(globalThis, { sdk_share_comp });
}

function sdk_share_comp(_type: unknown, detail: unknown, shared: unknown): void {
  console.log('sdk_share_comp >> ', detail, shared);
  VexGlobal.IS_ShareTimeline = shared === true;
  say(Lang.v('activityyunying', shared === true ? 'shareSuccess' : 'shareFaild'));
  EventMng.instance.event(EventMng.SHARE_COMP);
  if (VexGlobal.isSetShareCompDynamic) Reflect.deleteProperty(globalThis, 'sdk_share_comp');
}
