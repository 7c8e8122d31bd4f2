/*
 * Draws the chapters as stations on a scrolling mountain path and leads from a station into the
 * team room. Entering the view asks the store for the chapter list, and the path is built when
 * 5421 is heard, anew each time. A tap on a station either tells why it is closed or stores the
 * chosen chapter and opens the room, which reads that choice from the store.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { tellRules } from '../../../ui/widgets/tellRules';
import { TeamView } from '../room/TeamView';
import { PATH, QunxiaPassItemUI, QunxiaPassViewUI } from './dungeon.ui';
import { dungeonRoom } from './dungeonRoom';
import { PBqunxiahuicui } from './PBqunxiahuicui';
import { showRewards } from './QunxiaAbout';
import { buyTry, chapters, currentChapter, dungeonTries, isOpen, lockText, RULES, text } from './QunxiaHelp';

const MOUNTAIN = 'res/qunxiahuicui/qxzl_bg03.jpg';
const FIGURE = 0.38;
const HERE = 30168;
const CELL = { w: 68, h: 68, spaceX: 5 } as const;
const WORDS_LEFT = 40;
const WORDS_RIGHT = 460;

/** A chapter on the path. */
class Station extends QunxiaPassItemUI {
  constructor(
    private readonly chapter: number,
    index: number,
  ) {
    super();
    // The first station, index 0, stands on the left with its words on the right; the next is the
    // other way round.
    const isRight = index % 2 === 1;
    this.sp_model.x = this.sp_effect.x = isRight ? PATH.right : PATH.left;
    this.box_words.x = isRight ? WORDS_LEFT : WORDS_RIGHT;
    const isCleared = PBqunxiahuicui.passIds.includes(chapter);
    // The current chapter may still be locked, and then it gets no effect.
    const isNext = chapter === currentChapter() && isOpen(chapter);
    this.lb_title.text = `${text('pass', chapter)} ${TableMng.v_s('fubengk', chapter, 'mingc')}`;
    const power = GameUtil.numberShowM(TableMng.v_n('fubengk', chapter, 'guankaz'), true);
    this.lb_power.text = isOpen(chapter) ? text('advised', power) : lockText(chapter);
    this.lb_state.text = isCleared ? '已走通' : '';
    showRewards(this.sp_rewards, chapter, !isCleared, CELL);
    const figure = SkeletonMng.addXiaKeZS(TableMng.v_n('fubengk', chapter, 'moxzs'), this.sp_model, 0, 0, FIGURE);
    figure.gray = !isOpen(chapter);
    if (isNext) EffectMng.addEffect(HERE, this.sp_effect, { loop: true });
    UIHelp.AddClick(this.btn_go, this, this.enter);
  }

  /**
   * The chapter's own lock is told before the missing predecessor. Chapters before the current one
   * pass both tests, so a cleared chapter can be ridden again.
   */
  private enter(): void {
    const { chapter } = this;
    if (!isOpen(chapter)) say(lockText(chapter));
    else if (chapter > currentChapter()) say(text('qianzhiPass'));
    else {
      // The choice must be stored first, because the room takes its figure and limits from the
      // chosen chapter.
      PBqunxiahuicui.choose(chapter);
      TeamView.create(dungeonRoom);
    }
  }
}

/** The chapters along a path up a mountain, the first at its foot. */
export class QunxiaPassView extends view(QunxiaPassViewUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_res, this, buyTry, [], true);
    // Renewals ask for the list again, so a view left open does not keep old chapters.
    this.hear(RENEWALS, () => PBqunxiahuicui.askFubenList());
    this.hear(5421, () => this.draw());
    this.shows(() => {
      ui.lb_res.text = dungeonTries.isKnown?.() ? String(PBqunxiahuicui.cnt) : '';
    });
  }

  override onEnter(): void {
    super.onEnter();
    PBqunxiahuicui.askFubenList();
  }

  private draw(): void {
    const { sp_path, pn_path } = this.ui;
    const all = chapters();
    // Without this, a second 5421 would lay new stations over the old ones.
    sp_path.destroyChildren();
    // Three chapters need 184 + 3 * 512 + 420 = 2140; a taller panel stretches the path to its own
    // height.
    const height = Math.max(pn_path.height, PATH.first + PATH.step * all.length + PATH.top);
    // Tiles are laid from the foot upwards, so the picture is cut off at the top: at height 2140
    // the second tile starts at 92 - 2048 = -1956.
    for (let bottom = height; bottom > 0; bottom -= PATH.tile) {
      sp_path.addChild(new Image(MOUNTAIN)).pos(0, bottom - PATH.tile);
    }
    for (const [index, chapter] of all.entries()) {
      const station = sp_path.addChild(new Station(chapter, index));
      // At height 2140 the first station starts at 1444 and its feet stand at 1956; the second
      // starts 512 higher.
      station.y = height - PATH.first - PATH.step * (index + 1);
    }
    sp_path.size(pn_path.width, height);
    pn_path.refresh();
    // A current chapter that is not in the list counts as the first.
    const next = Math.max(0, all.indexOf(currentChapter()));
    const feet = height - PATH.first - PATH.step * next;
    // The current station's feet come to 70 percent of the panel's height, within the ends of the
    // path. With height 2140 and a panel of 1600, the second chapter has feet at 1444 and scrolls
    // to 324; the first would need 836 and stops at 540.
    pn_path.scrollTo(0, Math.min(height - pn_path.height, Math.max(0, feet - pn_path.height * 0.7)));
  }
}
