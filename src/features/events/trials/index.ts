// Days with tasks, a ladder of fights, and characters that are gathered.

import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { RedTipMng } from '../../../framework/RedTipMng';
import type { EventPage } from '../../../kits/events/EventRecord';
import { event } from '../../../kits/events/event';
import { askEvent } from '../../../kits/events/openEvent';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { hasNews } from './dayTasks';
import { PBjizi } from './PBjizi';
import { PBkaifushilian } from './PBkaifushilian';
import { PBxiakeshilian } from './PBxiakeshilian';

/**
 * Asks by system id, not through the store, whether the characters have news. The trials event
 * puts it on its copy of the page.
 */
const hasCharacters = () => RedTipMng.getRedStatus(SysId.ACTIVITY_JIZI);

// The numbers under after are those of server messages, such as the 5136 that PBkaifushilian
// handles; each dot is counted anew once one of its messages has come. Number() turns the yes or
// no into 1 or 0, since a dot wants a count.
feature({
  stores: [PBjizi, PBkaifushilian, PBxiakeshilian],
  dots: {
    // The characters, which lie behind both icons too, call at their own.
    [SysId.SHILIAN]: { after: [5131, 5132, 5133, 5134, 5135, 5136], count: () => Number(hasNews()) },
    [SysId.XIAKE_SHILIAN]: { after: [1009, 1010], count: () => Number(PBxiakeshilian.mayFight()) },
  },
});

/**
 * One page for two events: alone in JiZiAct, and as the third tab of JingCaiAct, where a copy gets
 * a red dot as well. A change here shows in both.
 */
const characters: EventPage = {
  name: 'JiZi',
  id: SysId.ACTIVITY_JIZI,
  tab: '集字',
  sign: 'brush',
  bar: '105_0',
  rules: 29,
  isListed: () => ActivityHelp.checkSysValid(SysId.ACTIVITY_JIZI),
  store: PBjizi,
  time: () => PBjizi.endTime,
  // The page's code is loaded when the page is first made, so it stays out of what is loaded at
  // the start.
  make: async () => new (await import('./JiZi')).JiZi(),
};

event({
  name: 'JiZiAct',
  folder: 'activity/jiziact',
  system: SysId.ACTIVITY_JIZI,
  runs: 'always',
  texts: 'act2307',
  rules: 29,
  keepForBattle: false,
  pages: [characters],
});

const trials = event({
  name: 'JingCaiAct',
  folder: 'activity/jingcaiact',
  system: SysId.SHILIAN,
  runs: 'always',
  texts: 'act2307',
  rules: 15,
  pages: [
    {
      name: 'ShiLian',
      id: SysId.SHILIAN,
      tab: '七日',
      sign: 'calendar',
      bar: '105_0',
      isListed: () => ActivityHelp.checkSysValid(SysId.SHILIAN),
      store: PBkaifushilian,
      time: () => PBkaifushilian.endTs,
      red: hasNews,
      make: async () => new (await import('./ShiLian')).ShiLian(),
    },
    {
      name: 'XiakeShilian',
      id: SysId.XIAKE_SHILIAN,
      tab: '侠客',
      sign: 'hero',
      rules: 50,
      isListed: () => ActivityHelp.checkSysValid(SysId.XIAKE_SHILIAN),
      store: PBxiakeshilian,
      // A function, so that the end is read when it is asked for; a plain value would keep what
      // the store held while this module was loading.
      time: () => PBxiakeshilian.endTs,
      red: PBxiakeshilian.mayFight,
      make: async () => new (await import('./XiakeShilian')).XiakeShilian(),
    },
    { ...characters, red: hasCharacters },
  ],
});

/**
 * The keys become names that other features can call, and the type below follows them, so a new
 * opener needs no second entry.
 */
const openers = {
  /** The icon of the ladder leads straight to its page. */
  XiakeShilianAsk: () => askEvent(trials, SysId.XIAKE_SHILIAN),
};

declare module '../../../core/data/registry/openers' {
  interface Openers extends TrialOpeners {}
}
/**
 * An interface can extend a named type but not a bare typeof, hence the alias.
 */
type TrialOpeners = typeof openers;
addOpeners(openers);
