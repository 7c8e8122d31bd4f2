// Windows for what runs a few days: encounters that give twice, and what was recharged in a period.

import { addOpeners, UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { event } from '../../../kits/events/event';
import { steps } from '../../../kits/kinds/steps';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { rows } from '../../../ui/widgets/rows';
import { PBleijichongzhi as recharged } from './PBleijichongzhi';

// Registers the store for recharging; the encounter page has none and reads its end from the icon
// data.
feature({ stores: [recharged] });

event({
  name: 'ActivityKaiFu',
  folder: 'activitykaifu',
  system: SysId.ACTIVITY_QIYUFANBEI,
  runs: 'always',
  texts: 'act2307',
  rules: 0,
  tabs: 'systems',
  pages: [
    {
      name: 'QiYuFanBei',
      id: SysId.ACTIVITY_QIYUFANBEI,
      tab: '双份',
      sign: 'compass',
      // Asked by function and not stored, since the answer can change while the game runs.
      isListed: () => ActivityHelp.checkSysValid(SysId.ACTIVITY_QIYUFANBEI),
      // The page's code is loaded when the page is made, not together with this module.
      make: async () => new (await import('./QiYuFanBei')).QiYuFanBei(),
    },
  ],
});

event({
  name: 'ActivityXianShi',
  folder: 'activityxianshi',
  system: SysId.ACTIVITY_LEIJICHONGZHI,
  runs: 'always',
  texts: 'act2307',
  rules: 302,
  tabs: 'systems',
  pages: [
    steps(
      {
        name: 'LeiJiChongZhi',
        id: SysId.ACTIVITY_LEIJICHONGZHI,
        tab: '累充',
        sign: 'coin',
        bar: '105_0',
        isListed: () => ActivityHelp.checkSysValid(SysId.ACTIVITY_LEIJICHONGZHI),
        store: recharged,
      },
      {
        ...rows('leijcz', { point: 'amount' }),
        // Stands after the spread to replace its ids. The local rows hides the imported helper of
        // that name inside this function.
        ids: () => {
          const rows = TableMng.getTB('leijcz').aIds.map(Number);
          // Keeps the steps whose cycle equals the qishu of the last answer; until one has come,
          // cycle 1 is shown.
          return rows.filter((id) => TableMng.v_n('leijcz', id, 'cycle') === (recharged.data?.qishu ?? 1));
        },
        text: (id) => TableMng.v_s('leijcz', id, 'desc'),
        isCapped: true,
        // Until the first answer the amount is 0 and nothing counts as taken, so the page can be
        // drawn without data.
        value: () => recharged.data?.money ?? 0,
        taken: () => recharged.data?.hasGetIds ?? [],
        claim: recharged.reqGet,
        // The opener is looked up at the click, and nothing happens if none is registered.
        go: () => UIOpen.RechargeShow?.(),
      },
    ),
  ],
});

/**
 * The text is fetched at each call, not when the module loads.
 */
const tellClosed = (): void => say(Lang.v('activity', 'tip_0'));

/** Windows without pages; the third has nothing to say either. */
const openers = {
  ActivityDayShow: tellClosed,
  ActivityJingJiShow: tellClosed,
  // Registered although it does nothing, so that a caller finds an opener under this name.
  ActivityTupoShow: () => undefined,
};

/**
 * Adds the names above to the type of the shared registry, so that UIOpen knows them; addOpeners
 * does the same for the running program.
 */
declare module '../../../core/data/registry/openers' {
  interface Openers extends TimedOpeners {}
}
/**
 * An interface cannot extend a typeof expression directly, hence the alias.
 */
type TimedOpeners = typeof openers;
addOpeners(openers);
