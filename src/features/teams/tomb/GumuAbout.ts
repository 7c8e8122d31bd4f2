/*
 * Draws the panel with the player's record, and with either the week's goals and the sweep button
 * or the rewards that can be found. `update` reads `PBgumu` afresh on every call, so the caller
 * can repeat it after any change of state. The bar of goals survives from call to call and is
 * replaced only when other goals are to be shown. A press on the button runs through the checks of
 * `sweep` before anything is asked of the server.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { UIHelp } from '../../../framework/UIHelp';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import type { Chests } from '../../../ui/widgets/Chests';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { rows } from '../../../ui/widgets/rows';
import { StepBar } from '../../../ui/widgets/StepBar';
import type { RoomAbout } from '../room/RoomKind';
import { possibleRewards, shownGoals, sweepItem, text, triesOf } from './GumuHelp';
import { PBgumu } from './PBgumu';
import { GumuAboutUI } from './tomb.ui';

const BAR = 500;
const CELL = { w: 84, h: 84, spaceX: 12 } as const;

/**
 * The values are functions, so a bar built earlier still reads the present state of the store.
 */
const goals: Chests = {
  ...rows('tomb_goal', { point: 'id', reward: 'jl' }),
  ids: shownGoals,
  value: () => PBgumu.weekMax,
  taken: () => PBgumu.rew,
  claim: () => PBgumu.askLingqu(),
  bar: 'none',
};

/** How far the player has come: the week's goals outside, what can be found inside. */
export class GumuAbout extends GumuAboutUI implements RoomAbout {
  private bar: StepBar | null = null;
  private shown = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_quick, this, this.sweep, [], true);
    GoodsItemMng.CreateAndUpdate(this.sp_rewards, possibleRewards(), CELL);
  }

  update(isInside: boolean): void {
    const { max, weekMax, actTeam } = PBgumu;
    this.visible = isInside || actTeam !== null;
    this.lb_record.text = isInside ? text('maxlog', max) : text('weekmax', weekMax);
    this.sp_rewards.visible = this.lb_rewards.visible = isInside;
    this.sp_goals.visible = this.btn_quick.visible = this.lb_sweep.visible = !isInside;
    const { type, id } = ItemCreateHelp.createItemByString(sweepItem());
    // With 0 used, `triesOf` gives the whole allowance, not what is left of it.
    this.lb_sweep.text = text('lanterns', CommonHelp.getItemOrPropNum(type, id), triesOf(0));
    // With goals from 5 to 30 in steps of 5 and a best of 18, claiming 10 after 5 turns
    // `10,15,20,25` into `15,20,25,30`, and a new bar is built.
    const key = shownGoals().join();
    if (key !== this.shown) {
      this.shown = key;
      this.bar?.destroy();
      this.bar = this.sp_goals.addChild(new StepBar(BAR, goals));
    }
    this.bar?.update();
  }

  /** The week's best again, without a fight. */
  private sweep(): void {
    const { use, max, weekMax } = PBgumu;
    const lantern = ItemCreateHelp.createItemByString(sweepItem());
    if (triesOf(use) <= 0) say(text('notime'));
    else if (max === 0 || weekMax === 0) say(text('nostart'));
    else if (!CommonHelp.checkPropEnough(lantern)) UIOpen.ToolsGetLocalShow?.(lantern);
    else PBgumu.askSaodang(1);
  }
}
