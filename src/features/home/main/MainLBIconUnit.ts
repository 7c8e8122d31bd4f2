/*
 * Shows one warning icon, watches its end and opens its system on a touch. The row creates the
 * unit with its data and place and calls `Update`, whose result tells whether the icons have to be
 * gathered again. An icon that has run out is also deleted from `PBroleSys`, so that the next
 * gathering doesn't bring it back.
 */
import { use } from '../../../core/data/registry/helpers';
import { ServerTime } from '../../../core/time/ServerTime';
import { ChatChannel } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import type { Node, Point } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { PBroleSys } from '../../../login/PBroleSys';
import type { IconInfo } from '../../../proto';
import { PBfaction } from '../../../state/guild/PBfaction';
import type { RowIcon } from '../../../ui/widgets/IconRow';
import { MainLBIconUnitUI } from './MainLBIconUnit.ui';
import { openView } from './openView';

const RED_PACKET_EFFECT = 4000272;
const NO_ICON = 'res/common/element/vq_zhiyebg.png';

export type WarningIcon = Pick<IconInfo, 'id' | 'leftTime'>;

/** A system that wants attention now, mostly for a limited time. */
export class MainLBIconUnit implements RowIcon<WarningIcon> {
  private readonly ui = new MainLBIconUnitUI();
  private eff_jxz: EffectSprite | null = null;

  constructor(
    parent: Node,
    place: Point,
    public netData: WarningIcon,
    private readonly clicked: () => void,
  ) {
    parent.addChild(this.ui).pos(place.x, place.y);
    const icon = SysOpenMng.gInst().iconDynLB(netData.id);
    this.ui.img_bg.skin = icon ? `res/icon/warn/${icon}.png` : NO_ICON;
    UIHelp.AddClick(this.ui.img_bg, this, this.open, [], true);
  }

  /** Looks at the own end time every second; true when the row must be built anew. */
  Update(): boolean {
    const { id, leftTime } = this.netData;
    // Only values above 1 are end times, in seconds of server time; 0 and 1 mean no end. The end
    // itself counts as over: with 1700000002 the icon still stands at 1700000001 and goes one
    // second later.
    const isOver = leftTime > 1 && leftTime <= ServerTime.GetServerTimeSec();
    this.showEffect(!isOver);
    if (isOver) PBroleSys.deleteDynIconTimeOut(id, leftTime);
    if (leftTime > 1) return isOver;
    // Without an end, the icon lasts as long as the store knows it. The chat is exempt because
    // `MainLBIcon` adds it without the store.
    return id !== SysId.CHAT && !PBroleSys.getDynIcon(id);
  }

  dispose(): void {
    // The effect hangs on `img_bg`, so it is taken off before the node is destroyed.
    this.showEffect(false);
    this.ui.destroy();
  }

  private showEffect(shown: boolean): void {
    // Only this one system has an effect. `Update` calls here again and again, and the comparison
    // keeps it from adding a second effect over a running one.
    if (this.netData.id !== SysId.FACT_REABAD || shown === (this.eff_jxz !== null)) return;
    EffectMng.removeEffect(this.eff_jxz);
    this.eff_jxz = shown ? EffectMng.addEffect(RED_PACKET_EFFECT, this.ui.img_bg, { x: 40, y: 40, loop: true }) : null;
  }

  /**
   * Only the general branch reports back through `clicked`, which makes the row gather its icons
   * again; the special cases leave the row alone.
   */
  private open(): void {
    const { id } = this.netData;
    if (id === SysId.CHAT) openView('ChatShow', id, ChatChannel.private);
    else if (id === SysId.FACT_REABAD) PBfaction.mainRedBag();
    else if (id === SysId.QUN_XIA_HUI_CUI) use('PBqunxiahuicui')?.askApplyList();
    else {
      SysOpenMng.gInst().OpenSys(id);
      this.clicked();
    }
  }
}
