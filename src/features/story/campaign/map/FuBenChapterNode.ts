/*
 * Shows one chapter's place on the map and answers touches on it. Coming into sight, a node
 * borrows a layout from the pool and fills it from the chapter table; leaving, it gives the layout
 * back. The fill also stores what a touch will do, and tap acts on that stored value, so
 * updateInfo has to be called after progress or the role's level changes.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { ResRelease } from '../../../../core/data/ResRelease';
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { MapCityNode } from '../../../../gfx/map/MapCityNode';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { FuBenHelp } from '../FuBenHelp';
import { FuBenExpIntro } from '../missions/FuBenExpIntro';
import { PBfuben } from '../PBfuben';
import { ALL_PASSED } from '../progress';
import { FuBenMapHelp } from './FuBenMapHelp';
import type { FuBenMapUnitUI } from './FuBenMapUnit.ui';

const REWARD = { w: 105, h: 105, center: false };

enum NodeStatus {
  finished = 1,
  current = 2,
  locked = 3,
}

/** What a touch does. */
enum Tap {
  nothing = 0,
  play = 1,
  levelTooLow = 2,
  locked = 3,
}

/** Layouts of chapters out of sight wait here for others. */
export interface NodePool {
  getMapUniUI(): FuBenMapUnitUI;
  pushMapUniUI(layout: FuBenMapUnitUI): void;
}

/** A chapter on the map. It has a layout only while it is in sight. */
export class FuBenChapterNode extends MapCityNode {
  chapId = 0;
  private canBattleType = Tap.nothing;
  private prefabObj: FuBenMapUnitUI | null = null;
  /** The layout shows an older state. */
  private refStatus = true;

  constructor(
    readonly nodeId: number,
    private readonly pool: NodePool,
  ) {
    super();
    this.init();
  }

  /** After a hundred chapters the same places stand for the next hundred. */
  init(): void {
    this.chapId = this.nodeId + FuBenHelp.unitPassByBat;
  }

  setInView(inView: boolean): void {
    if (inView) this.fill();
    else this.giveBack();
  }

  /**
   * Without a layout the node is just marked, and fill draws the new state when it comes into
   * sight.
   */
  updateInfo(): void {
    this.refStatus = true;
    if (this.prefabObj) this.fill();
  }

  private giveBack(): void {
    const { prefabObj } = this;
    if (!prefabObj) return;
    this.prefabObj = null;
    this.refStatus = true;
    // The layout will serve another chapter next, so this node's click must not stay on it.
    prefabObj.btn_click.offAllCaller(this);
    prefabObj.removeSelf();
    this.pool.pushMapUniUI(prefabObj);
  }

  private checkStatus(): NodeStatus {
    const { passChap } = PBfuben;
    // With passChap at 5, chapter 4 is finished, 6 is locked, and 5 goes on to the check below.
    if (passChap > this.chapId) return NodeStatus.finished;
    if (passChap < this.chapId) return NodeStatus.locked;
    // Whoever left during the last chapter's closing story can still see its end.
    const isOver = FuBenHelp.canBattlePass === ALL_PASSED && FuBenHelp.getMaxFinishPlot() >= this.chapId;
    return isOver ? NodeStatus.finished : NodeStatus.current;
  }

  private fill(): void {
    // Sight checks call this again and again; a layout that is up to date is left alone.
    if (!this.refStatus) return;
    this.refStatus = false;
    if (!this.prefabObj) {
      this.prefabObj = this.addChild(this.pool.getMapUniUI());
      UIHelp.AddClick(this.prefabObj.btn_click, this, this.tap);
    }
    const { lb_name, img_bg, item, spr_rewardroot, sp_name, btn_click } = this.prefabObj;
    // Holds as long as ids run from 1 without gaps: with 230 chapters, node 31 in the batch at
    // offset 200 would be chapter 231 and stays blank.
    const exists = this.chapId <= TableMng.getTB('trunk_chapter').aIds.length;
    const status = this.checkStatus();
    // Nobody lives where no chapter has been told yet.
    img_bg.visible = sp_name.visible = btn_click.visible = exists;
    lb_name.text = exists ? TableMng.v_s('trunk_chapter', this.chapId, 'diming') : '';
    // A borrowed or refreshed layout may still hold the rewards of an earlier fill.
    item.destroyChildren();
    const reward =
      exists && status !== NodeStatus.finished ? TableMng.v_s('trunk_chapter', this.chapId, 'shoutjlxs') : '';
    spr_rewardroot.visible = reward.length > 1 && !VexGlobal.shangshiCgUI();
    if (reward.length > 1) GoodsItemMng.CreateAndUpdate(item, reward, REWARD);
    this.canBattleType = this.tapOf(status, exists);
    img_bg.gray = this.canBattleType === Tap.locked || this.canBattleType === Tap.levelTooLow;
  }

  private tapOf(status: NodeStatus, exists: boolean): Tap {
    if (status === NodeStatus.finished) return Tap.nothing;
    if (status === NodeStatus.locked) return Tap.locked;
    // Read for passChap, which equals chapId here as the other two states have returned. A needed
    // level of 30 bars a role at 29 and lets one at 30 in.
    const level = exists ? TableMng.v_n('trunk_chapter', PBfuben.passChap, 'level') : Infinity;
    return level > PBrole.getLV() ? Tap.levelTooLow : Tap.play;
  }

  /** Enters the chapter, or says why not. */
  readonly tap = (): void => {
    if (FuBenMapHelp.correctionPassEnd || FuBenMapHelp.headRunning) return;
    if (this.canBattleType === Tap.play) {
      if (VexGlobal.REL_RES_FOR_WX) ResRelease.deleteUnUse();
      UIOpen.FuBenShow?.();
    } else if (this.canBattleType === Tap.levelTooLow) FuBenExpIntro.create();
    else if (this.canBattleType === Tap.locked) {
      // Names the chapter just before the touched one, not the present one: with 5 present, a
      // touch on 8 names 7.
      const before = TableMng.v_s('trunk_chapter', this.chapId - 1, 'name');
      say(Lang.v('fuben', 'qxwc') + before);
    } else if (this.chapId === Number(TableMng.getTB('trunk_chapter').aIds.at(-1))) {
      // A finished chapter stays silent unless it is the last one in the table.
      say(Lang.v('fuben', 'hxgkzzz'));
    }
  };
}
