/*
 * Tells the player that his stay in a master's room is over, shows his reward and counts down to
 * closing. Two kinds of server message lead here, and each has its own static method that turns it
 * into the same End record. After that init needs no knowledge of which message it was. The reward
 * cells are kept until dispose, which hands them on to fly to the bag.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { HtmlText } from '../../../core/text/HtmlText';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { GC_5610, GC_5616 } from '../../../proto';
import { GoodsFlyBag } from '../../../ui/prompts/GoodsFlyBag';
import type { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { text } from './DaoJianWarHelp';
import { SwordEndUI } from './sword.ui';

const CLOSES_IN = 10_000;
const HEAD = 120;
const CELL = { w: 100, h: 100, spaceX: 28, center: true };
const MASTER_COLOR = '#a05a32';
const BY_MASTER = 1;

interface End {
  readonly head: number;
  /** The picture of a master and not of a player. */
  readonly isMaster: boolean;
  readonly message: string;
  readonly reward: string;
}

const person = (name: string, quality: number) => HtmlText.font(nameHtml(name), GameColor.getColor(quality));
const master = (id: number) => HtmlText.font(text('boss_lv', id), MASTER_COLOR);
/**
 * Two steps through the tables: the master's row gives his npc, and that npc's row in battleout
 * gives the picture.
 */
const headOf = (id: number) => TableMng.v_n('battleout', TableMng.v_n('sword_master', id, 'npc'), 'tx');

/** Why the player leaves a master's room, and what he takes along. It closes by itself. */
export class SwordEnd extends UILayer<SwordEndUI> {
  private cells: readonly GoodsItem[] = [];

  constructor(private readonly end: End) {
    super(SwordEndUI);
  }

  static ofPlayer({ type, masterId, name, quality, headId, reward }: GC_5616): void {
    const isMaster = type === BY_MASTER;
    const message = isMaster ? text('msg_5', master(masterId)) : text('msg_2', person(name, quality));
    new SwordEnd({ head: isMaster ? headOf(masterId) : headId, isMaster, message, reward }).open();
  }

  static ofRoom({ type, masterId, name, quality, headId, reward }: GC_5610): void {
    // Any type but 0 counts as a reset: the master's head is shown in place of a player's, and the
    // message names nobody.
    const isReset = type !== 0;
    const message = isReset ? text('msg_3') : text('msg_1', person(name, quality), master(masterId));
    new SwordEnd({ head: isReset ? headOf(masterId) : headId, isMaster: isReset, message, reward }).open();
  }

  override init(): void {
    super.init();
    const { ui, end } = this;
    HeadItemHelp.Create1(ui.sp_head, HEAD).updateIcon(end.head, end.isMaster);
    ui.lb_msg.html = end.message;
    // Without a reward the list stays empty, and dispose then hands on an empty list.
    if (end.reward) this.cells = GoodsItemMng.CreateAndUpdate(ui.sp_goods, end.reward, CELL);
    UIHelp.AddClick(ui.btn_ok, this, this.close, [], true);
    const words = (seconds: number) => text('msg_0', seconds);
    // The countdown takes a moment on the server's clock, not a duration, hence the sum.
    this.countDown(ui.lb_close, ServerTime.GetServerTime() + CLOSES_IN, words, () => this.close());
  }

  override dispose(): void {
    // The cells are handed over before the base class takes the layer down.
    GoodsFlyBag.addFly(this.cells);
    super.dispose();
  }
}
