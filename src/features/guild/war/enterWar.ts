/*
 * Leads the player into the guilds' war and tells him what came of it: the entry window, the
 * invitation, the final places and the message about a cracker. The last two may find nothing to
 * show; they then call ReachTarget.showNextOutFb, so that whatever waits behind them still gets
 * its turn.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SceneMng } from '../../../framework/SceneMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { WarEnd } from '../../../kits/wars/WarEnd';
import { WarEntry } from '../../../kits/wars/WarEntry';
import { PBroleSys } from '../../../login/PBroleSys';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';
import { PBwendingjh } from './PBwendingjh';
import { WenDingBombUI } from './WenDingJH.ui';
import { WenDingJHHelp } from './WenDingJHHelp';

const RULES = 83;
const FOR_TAKING_PART = 9;
/**
 * Names the side in the entry window and at the end, so both use the same word.
 */
const GUILD = '帮会';

/** What the guilds' war is about, and the way there. */
export function openWarEntry(): void {
  WarEntry.create({
    title: Lang.v('wendingjh', 'title'),
    place: 'camp',
    rewards: TableMng.v_s('guildwar_const', FOR_TAKING_PART, 'args'),
    rules: RULES,
    places: {
      players: WenDingJHHelp.bands('guildwar_sreward'),
      sides: WenDingJHHelp.bands('guildwar_treward'),
      sideName: GUILD,
    },
    enter: () => {
      UILayerMng.gInst().removeTLy();
      PBwendingjh.enterScene();
    },
  });
}

/** Calls the player there when it begins. Without a guild there is no side for him. */
export function inviteToWar(): void {
  inviteToEvent({
    text: Lang.v('wendingjh', 'playIng'),
    countdown: Lang.v('wendingjh', 'autoEnter'),
    isOn: () => PBrole.getSect() !== '' && PBroleSys.sysInActView(SysId.WENDINGJH),
    leavesWindows: true,
    place: 'WenDingJHScene',
    enter: () => PBwendingjh.enterScene(),
  });
}

/** The places at the end. Who has seen them leaves the field. */
export function tellWarEnd(): void {
  const end = PBwendingjh.msg_5063;
  // Taken out before anything is shown, so the same end cannot be told twice; a second call goes
  // straight to showNextOutFb.
  PBwendingjh.msg_5063 = null;
  if (!end) {
    ReachTarget.showNextOutFb();
    return;
  }
  const { myPlayerRank, myArmyRank, isUnpaid } = end;
  WarEnd.create({
    text:
      myPlayerRank > 0
        ? GameUtil.format(Lang.v('wendingjh', 'final'), myPlayerRank, myArmyRank)
        : '这一场你没出手，榜上没有你的名字',
    ownRewards: WenDingJHHelp.getRewardGR(myPlayerRank),
    sideRewards: WenDingJHHelp.getRewardBH(myArmyRank),
    sideName: GUILD,
    isUnpaid,
    closed: () => {
      // CloseThis names no scene, so the check keeps it from closing another one if the player has
      // left the field meanwhile.
      if (SceneMng.gInst().activityScene?.configureName === 'WenDingJHScene') SceneMng.gInst().CloseThis();
    },
  });
}

class WenDingBomb extends UILayer<WenDingBombUI> {
  constructor(private readonly text: string) {
    super(WenDingBombUI);
  }

  override init(): void {
    super.init();
    const { pn_content, lb_content, btn_ok } = this.ui;
    lb_content.html = this.text;
    // Has to follow the text, which decides the label's height. In a panel of 110 a text of 50
    // starts at 30; one of 150 would give -20, and Math.max keeps its first lines in view at 0.
    lb_content.y = Math.max(0, (pn_content.height - lb_content.height) / 2);
    UIHelp.AddClick(btn_ok, this, this.close);
  }
}

/** Somebody has thrown a cracker at the player. */
export function tellBomb(thrower: string): void {
  // The name is empty when the thrower is no longer among the players, and then no window opens.
  const name = WenDingJHHelp.nameOf(thrower);
  if (name) new WenDingBomb(GameUtil.format(Lang.v('wendingjh', 'baozhades'), name)).open();
  else ReachTarget.showNextOutFb();
}
