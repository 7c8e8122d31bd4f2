/*
 * Shows a painting cut into tiles that are uncovered as the player gets the pieces, by lighting
 * them with tokens or through draws. createNode() builds one tile per piece and binds whichever of
 * token and draws is there; draw() then compares the tiles with a fresh reading of the pieces.
 * While waits is set, draw() leaves the tiles alone, so a result isn't given away before the
 * rewards are shown. The answer, a login or a refusal moves waits on.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { isRefusal, LOGIN, WORDS } from '../../core/net/commands';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { UIHelp } from '../../framework/UIHelp';
import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../ui/widgets/GoodsItem';
import { LoopLight } from '../../ui/widgets/LoopLight';
import { StepBar } from '../../ui/widgets/StepBar';
import { PageView } from '../events/PageView';
import { DrawBar, sentOnce } from './kit/DrawBar';
import type { DrawCount } from './kit/Draws';
import { PicturePieceUI, PicturesPageUI } from './PicturesPage.ui';
import { heldTokens, type Pictures, type Piece, type Token, tokensNeeded } from './pictures';

const ACROSS = 3;
/**
 * sp_pieces lies 10 inside a mat of 800 by 790, so this size leaves an even border.
 */
const AREA = { width: 780, height: 770 };
const GAP = 4;
/**
 * The scaled body is 810 of 900 wide, so it moves right by 45 to stay centred.
 */
const SMALLER = 0.9;
/** Effects: a piece that was drawn, one that was chosen, and the whole painting. */
const DRAWN = 4_001_003;
const LIT = 4_001_146;
const COMPLETE = 4_001_004;
/** How long a piece burns before the server lights it. */
const KINDLING = 900;
const STEPS = 680;
/**
 * Half the height of the number's label, and also how far from the right edge the dot begins.
 */
const RED_PLACE = 32;

class PieceView extends PicturePieceUI {
  /**
   * Null until the first update, so pieces already held when the page opens don't shine.
   */
  private had: boolean | null = null;
  private glow: LoopLight | null = null;

  constructor(
    readonly id: number,
    index: number,
    count: number,
    painting: string,
    private readonly light: number,
    choose: () => void,
  ) {
    super();
    // With 12 pieces in 4 rows a tile is 780 / 3 - 4 = 256 wide and 770 / 4 - 4 = 188.5 high.
    // Index 5 then stands at x = 2 * 260 = 520 and y = 192.5.
    const { width } = this.size(AREA.width / ACROSS - GAP, AREA.height / Math.ceil(count / ACROSS) - GAP);
    const { height } = this;
    const x = (index % ACROSS) * (width + GAP);
    const y = Math.floor(index / ACROSS) * (height + GAP);
    this.pos(x, y);
    this.pn_cut.size(width, height);
    // Each tile holds the whole painting, shifted back by the tile's own place, so that its panel
    // shows just its part.
    this.img_painting.pos(-x, -y).size(AREA.width, AREA.height);
    this.img_painting.skin = painting;
    this.img_veil.size(width, height);
    this.btn_choose.size(width, height);
    this.lb_no.pos(0, height / 2 - RED_PLACE).size(width, RED_PLACE * 2);
    this.lb_no.text = String(index + 1);
    this.img_red.x = width - RED_PLACE;
    UIHelp.AddClick(this.btn_choose, this, choose);
  }

  private get middle() {
    return { x: this.width / 2, y: this.height / 2 };
  }

  /** Glows as long as it can be lit. */
  waitsWith(effect: number): void {
    this.glow = new LoopLight(effect, this, this.middle);
  }

  /** The glow gives way to the fire. */
  kindle(effect: number): void {
    this.glow?.show(false);
    EffectMng.addEffect(effect, this, { ...this.middle, time: KINDLING });
  }

  /** A piece that has come since the last time shines. */
  update(has: boolean, canLight: boolean, isNext: boolean): void {
    // Strictly false, so the first update, with null, sets off nothing. had is written only
    // afterwards, or the change would be lost.
    if (has && this.had === false) {
      EffectMng.addEffect(this.light, this, this.middle);
    }
    this.had = has;
    this.reveal(has);
    this.img_red.visible = canLight && isNext;
    this.glow?.show(canLight && !has);
  }

  reveal(isSeen: boolean): void {
    this.img_veil.visible = this.lb_no.visible = !isSeen;
  }
}

/** A painting that the player puts together. */
export class PicturesPage extends PageView<PicturesPageUI> {
  private pieces: readonly PieceView[] = [];
  private steps: StepBar | undefined;
  private bar: DrawBar | undefined;
  /** New pieces lie in the bag before the player has seen what he won. */
  private waits: 'answer' | 'rewards' | null = null;

  constructor(private readonly pictures: Pictures) {
    super(PicturesPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, pictures, window } = this;
    const all = pictures.pieces();
    // Tiles are made once and kept in this order; draw() matches them to newer data by id.
    this.pieces = all.map(({ id }, index) => {
      const choose = () => this.choose(id);
      const light = pictures.draws ? DRAWN : LIT;
      const view = new PieceView(id, index, all.length, window.art('painting.jpg'), light, choose);
      return ui.sp_pieces.addChild(view);
    });
    if (pictures.chests) this.steps = ui.sp_steps.addChild(new StepBar(STEPS, pictures.chests));
    // Needs the tiles to be there, because it gives them their glow.
    this.bindToken();
    this.bindDraws();
  }

  private bindToken(): void {
    const { ui } = this;
    const { token } = this.pictures;
    ui.sp_token.visible = token !== undefined;
    if (!token) return;
    const { id, type } = ItemCreateHelp.createItemByString(token.item());
    ui.img_token.skin = GoodsInfoHelp.getNIQInfo(id, type).iconskin;
    ui.btn_tasks.label = Lang.v('act2307', 'earn');
    if (token.effects) for (const piece of this.pieces) piece.waitsWith(token.effects.waits);
    UIHelp.AddClick(ui.btn_tasks, this, token.earn.open, [], true);
  }

  private bindDraws(): void {
    const { ui } = this;
    const { draws } = this.pictures;
    if (!draws) return;
    // The button that changes the count stands between painting and draws.
    if (draws.many?.length !== 1) ui.sp_body.scale(SMALLER, SMALLER).x = (ui.sp_body.width * (1 - SMALLER)) / 2;
    const draw = (count: DrawCount) => {
      // Set before the request goes out, so a draw() in between leaves the tiles as they are.
      this.waits = 'answer';
      draws.draw(count);
    };
    // This draw comes after the spread and so replaces the one in draws.
    this.bar = ui.sp_draws.addChild(
      new DrawBar({ ...sentOnce({ ...draws, draw }, this.window), hasNoShow: true }, () => false),
    );
    ui.sp_prize.visible = true;
    GoodsItem.of(ui.box_cell).UpdateByStr(draws.best());
    const { id, type } = ItemCreateHelp.createItemByString(draws.best());
    const best = GoodsInfoHelp.getNIQInfo(id, type).name;
    ui.lb_prize.html = GameUtil.format(Lang.v('act2307', 'complete'), best);
    UIHelp.AddClick(ui.btn_preview, this, draws.preview, [], true);
    this.hear(draws.answer, () => this.showWon());
    this.hear(LOGIN, () => this.giveUp());
    this.hear(WORDS, (words) => isRefusal(words) && this.giveUp());
  }

  private giveUp(): void {
    // Only an unanswered request is dropped; once the rewards are up, the callback in showWon()
    // ends the wait.
    if (this.waits !== 'answer') return;
    this.waits = null;
    this.draw();
  }

  override order(): void {
    this.waits = null;
  }

  draw(): void {
    const { ui, pictures, pieces } = this;
    const { token } = pictures;
    const known = new Map(pictures.pieces().map((piece) => [piece.id, piece]));
    // Without a token this is false, so no tile glows or has a dot.
    const canLight = token !== undefined && heldTokens(token) >= tokensNeeded(token);
    const has = (piece: PieceView) => known.get(piece.id)?.has ?? false;
    // One dot calls for all that could be lit.
    const next = pieces.find((piece) => !has(piece));
    // Skipped tiles keep their old had, so a piece that came during the wait still shines at the
    // next update.
    if (!this.waits) for (const piece of pieces) piece.update(has(piece), canLight, piece === next);
    this.steps?.update();
    this.bar?.update();
    if (!token) return;
    ui.lb_token.text = next
      ? GameUtil.format(Lang.v('act2307', 'tokens'), heldTokens(token), tokensNeeded(token))
      : '整幅都点亮了';
    ui.img_red.visible = token.earn.red();
  }

  private choose(id: number): void {
    const { token, draws } = this.pictures;
    if (!token) {
      // Pieces that are drawn tell where they come from.
      draws?.preview();
      return;
    }
    // Looked up anew, as the piece may have been lit since the tiles were built.
    const piece: Piece | undefined = this.pictures.pieces().find((other) => other.id === id);
    if (piece?.has) say(Lang.v('act2307', 'lit'));
    else if (heldTokens(token) >= tokensNeeded(token)) this.light(id, token);
    else token.earn.open();
  }

  /**
   * With effects the tile burns for KINDLING first and the request follows, with the window held
   * in between. Without effects or without a matching tile the request goes at once.
   */
  private light(id: number, { effects, light }: Token): void {
    const piece = this.pieces.find((other) => other.id === id);
    if (!effects || !piece) {
      light(id);
      return;
    }
    const release = this.window.hold();
    piece.kindle(effects.lights);
    this.after(KINDLING, () => {
      release();
      light(id);
    });
  }

  /** A complete painting is seen as a whole until the rewards are put away; then the bag tells what is left of it. */
  private showWon(): void {
    const { draws } = this.pictures;
    if (!draws) return;
    const { items, isComplete } = draws.won();
    const release = this.window.hold();
    // From here on giveUp() does nothing, so a login or a refusal doesn't cover the painting again
    // early.
    this.waits = 'rewards';
    let shine: EffectSprite | null = null;
    if (isComplete) {
      // Uncovers the tiles without touching had, so the next update covers again what is not held.
      for (const piece of this.pieces) piece.reveal(true);
      const { width, height } = AREA;
      // Loops, so the callback below has to remove it.
      shine = EffectMng.addEffect(COMPLETE, this.ui.sp_pieces, { x: width / 2, y: height / 2, loop: true });
    }
    const rewards = ItemCreateHelp.itemsIn(items);
    UIOpen.GoodsFlyMoreShow?.(rewards, () => {
      this.waits = null;
      EffectMng.removeEffect(shine);
      release();
    });
  }
}
