/*
 * Registers a reunion window with five pages (sign-in, tasks, the card's days, recharge steps and
 * packs) and a shop that stands apart and opens from the task page. Rows come from config tables,
 * progress from the store. The pages read `store.info` through functions, so they see what the
 * latest message has left, and claims go out as the store's requests. At load it also adds the
 * opener `chongfengTipShow`, which the store calls by name.
 */
import { addOpeners, UIOpen } from '../../../core/data/registry/openers';
import { ask } from '../../../core/data/registry/prompts';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { openAlone } from '../../../kits/events/openAlone';
import { dayState, days } from '../../../kits/kinds/days';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { shop } from '../../../kits/kinds/shop';
import { steps } from '../../../kits/kinds/steps';
import { dayTask, tasks } from '../../../kits/kinds/tasks';
import { CommonHelp } from '../../../state/CommonHelp';
import { numberOf, rows, setting } from '../../../ui/widgets/rows';
import { Act230610EffTip } from './Act230610EffTip';
import { Act230610ReunionTip } from './Act230610ReunionTip';
import { PBact230610 as store } from './PBact230610';

/**
 * The pack page's id, and also where the button of the recharge page leads, so both must use the
 * same number.
 */
const PACKS_PAGE = 500;
const TASKS = rows('jhcfrenwu');
const PACKS = rows('jhcflibao');
const SECOND = 1000;

/**
 * Reads 0 until the server has answered, so a task that opens on day 1 or later counts as locked
 * till then.
 */
const today = () => store.info?.openDays ?? 0;
const hasCard = () => store.info?.card ?? false;
const card = () => Number(setting('jhcfcont', 6));

/**
 * Does nothing when the setting gives 0 or no number, as NaN fails the comparison too, or when the
 * card is held already.
 */
function buyCard(): void {
  if (card() > 0 && !hasCard()) VexGlobal.Pay(card());
}

/**
 * Without the card a claim becomes an offer to buy it. The day isn't remembered, so it has to be
 * claimed again after the purchase.
 */
function claimCardDay(day: number): void {
  if (hasCard()) {
    store.reqCardRew(day);
    return;
  }
  ask(null, Lang.v('act2306', 'jinkatip'), () => buyCard());
}

/** What one gets for one's money; what is free has no such number. */
const worthOf = (percent: number) => (percent > 0 ? `${percent}%` : '');

/** Tomorrow's present tells how long it takes. */
function untilTomorrow(day: number): string {
  if (day !== today() + 1) return '';
  // What is left of the server's day, in milliseconds: with 5,399,200 left, the division gives
  // 5399.2, rounded up to 5400 seconds. A negative rest becomes 0.
  const left = ServerTime.GetServerTimeZero() + ServerTime.getOneDayMs() - ServerTime.GetServerTime();
  return ServerTime.toClockHMS(Math.max(0, Math.ceil(left / SECOND))) + Lang.v('act2307', 'lingqu');
}

const goods = shop(
  { name: 'Act230610Shop', id: 600, bar: '111_3008711' },
  {
    ...rows('jhcfshangdian', { price: 'payID', limit: 'num' }),
    zeroIsAny: true,
    leadsToSource: true,
    record: (id) => ({ bought: store.find('shopItems', id)?.num }),
    buy: store.reqBuyShop,
    answers: [5674],
  },
);

/**
 * The task page's button uses `reunion` while this very constant is being built. That works
 * because the arrow runs on a press, when the constant has long been set.
 */
const reunion = event({
  name: 'Act230610',
  folder: 'act2306/act230610',
  system: SysId.ACT_CHONGFENG_LOCAL,
  runs: 'always',
  store,
  opener: 'ChongFeng_SUI',
  texts: 'act2306',
  rules: 108,
  pages: [
    days(
      {
        name: 'Act230610Signin',
        id: 100,
        tab: '留饭',
        way: {
          text: () => Lang.v('act2306', 'newserver'),
          // The button stays until `gotoNew` is set, and it counts as shown before any info has
          // come.
          isShown: () => !store.info?.gotoNew,
          press: () => Act230610ReunionTip.create(false),
        },
      },
      {
        ...rows('jhcffuli'),
        isSignIn: true,
        state: (day) => dayState(day, today(), store.info?.signDays ?? [], true),
        makeUp: () => setting('jhcfcont', 3),
        claim: store.reqSign,
      },
    ),
    tasks(
      {
        name: 'Act230610Task',
        id: 200,
        way: { text: () => Lang.v('act2306', 'tokens'), press: () => openAlone(reunion, goods) },
      },
      {
        ...TASKS,
        // The second argument locks the task before its day: with `open` 3, day 2 gives 2 < 3 and
        // locks it, day 3 doesn't.
        record: (id) => dayTask(store.find('tasks', id), today() < numberOf(TASKS, id, 'open')),
        claim: store.reqRewTask,
      },
    ),
    days(
      {
        name: 'Act230610JinKa',
        id: 300,
        tab: '金牌',
        sign: 'medal',
        way: {
          // The inner format puts the price into the money text, the outer one puts that into the
          // button's label.
          text: () =>
            hasCard()
              ? Lang.v('act2306', 'btn_ygm')
              : GameUtil.format(
                  Lang.v('act2306', 'buycard'),
                  GameUtil.format(Lang.v('act2306', 'money'), CommonHelp.PayMoney(card())),
                ),
          press: buyCard,
          isMain: true,
          isDim: hasCard,
        },
      },
      {
        ...rows('jhcfjinka'),
        state: (day) => dayState(day, today(), store.info?.claimedCardDays ?? []),
        isQuiet: () => !hasCard(),
        soon: untilTomorrow,
        claim: claimCardDay,
      },
    ),
    steps(
      { name: 'Act230610LeiChong', id: 400, tab: '添砖', sign: 'coin' },
      {
        ...rows('jhcfleichong', { point: 'jine', reward: 'jiangli' }),
        // The table is read here without renamed columns, so the sum goes by `jine` and not by
        // `point`.
        text: (id) => GameUtil.format(Lang.v('act2306', 'lb_leichong'), numberOf(rows('jhcfleichong'), id, 'jine')),
        total: () => GameUtil.format(Lang.v('act2306', 'recharged'), store.info?.rechargeNum ?? 0),
        value: () => store.info?.rechargeNum ?? 0,
        taken: () => store.info?.claimedRechargeIds ?? [],
        claim: store.reqLeiChongRew,
        isCapped: true,
        // Leads to the pack page of this same window, through the opener that the event names
        // above.
        go: () => UIOpen.ChongFeng_SUI?.(PACKS_PAGE),
      },
    ),
    packs(
      { name: 'Act230610LiBao', id: PACKS_PAGE, tab: '包袱' },
      {
        ...PACKS,
        isDaily: (id) => numberOf(PACKS, id, 'type') === 0,
        ribbon: (id) => worthOf(numberOf(PACKS, id, 'fanli')),
        record: (id) => boughtPack(store.find('gifts', id)),
        claim: store.reqLiBaoRew,
      },
    ),
  ],
});

/**
 * The registry's interface takes its type from this object, so an opener added here is known to
 * callers as well.
 */
const openers = { chongfengTipShow: Act230610EffTip.create };
addOpeners(openers);
declare module '../../../core/data/registry/openers' {
  interface Openers extends ReunionOpeners {}
}
type ReunionOpeners = typeof openers;
