/*
 * Runs the guild's yard, where each house ends a running guide and then opens its screen. Record
 * 2552 in PBfaction is the state most of it leans on: it decides the note about the warehouse, the
 * finger that leads there and whether an expulsion is worth checking. The flags behind several red
 * dots live in FactionHelp, are checked on opening and after guild commands, and are read in
 * `refreshRedTip`. `isLed` outlasts `onExit`, which is how `onEnter` knows that the finger has to
 * come back.
 */
import { PBrole } from '../../core/data/PBrole';
import { use } from '../../core/data/registry/helpers';
import { findOpener } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { RENEWALS } from '../../core/net/commands';
import { report } from '../../core/net/request';
import { Lang } from '../../core/text/Lang';
import { SysId } from '../../defs/SysId';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { GUILD_COMMANDS, PBfaction, WarehouseNote } from '../../state/guild/PBfaction';
import { pointAt } from '../../state/newbie/pointAt';
import { TopAdapLayer } from '../../ui/widgets/TopAdapLayer';
import { FactionBag } from './FactionBag';
import { FactionDonate } from './FactionDonate';
import { FactionHall } from './FactionHall';
import { FactionHelp } from './FactionHelp';
import { FactionHuoYue } from './FactionHuoYue';
import { FactionMainUI, HOUSE_STEP } from './FactionMain.ui';
import { FactionMember } from './FactionMember';
import { FactionRP } from './FactionRP';

const RECORD = 2552;
const SUMMARY = 2586;
const NOTE_SEEN = 2594;
const TERRITORY_SEASONS = 2;

/** The guild's yard: each house leads to one of its screens. */
export class FactionMain extends TopAdapLayer<FactionMainUI> {
  /** A finger leads to the warehouse, until the player goes into a house. */
  private isLed = false;

  /** There is one yard. */
  static create(): void {
    if (!FactionMain.unAddExist(FactionMainUI.path)) new FactionMain(FactionMainUI).open();
  }

  override init(): void {
    super.init();
    this.hear(RENEWALS, () => PBfaction.askData2());
    this.hear(GUILD_COMMANDS, () => FactionHelp.checkRedStatus());
    this.hear(RECORD, () => this.showNote());
    this.hear(SUMMARY, () => {
      // Without a guild record, having no guild is no sign of an expulsion.
      if (PBfaction.msg_GC_2552) this.checkExpelled();
    });
    this.changeTileImg('res/faction/title_banghui.png');
    const { ui } = this;
    const systems = SysOpenMng.gInst();
    // Seasons below 2 keep this house. From 2 on it is hidden and the other two move right by 254
    // / 2 = 127, from x 8 and 262 to 135 and 389.
    ui.btn_lingdi.visible = PBrole.getSaiJi() < TERRITORY_SEASONS;
    // Without the third house of the last row the other two stand in its middle.
    if (!ui.btn_lingdi.visible) for (const house of [ui.btn_canku, ui.btn_xiulian]) house.x += HOUSE_STEP / 2;
    ui.btn_xiulian.visible = systems.checkOpenSys(SysId.FACTION_XL, false);
    ui.spr_tipscnt.visible = false;
    this.bind(ui.btn_huoyue, FactionHuoYue.create);
    this.bind(ui.btn_dating, FactionHall.create);
    this.bind(ui.btn_juanxian, FactionDonate.create);
    this.bind(ui.btn_hongbao, FactionRP.create);
    this.bind(ui.btn_hmc, FactionMember.create);
    this.bind(ui.btn_lingdi, () => openOther(SysId.LING_DI, 'JiangHuManorShow'));
    this.bind(ui.btn_xiulian, () => openOther(SysId.FACTION_XL, 'ArmyXiuLianShow'));
    this.bind(ui.btn_shop, () => systems.OpenSys(SysId.SHOP_FACTION));
    this.bind(ui.btn_canku, () => this.openWarehouse());
    UIHelp.AddClick(ui.btn_yunbiao, this, () => systems.OpenSys(SysId.BANGHUI_YUNBIAO), [], true);
    UIHelp.AddClick(ui.btn_zhan, this, () => systems.OpenSys(SysId.WENDINGJH), [], true);
    // The flags belong to FactionHelp and outlive this view, so they are reset before they are
    // worked out anew.
    FactionHelp.resetRedStatus();
    FactionHelp.checkRedStatus();
  }

  /** What has been asked over the yard is answered first: the finger goes, and comes back with the yard. */
  override onEnter(): void {
    super.onEnter();
    if (this.isLed) this.showNote();
  }

  override onExit(): void {
    super.onExit();
    removeGuide();
  }

  override refreshRedTip(): void {
    const { ui } = this;
    const { unDonat, haveDonatReward, huoyueReward } = FactionHelp;
    ui.red_huoyue.visible = huoyueReward;
    ui.red_juanxian.visible = unDonat || haveDonatReward || RedTipMng.getRedStatus(SysId.FACTION_DONA);
    ui.red_hongbao.visible = RedTipMng.getRedStatus(SysId.FACTION_REDB);
    ui.red_hmc.visible = RedTipMng.getRedStatus(SysId.FACTION_ASK_LIST);
    ui.red_lingdi.visible = RedTipMng.getRedStatus(SysId.LING_DI);
    ui.red_xiulian.visible = RedTipMng.getRedStatus(SysId.FACTION_XL);
    // Compared with `false` on purpose: without a record the value is undefined and the dot stays
    // hidden.
    ui.red_dating.visible = PBfaction.msg_GC_2552?.receivedSalary === false;
  }

  override dispose(): void {
    removeGuide();
    super.dispose();
  }

  private bind(house: FactionMainUI['btn_canku'], open: () => void): void {
    // The order matters. `isLed` falls first, or `onEnter` would bring the finger back on return.
    // The guide goes before `open`, because opening the warehouse can clear `houseTips`, and
    // `removeGuide` does nothing once that flag is false.
    const go = () => {
      this.isLed = false;
      removeGuide();
      open();
    };
    UIHelp.AddClick(house, this, go, [], true);
  }

  /** Who left by himself knows it. */
  private checkExpelled(): void {
    // The flag counts for one departure. It is cleared here so that a later expulsion is still
    // announced.
    if (PBfaction.exiteMyself) {
      PBfaction.exiteMyself = false;
      return;
    }
    if (PBrole.getSect()) return;
    UILayerMng.gInst().removeAll(false);
    say(Lang.v('faction', 'beitcbh'));
  }

  // ---- the warehouse and what the server has to say about it once ----

  private showNote(): void {
    const record = PBfaction.msg_GC_2552;
    // With another layer over the yard nothing is changed, neither the note nor the finger.
    if (!record || UILayerMng.gInst().getLayerCount() > 1) return;
    if (!SysOpenMng.gInst().checkOpenSys(SysId.FACTION_CANGKU, false)) return;
    const { spr_tipscnt, tips_des, btn_canku } = this.ui;
    // The auction's text wins when both flags are set, but the finger depends on `houseTips`
    // alone. Both flags give the auction's text with the finger, `housePaimaiTips` alone gives the
    // text without it, and neither hides the plaque.
    const key = record.housePaimaiTips ? 'wendpaimkq' : record.houseTips ? 'kaiqibhck' : '';
    spr_tipscnt.visible = key !== '';
    tips_des.text = key && Lang.v('faction', key);
    if (!record.houseTips) return;
    this.isLed = true;
    // Replays a click on the house, so the handler from `bind` does the rest, just as for a direct
    // tap.
    pointAt(btn_canku, () => btn_canku.event('click'));
  }

  private openWarehouse(): void {
    if (!PBfaction.msg_GC_2552 || !SysOpenMng.gInst().checkOpenSys(SysId.FACTION_CANGKU)) return;
    this.dismissNote();
    FactionBag.create();
  }

  /** One note each time; the server doesn't send it again. */
  private dismissNote(): void {
    this.ui.spr_tipscnt.visible = false;
    const record = PBfaction.msg_GC_2552;
    // Tested in the same order as in `showNote`, so the flag cleared is the one whose text was
    // shown. With both set, the first opening reports the auction and `houseTips` waits for the
    // next one.
    if (record?.housePaimaiTips) {
      record.housePaimaiTips = false;
      report(NOTE_SEEN, { type: WarehouseNote.auction });
    } else if (record?.houseTips) {
      record.houseTips = false;
      report(NOTE_SEEN, { type: WarehouseNote.open });
    }
  }
}

function removeGuide(): void {
  // `houseTips` is the condition under which `showNote` sets the finger. While it is false, a mask
  // put up for something else is left alone.
  if (PBfaction.msg_GC_2552?.houseTips) use('NewbieMask')?.gInst().removeMask();
}

/** Opens a screen of another system, or tells that there is none yet. */
function openOther(sysId: SysId, opener: string): void {
  if (!SysOpenMng.gInst().checkOpenSys(sysId)) return;
  const open = findOpener(opener);
  if (open) open();
  else say(Lang.v('common', 'xitwkf'));
}
