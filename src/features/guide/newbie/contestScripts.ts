import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { answered, awardClosed, call, end, finger, loaded, type NewbieStep, plot } from './guideSteps';
import { closeCurLayer, getCurLayerChild, getCurrSpriteChild, getHomeDynUiButton, gotoSysUi } from './NewbieHelp';
import { goHome, MAIN, openChallenge, unlock } from './scriptParts';

const ROAD = 'BiaoJuSys';
const GUARDS = 'BiaoJuEscort';
const CART = 'BiaoJuCar';
const SWORD = 'DaoJianWar';

/** From the main view to the road of the player's own agency; its button is only there at home. */
const openRoad = (talkId = '', sendId = 0): NewbieStep[] => [
  ...goHome(),
  finger(MAIN, getHomeDynUiButton('btn_biaoju'), { act: gotoSysUi('BiaoJuShow'), talkId, sendId }),
  answered(ROAD, 4401),
];

/** What a new agency begins with; it lies in the bag already. */
const FIRST_TOKENS = { id: 3008535, num: 50 };
const showTokens = (): NewbieStep[] => [
  call(() => {
    UIOpen.GoodsFlyMoreShow?.([ItemCreateHelp.createItem(AttrId.Tool, FIRST_TOKENS.id, FIRST_TOKENS.num)]);
    return true;
  }),
  awardClosed(ROAD),
];

const hire = (talkId: string, [open, press, close]: readonly [number, number, number]): NewbieStep[] => [
  finger(ROAD, getCurLayerChild('btn_bs'), { talkId, sendId: open, isGoon: true }),
  finger(GUARDS, getCurLayerChild('btn_zm'), { sendId: press, isPaid: true, isGoon: true }),
  answered(GUARDS, 4414),
  finger(GUARDS, getCurLayerChild('btn_close'), { act: closeCurLayer, sendId: close, isGoon: true }),
];

const send = (lane: number, chosen: number, leaves = 0): NewbieStep[] => [
  finger(ROAD, getCurrSpriteChild('spr_carroot', lane), { sendId: chosen, isGoon: true }),
  finger(CART, getCurLayerChild('btn_yb'), { sendId: leaves, isGoon: true }),
];

const secondHire = () => hire('1070', [123, 124, 125]);
const lastCart = () => [...send(2, 128), plot(ROAD, 32), end()];

/** Who has so many guards already passes over `hiring`. The road has told how many by then. */
function unlessHired(count: number, before: NewbieStep[], hiring: NewbieStep[], after: NewbieStep[]): NewbieStep[] {
  const steps = [...before];
  const check = call(() => {
    const hired = use('PBbiaoju')?.msg_GC_4401?.buyNpc ?? 0;
    if (hired >= count) steps.splice(steps.indexOf(check) + 1, hiring.length);
    return true;
  });
  steps.push(check, ...hiring, ...after);
  return steps;
}

/** The escort, with two guards and three carts, or what of it is left to be shown; and the sword war. */
export const contestScripts: Readonly<Record<number, () => NewbieStep[]>> = {
  3015: () =>
    unlessHired(
      1,
      [loaded(MAIN), plot(MAIN, 29), unlock(SysId.BIAOJU), ...openRoad('1066', 114)],
      [plot(ROAD, 30), ...showTokens(), ...hire('1067', [116, 117, 118])],
      [
        plot(ROAD, 31),
        ...send(0, 120, 121),
        awardClosed(ROAD),
        plot(ROAD, 33),
        ...secondHire(),
        plot(ROAD, 34),
        ...send(1, 127),
        ...lastCart(),
      ],
    ),
  3019: () =>
    unlessHired(2, [loaded(MAIN), ...openRoad()], secondHire(), [plot(ROAD, 34), ...send(1, 127), ...lastCart()]),
  3020: () => [loaded(MAIN), ...openRoad(), ...lastCart()],
  3027: () => [
    loaded(MAIN),
    ...goHome(),
    unlock(SysId.DAO_JIAN_WAR),
    ...openChallenge(SysId.DAO_JIAN_WAR),
    finger(SWORD, getCurLayerChild('btn_role'), { isGoon: true }),
    finger(SWORD, getCurLayerChild('btn_ok'), { isGoon: true }),
    end(),
  ],
};
