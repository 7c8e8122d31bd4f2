/*
 * Holds the tasks that `HostTaskPopup` can show, each as a record of texts, checks and actions.
 * The popup calls `act` until `isReady` holds, and `claim` from then on. Tasks whose progress lies
 * in the store or in `VexGlobal` are plain constants. Those that keep progress in a local variable
 * are functions, so each opening builds a record with fresh state. Rewards and steps are read from
 * tables or texts only when the popup asks for them.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { TableMng } from '../../../core/data/TableMng';
import { callHost } from '../../../core/host/Host';
import { sdk_share } from '../../../core/host/ShareBridge';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { request } from '../../../core/net/request';
import { textsOf } from '../../../core/text/textsOf';
import { SysId } from '../../../defs/SysId';
import type { Texts } from '../../../defs/Texts';
import { PByunying as store } from '../welfare/questionnaire/PByunying';
import type { HostTask } from './HostTaskPopup';
import { showShareTip } from './shareTip';

/** Rows of table `yyhdconst`. */
const [FOLLOW, HEAD, COLLECT, SHARE] = [2, 3, 4, 5];
const DESKTOP = 1116;
const ADDED = 10002;

const text = textsOf('activityyunying');
const room = (kind: string): string => `res/room/${kind}_640x270.jpg`;
/** The lamp before the inn, of which some of the words speak. */
const LAMP = 'res/story/hua_scene_eaves_night_clear_lamp450y866_640x270.jpg';
/** Friends bend over a sheet, before a wall full of others. */
const SHEETS = 'res/story/hua_scene_letters_day_clear_letter450y866_m330y862-wl560y862-cl640y866_640x270.jpg';

/**
 * The steps of a row are one text parted by `_`: `open_share` gives two lines. Both values are
 * functions, so the table isn't read while this module loads.
 */
const fromTable = (row: number): Pick<HostTask, 'reward' | 'steps'> => ({
  reward: () => TableMng.v_s('yyhdconst', row, 'jiangli'),
  steps: () => TableMng.v_s('yyhdconst', row, 'describe').split('_'),
});

export const collect: HostTask = {
  ...fromTable(COLLECT),
  title: '收藏有礼',
  system: SysId.COLLECT_YOU_LI,
  picture: room('inn'),
  hears: [1701, 1702],
  ask: store.openCollect,
  // An arrow reads the store at each call. A plain value would freeze the flag as it was at
  // loading.
  isTaken: () => store.IS_RECEIVED_AGAIN,
  isReady: () => VexGlobal.IS_ACCESS_AGAIN,
  waits: true,
  // Does nothing, because `waits` keeps the button disabled until the task is ready, and from then
  // on the button claims.
  act: () => undefined,
  claim: store.getCollectReward,
  labels: () => [text('collect_wait'), text('lingqujl')],
};

export const follow: HostTask = {
  ...fromTable(FOLLOW),
  title: '关注有礼',
  system: SysId.FK_GUAN_ZHU,
  picture: room('post'),
  hears: [1714],
  isTaken: () => store.IS_RECEIVED_GUAN_ZHU,
  isReady: () => VexGlobal.isSubscribe,
  act: () => callHost('showSubscribe'),
  claim: store.GetGuanZhuReward,
  labels: () => [text('guanzhu'), text('lingqu')],
};

export const newHead: HostTask = {
  ...fromTable(HEAD),
  title: '新像有礼',
  system: SysId.NEW_HEAD_GIFT,
  picture: SHEETS,
  hears: [1707, 1708],
  ask: store.openNewHeadGift,
  isTaken: () => store.IS_RECEIVED_NEW_HEAD,
  // The same flag serves `share` below, so one share readies both tasks; what keeps them apart is
  // `isTaken`.
  isReady: () => VexGlobal.IS_ShareTimeline,
  act: () => sdk_share(),
  claim: store.GetNewHeadGift,
  labels: () => [text('sharelingqu'), text('lingqu')],
};

export const share: HostTask = {
  ...fromTable(SHARE),
  title: '分享有礼',
  system: SysId.FK_SHARE,
  picture: LAMP,
  hears: [1715],
  isTaken: () => store.IS_RECEIVED_FK_SHARE,
  isReady: () => VexGlobal.IS_ShareTimeline,
  act: () => {
    // One channel shares by a menu of its own, which has to be shown first.
    if (VexGlobal.PID === VexGlobal.pid_varno) showShareTip();
    sdk_share();
  },
  claim: store.GetFK_Share_Reward,
  labels: () => [text('yaoqinglingqu'), text('lingqu')],
};

/** The host calls `meituanToDesktopSuc` when the sign lies on the desktop. */
export function desktop(): HostTask {
  // Ready at once if the host's code already says so; otherwise the callback below turns it.
  let isAdded = VexGlobal.meituan_todesktop === ADDED;
  // Each call puts a new function under the global name, so the host's call reaches the task
  // created last.
  Object.assign(globalThis, {
    meituanToDesktopSuc: () => {
      isAdded = true;
    },
  });
  return {
    title: '放到桌面',
    picture: LAMP,
    reward: () => ConstHelp.getConstString(DESKTOP),
    steps: () => [text('desktop_how')],
    hears: [1722],
    closes: 1722,
    // No mark is kept for this present. The popup closes on the server's message 1722 instead, by
    // `closes`.
    isTaken: () => false,
    isReady: () => isAdded,
    act: () => callHost('meituanToDesktop'),
    claim: () => {
      // Without this reset, opening the task again would find the old code and start out ready.
      VexGlobal.meituan_todesktop = 0;
      request(1722, {});
    },
    labels: () => [text('desktop'), text('lingqu')],
  };
}

const isWebPage = (address: string): boolean => /^https?:\/\//.test(address);

interface Overseas {
  readonly title: string;
  readonly picture: string;
  readonly row: number;
  readonly command: 1723 | 1724 | 1726;
  readonly hook: string;
  /** A page that the host opens. */
  readonly address?: () => string;
  readonly how: Texts['activityyunying'];
}

/** The first touch leads out of the game, the second brings the present. */
function overseas({ title, picture, row, command, hook, address, how }: Overseas): () => HostTask {
  // Called at each opening, so `hasGone` starts false again and the way out comes before the
  // present every time.
  return () => {
    let hasGone = false;
    return {
      title,
      picture,
      reward: () => TableMng.v_s('gat_fackbook', row, 'reward'),
      steps: () => [text(how)],
      hears: [command],
      closes: command,
      isTaken: () => false,
      isReady: () => hasGone,
      act: () => {
        // No answer from the host is awaited: the touch itself readies the task, and the popup's
        // next look changes the label.
        hasGone = true;
        // Three cases: a task without `address` calls the hook bare, one with a web page passes it
        // along, and any other address calls no hook.
        const page = address?.();
        if (page === undefined) callHost(hook);
        else if (isWebPage(page)) callHost(hook, page);
      },
      claim: request(command),
      labels: () => [text('jieshi'), text('lingqujl')],
    };
  };
}

export const shareAbroad = overseas({
  title: '分享有礼',
  picture: 'res/scene/highway_640x270.jpg',
  row: 1,
  command: 1726,
  hook: 'fengxiangTOVA',
  address: () => VexGlobal.SHARE_PAGE,
  how: 'abroad_share',
});
export const rateAbroad = overseas({
  title: '评价有礼',
  picture: room('post'),
  row: 4,
  command: 1723,
  hook: 'pingfengTOVA',
  how: 'abroad_rate',
});
export const joinAbroad = overseas({
  title: '社群有礼',
  picture: room('terrace'),
  row: 5,
  command: 1724,
  hook: 'shequnTOVA',
  address: () => VexGlobal.GROUP_PAGE,
  how: 'abroad_join',
});
