/*
 * Draws one industry on the map and keeps its bubble up to date. update() stores the industry and
 * sets what stays the same, then calls tick(), which works out the rest from PBchanye and the
 * server's time and can be repeated alone. A first capture that still has its reward goes before
 * everything else; otherwise bubble() decides between output, levy and nothing. A tap on the works
 * or on the bubble leads to the same open().
 */
import { PBrole } from '../../../../core/data/PBrole';
import { say } from '../../../../core/data/registry/prompts';
import { ServerTime } from '../../../../core/time/ServerTime';
import type { Marker } from '../../../../kits/map/MarkerSet';
import { pulse } from '../../../../kits/map/motion';
import { onTap } from '../../../../kits/map/onTap';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { IndustrySignUI } from './IndustrySign.ui';
import { type Industry, sayIndustry } from './industries';
import { PBchanye } from './PBchanye';

const INK = { plain: '#e3b81a', busy: '#8fd29b' };
const FRAME = 'res/common/element/vq_ritem_';
const DOTS = 4;

/** What the bubble over the works shows. */
interface Bubble {
  readonly icon: string;
  readonly frame: 'blue' | 'purple' | 'orange';
  readonly isReady?: boolean;
  readonly isGray?: boolean;
  readonly status?: string;
  readonly isBusy?: boolean;
}

/**
 * Only the first of the comma-separated items gives the icon.
 */
const iconOf = (items: string) =>
  ConsumeHelp.getItemInfo(ItemCreateHelp.createItemByString(items.split(',')[0] ?? '')).iconskin;

/** An industry on the map: its first reward, its output, or the hero who is out on its levy. */
export class IndustrySign extends IndustrySignUI implements Marker<Industry> {
  private one: Industry | null = null;
  private dots = 0;

  constructor() {
    super();
    pulse(this.img_icon_bg);
    // The bubble isn't a child of box_main, so it needs a tap handler of its own.
    for (const node of [this.box_main, this.img_icon_bg]) onTap(node, () => this.open());
  }

  update(one: Industry): void {
    this.one = one;
    this.img_works.skin = one.picture;
    this.lb_name.text = `${one.name} ${sayIndustry('lb_lv', one.level)}`;
    this.tick();
  }

  tick(): void {
    const { one, img_icon, img_icon_bg, lb_status } = this;
    // A tick may come before the first update.
    if (!one) return;
    // With levels 1 and 2 of a type rewarded, getNextLv gives 3, so the signs of level 3 show the
    // first reward, whoever holds them.
    const isFirst = PBchanye.getNextLv(one.type) === one.level;
    const isOwn = PBchanye.getZhanLing(one.id) !== null;
    const bubble = isFirst ? ({ icon: iconOf(one.firstReward), frame: 'purple' } as const) : this.bubble(one);
    this.lb_first.visible = isFirst;
    this.img_flag.visible = isOwn;
    if (isOwn) this.img_flag.skin = JiangHuPlusHelp.getPowerModel(PBrole.getMyPowerId())?.minflag ?? '';
    img_icon_bg.visible = bubble !== null;
    // Status and flag lie outside the bubble, so they are set before the early return; otherwise
    // an old status would stay under works that have no bubble.
    lb_status.text = bubble?.status ?? '';
    lb_status.color = bubble?.isBusy ? INK.busy : INK.plain;
    if (!bubble) return;
    img_icon_bg.skin = `${FRAME}${bubble.frame}.png`;
    img_icon.skin = bubble.icon;
    // Gray and the red dot are written each time, because the same node goes from busy to ready.
    img_icon.gray = bubble.isGray ?? false;
    this.img_icon_red.visible = bubble.isReady ?? false;
  }

  /** Nothing hangs over works that aren't the player's, or whose levy has been made. */
  private bubble({ id, output }: Industry): Bubble | null {
    if (!PBchanye.getZhanLing(id)) return null;
    // Output comes before the levy: while an hour's output waits, a hero who is out isn't shown.
    if (PBchanye.hasOutput(id)) return { icon: iconOf(output), frame: 'orange', isReady: true };
    const levy = PBchanye.getZhengShou(id);
    // No levy entry means that a hero can still be sent, while an entry whose endTime is 0 means
    // that the levy is done.
    if (!levy) return { icon: iconOf(output), frame: 'blue' };
    if (levy.endTime <= 0) return null;
    const icon = XiakeHelp.getHeadSkin(PBxiake.allGenDict.get(levy.gid));
    if (levy.endTime <= ServerTime.GetServerTimeSec()) {
      return { icon, frame: 'orange', isReady: true, status: JiangHuPlusHelp.getLangStr('chanye_xk_1') };
    }
    // Goes through 0, 1, 2 and 3 dots and starts again, one step for each tick that finds the hero
    // still out.
    const dots = '.'.repeat(this.dots++ % DOTS);
    return {
      icon,
      frame: 'blue',
      isGray: true,
      isBusy: true,
      status: JiangHuPlusHelp.getLangStr('chanye_xk_0') + dots,
    };
  }

  private open(): void {
    // Without an industry both ids are 0.
    const { id = 0, cityId = 0 } = this.one ?? {};
    if (PBjianghuplus.isMyPowerCity(cityId)) PBchanye.openChanyeInfo(id);
    else say(JiangHuPlusHelp.getLangStr('tip_9', JiangHuPlusHelp.getCityName(cityId)));
  }
}
