/*
 * Shows how a pill's effect falls from tier to tier, the limit on taking it, and how far each hero
 * of the formation has come. The tiers and limits come from the pill's id, while the numbers taken
 * come from `PBliandan.eats`, which the last 4495 reply filled for one recipe. So the window has
 * to be opened for a pill of that same recipe. Everything is filled once, in `init`.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { XiaKeInfo } from '../../../../proto';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { LianDanHeadUI, LianDanProTipUI } from './LianDanWindows.ui';
import { PBliandan } from './PBliandan';
import { type Tier, tierAfter, tiersOf } from './pillFacts';

/**
 * The key under which `ConstHelp` finds the daily limit, not the limit itself.
 */
const DAILY_LIMIT = 1040;
const SLOTS = 6;
const ROUND = 2;
/** A tier of so many pills has no end that counts. */
const ENDLESS = 100;
/** From the best tier down. */
const COLORS = [GameColor.ORANGE, GameColor.PURPLE, GameColor.BLUE, GameColor.GREEN];

const colorOf = (tier: number): string => GameColor.getColor(COLORS[tier] ?? GameColor.GREEN);

interface Taken {
  readonly hero: XiaKeInfo;
  readonly tiers: readonly Tier[];
}

class LianDanHead extends LianDanHeadUI {
  refreshData({ hero, tiers }: Taken): void {
    const taken = PBliandan.eats.find(({ sysId }) => sysId === hero.sysId)?.value ?? 0;
    // A negative index means that no tier is left for this hero, and then the plain number of
    // pills taken shows instead of a percentage.
    const index = tierAfter(tiers, taken);
    this.img_head.skin = XiakeHelp.getHeadSkin(hero, ROUND);
    this.lb_num.text = index < 0 ? String(taken) : `${tiers[index]?.percent}%`;
    if (index >= 0) this.lb_num.color = colorOf(index);
  }
}

/** How the effect of a pill falls with each one taken, and where the heroes of the formation stand. */
export class LianDanProTip extends UILayer<LianDanProTipUI> {
  override uihideIgnore = true;
  override clickAnyClose = true;

  private constructor(private readonly configId: number) {
    super(LianDanProTipUI);
  }

  static create(pill: number): void {
    new LianDanProTip(pill).open();
  }

  override init(): void {
    super.init();
    const { ui, configId } = this;
    const tiers = tiersOf(configId);
    const limit = TableMng.v_n('drugbranch', configId, 'limit');
    const isDaily = TableMng.v_n('drugbranch', configId, 'dailyLimit') > 0;
    // The pill's own dailyLimit column only tells that the limit is a daily one; the number shown
    // then comes from the constant. Without a daily limit the pill's `limit` counts, and at 0 both
    // captions and the number stay away.
    const most = isDaily ? ConstHelp.getConstNumber(DAILY_LIMIT) : limit;
    ui.box_day.visible = isDaily;
    ui.box_limt.visible = !isDaily && limit > 0;
    ui.lb_limit.text = most > 0 ? `${most}${Lang.v('liandan', 'ke')}` : '';
    ui.box_pro.visible = tiers.length > 0;
    // Both columns are built from the same tiers with the same colours, one line for each tier, so
    // that line n on the left belongs to line n on the right.
    const column = (text: (tier: Tier, index: number) => string) =>
      tiers.map((tier, index) => HtmlText.font(text(tier, index), lineColor(tiers, index))).join('<br />');
    ui.lb_num1.html = column(({ percent }) => `${percent}%`);
    ui.lb_num2.html = column((_, index) => sizeText(tiers, index));
    UIHelp.fillList(
      ui.list_head,
      LianDanHead,
      formation().map((hero) => ({ hero, tiers })),
    );
  }
}

/**
 * `until` counts from the first pill on, so a tier's size is the distance to the tier before it,
 * or to 0 for the first. Ends at 5, 15 and 115 give sizes of 5, 10 and 100, and the last of these
 * already counts as endless.
 */
const sizeOf = (tiers: readonly Tier[], index: number): number =>
  (tiers[index]?.until ?? 0) - (tiers[index - 1]?.until ?? 0);

function sizeText(tiers: readonly Tier[], index: number): string {
  const size = sizeOf(tiers, index);
  return size >= ENDLESS ? Lang.v('liandan', 'wuxian') : String(size);
}

const lineColor = (tiers: readonly Tier[], index: number): string =>
  sizeOf(tiers, index) >= ENDLESS ? GameColor.getColor(GameColor.GREEN) : colorOf(index);

/**
 * Slots are counted from 1, hence the `slot + 1`. Empty slots drop out, so the heroes behind them
 * move up in the list.
 */
const formation = (): XiaKeInfo[] =>
  Array.from({ length: SLOTS }, (_, slot) => PBxiake.allGenDict.get(PBxiake.getZhenGenId(slot + 1))).filter(
    (hero) => hero !== undefined,
  );
