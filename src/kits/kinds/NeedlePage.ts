/*
 * Spins a needle over a ring of prizes and shows the rewards once it rests. A touch goes through
 * turn() to needle.turn, whose answer starts play(); that finds the sector of the first prize won,
 * and run() turns the needle there round by round. While isTurning is set no new turn can be asked
 * for. With the show skipped, the needle jumps to its place and the rewards come at once.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { UISound } from '../../core/host/UISound';
import { Lang } from '../../core/text/Lang';
import { Sprite, tweens } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { heldText, lackText } from '../../ui/widgets/goodsTexts';
import { idsOf, textOf } from '../../ui/widgets/rows';
import { PageView } from '../events/PageView';
import { NeedlePageUI } from './NeedlePage.ui';
import { canTurn, type Needle } from './needle';
import { WheelSector } from './WheelSector';

const ROUND = 360;
const RADIUS = 313;
const SECTOR = { x: 105, y: 100 };
/** Milliseconds of each round; with the last one the needle reaches its place. */
const ROUNDS = [800, 600, 400, 200, 200, 200];
const REST = 300;
const GREY = 0.45;
const LACK = '#c03a2c';
/** From its middle: the tip points up. */
const NEEDLE = { left: [0, -226, 0, 34, -26, -26], right: [0, -226, 26, -26, 0, 34] };

/** A needle over a ring of prizes. */
export class NeedlePage extends PageView<NeedlePageUI> {
  private sectors: readonly WheelSector[] = [];
  private isTurning = false;

  constructor(private readonly needle: Needle) {
    super(NeedlePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, needle, window } = this;
    this.setStage(ui.img_stage);
    ui.img_wheel.skin = window.art('wheel.png');
    ui.img_hub.skin = window.art('gauge.png');
    const hand = ui.sp_needle.addChild(new Sprite());
    // A light and a dark half share the edge from tip to tail, which makes the needle look raised.
    // Both are drawn around 0, 0, the point about which sp_needle turns.
    hand.graphics.drawPoly(NEEDLE.left, '#f6d98a', '#5a3a12', 2).drawPoly(NEEDLE.right, '#b9832f', '#5a3a12', 2);
    this.buildRing();
    ui.btn_turn.label = Lang.v('act2307', 'turn');
    ui.lb_skip.text = Lang.v('act2309', 'skip');
    ui.ck_skip.selected = needle.store.skipsShow;
    ui.ck_skip.on('change', this, () => {
      needle.store.skipsShow = ui.ck_skip.selected;
    });
    UIHelp.AddClick(ui.btn_turn, this, this.turn, [], true);
    this.hear(needle.answer, () => this.play());
  }

  draw(): void {
    const { ui, needle } = this;
    for (const sector of this.sectors) sector.alpha = needle.isGone(sector.prize) ? GREY : 1;
    ui.lb_cost.html = heldText(ItemCreateHelp.createItemByString(needle.ticket()), LACK);
    ui.img_red.visible = canTurn(needle);
  }

  private buildRing(): void {
    const ids = idsOf(this.needle);
    const step = ROUND / ids.length;
    this.sectors = ids.map((id, index) => {
      const turn = (index * step * Math.PI) / 180;
      const cell = { id, reward: textOf(this.needle, id, 'reward'), isRare: false };
      const sector = new WheelSector(cell, index * step, (name) => this.window.art(name));
      // Angles run clockwise from the top, as the needle's do. With eight prizes the third stands
      // at 90 degrees, so at 313 - 105 = 208 and 0 - 100 = -100.
      sector.pos(Math.sin(turn) * RADIUS - SECTOR.x, -Math.cos(turn) * RADIUS - SECTOR.y);
      return this.ui.sp_ring.addChild(sector);
    });
  }

  private turn(): void {
    const { needle } = this;
    if (this.isTurning) return;
    if (canTurn(needle)) {
      this.window.once(needle.turn);
      return;
    }
    say(lackText(ItemCreateHelp.createItemByString(needle.ticket())));
  }

  private play(): void {
    const won = this.needle.won();
    const items = won.map((id) => ItemCreateHelp.createItemByString(textOf(this.needle, id, 'reward')));
    // Joins equal items, so that several prizes of one kind show as one with their sum.
    const rewards = ItemCreateHelp.overlayItemNums([], items);
    // Several prizes may come at once, but the needle can point to one only: the first. It is -1
    // when the ring doesn't have it.
    const place = this.sectors.findIndex(({ prize }) => prize === won[0]);
    if (rewards.length === 0) return;
    const showRewards = this.atEnd(() => UIOpen.GoodsFlyMoreShow?.(rewards));
    // Rewards are shown even when the needle can't run; a run under way keeps its own course.
    if (this.needle.store.skipsShow || place < 0 || this.isTurning) {
      if (place >= 0 && !this.isTurning) this.ui.sp_needle.rotation = place * (ROUND / this.sectors.length);
      showRewards();
      return;
    }
    this.isTurning = true;
    const release = this.window.hold(true, Lang.v('act2309', 'running'));
    this.run(place * (ROUND / this.sectors.length), () => {
      this.isTurning = false;
      release();
      showRewards();
    });
  }

  /** Round after round faster, then on to its place. */
  private run(target: number, done: () => void, round = 0): void {
    const { sp_needle } = this.ui;
    // Each round is started by the end of the one before, so returning here breaks the chain when
    // the needle is gone.
    if (sp_needle.destroyed) return;
    const takes = ROUNDS[round];
    if (takes === undefined) {
      UISound.playUISound(UISound.wheelStops_48);
      this.after(REST, done);
      return;
    }
    // The needle rests at a sum of whole rounds and its place. Taking off the whole rounds at the
    // start looks the same and keeps the angle from growing with each turn.
    const from = round === 0 ? sp_needle.rotation % ROUND : sp_needle.rotation;
    sp_needle.rotation = from;
    const isLast = round === ROUNDS.length - 1;
    // From 30 to a target of 90 the last way is (90 - 30 + 360) % 360 = 60. If the needle is
    // already there the result is 0, and a full round takes its place so that it still moves.
    const way = isLast ? (target - (from % ROUND) + ROUND) % ROUND || ROUND : ROUND;
    tweens.to(sp_needle, { rotation: from + way }, takes, null, () => this.run(target, done, round + 1));
  }
}
