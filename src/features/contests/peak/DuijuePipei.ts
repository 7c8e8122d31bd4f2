/*
 * Plays the splash between two matched players and then starts their fight. Both cards and the
 * battle record come from `PBduijue.msg_4557`. The steps are timers that all count from `init`,
 * not from the end of the step before, so their constants have to fit together.
 */
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { tweens } from '../../../engine';
import { view } from '../../../framework/view';
import type { PeakPk } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { text } from './DuijueHelp';
import { DuijuePipeiUI, DuijuePlayerUI } from './enter.ui';
import { PBduijue } from './PBduijue';

const HEAD = 150;
/** The two bands come in from the sides, two swords cross, then the word falls between them. */
const BANDS_COME = 200;
const SWORDS_CROSS = 100;
/**
 * The sum of `BANDS_COME` and `SWORDS_CROSS`: 200 + 100. If one of those grows alone, the word
 * appears before the swords have met.
 */
const WORD_COMES = 300;
const WORD_FALLS = 80;
/**
 * The word has settled at 300 + 80 = 380, which leaves 920 to read the cards.
 */
const FIGHT_BEGINS = 1300;
const PLACES = [20, 320] as const;
const CROSSED = { x: 450, y: 800 } as const;

/** Shows who has met, then lets them fight. */
export class DuijuePipei extends view(DuijuePipeiUI) {
  override get holdsNews(): boolean {
    return true;
  }

  override init(): void {
    super.init();
    const { img_player0, img_player1, img_line, img_jian0, img_jian1, img_wenzi } = this.ui;
    // Without a message there are no cards, but the timers still run, so the splash closes by
    // itself.
    const { my, enemy } = PBduijue.msg_4557 ?? {};
    if (my) img_player0.addChild(playerCard(my));
    if (enemy) img_player1.addChild(playerCard(enemy));
    tweens.to(img_player0, { x: PLACES[0] }, BANDS_COME);
    tweens.to(img_player1, { x: PLACES[1] }, BANDS_COME);
    this.after(BANDS_COME, () => {
      img_line.visible = img_jian0.visible = img_jian1.visible = true;
      for (const sword of [img_jian0, img_jian1]) tweens.to(sword, CROSSED, SWORDS_CROSS);
    });
    this.after(WORD_COMES, () => {
      img_wenzi.visible = true;
      // Starts at double size and shrinks to its own, which looks like a fall onto the screen.
      img_wenzi.scale(2, 2);
      tweens.to(img_wenzi, { scaleX: 1, scaleY: 1 }, WORD_FALLS);
    });
    this.after(FIGHT_BEGINS, () => this.fight());
  }

  private fight(): void {
    const record = PBduijue.msg_4557?.battleMsg;
    this.close();
    // Without a record there is nothing to play, and the splash just closes. `DuijueEnter` has
    // marked such a match as fought when it was found, so the result can follow there.
    if (record) use('PBbattle')?.NDGC_1801(record);
  }
}

/**
 * `partId` has to be a row of `peak_sjreward`, as both the picture and the name of the tier are
 * read from it.
 */
function playerCard({ name, quality, head, headBox, lv, partId, star, first }: PeakPk): DuijuePlayerUI {
  const card = new DuijuePlayerUI();
  const face = HeadItemHelp.Create1(card.spr_head, HEAD);
  face.updateIcon(head);
  face.updateFrame(headBox);
  face.updateLv(lv);
  card.lb_name.text = name;
  card.lb_name.color = GameColor.getColorScene(quality);
  card.img_dw.skin = `res/duijue/${TableMng.v_s('peak_sjreward', partId, 'smallpic')}.png`;
  card.lb_tier.text = TableMng.v_s('peak_sjreward', partId, 'name');
  card.lb_star.text = text('xingshu', star);
  card.lb_order.text = first === 1 ? '后手' : '先手';
  return card;
}
