/*
 * Puts two kinds of short-lived words over the battlefield: a streak that pops up and fades, and a
 * leader's line that crosses from right to left. Both functions add a new node to the given
 * parent, size it by its text and hand it to tweens whose last callback destroys it, so the caller
 * has nothing to keep. The only state shared between calls is the row of the last streak.
 */
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Box, escapeHtml, Image, type Node, platform, stage, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { GC_1451, QlfBroadcast } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { BatLightComandDMUI } from './BattleLight.ui';
import { QlfgameClock, QlfgameStatus } from './QlfgameClock';

const COLORS = ['#33ffa1', '#5ebdff', '#ac9cff', '#ff7b74', '#ffe971'];
const SPREAD = 300;
/** They take lines by turns, so that one can read them. */
const LINES = { count: 6, height: 52 };
let lastLine = 0;
/** Keeps a long word on the screen. */
const MARGIN = 20;
const GROWS = 1.2;
const STREAK = { height: 58, beside: 26, above: 6 };

/** A streak is called out somewhere over the field, and fades. */
export function showStreak(parent: Node, { id, name, quality }: QlfBroadcast): void {
  // Streaks that come while the battle isn't running are dropped, not kept for later.
  if (QlfgameClock.gameStatus !== QlfgameStatus.running) return;
  const color = GameUtil.oneOf(COLORS)!;
  const label = UIHelp.createNewHDE({ color, fontSize: 32, bold: true });
  const who = HtmlText.font(escapeHtml(name), GameColor.getColorScene(quality));
  label.html = GameUtil.format(TableMng.v_s('qlf_broadcast', id, 'content'), who);
  label.pos(STREAK.beside, STREAK.above);
  const width = label.contentWidth + 2 * STREAK.beside;
  const ground = new Image('res/common/element/vq_plaque.png');
  ground.sliceGrid = '16,16,16,16';
  ground.size(width, STREAK.height);
  const word = parent.addChild(new Box());
  word.addChild(ground);
  word.addChild(label);
  const half = width / 2;
  // The space a word needs on each side of its pivot at its largest. A width of 400 gives 200 *
  // 1.2 + 20 = 260, so x stays between 260 and the stage width less 260.
  const room = half * GROWS + MARGIN;
  const x = SPREAD + platform.random() * SPREAD;
  lastLine = (lastLine + 1) % LINES.count;
  word.pivot(half, STREAK.height / 2);
  word.pos(Math.min(stage.width - room, Math.max(room, x)), SPREAD + lastLine * LINES.height);
  word.scale(0.6, 0.6);
  tweens.to(word, { scaleX: GROWS, scaleY: GROWS }, 166, null, () =>
    tweens.to(word, { scaleX: 1, scaleY: 1 }, 500, null, () =>
      tweens.to(word, { alpha: 0 }, 416, null, () => word.destroy(), 900),
    ),
  );
}

const CALL = { width: 536, text: 430, head: 78, lower: 160, speed: 0.3 };

/** A leader's words fly over the field with his face. */
export function showCall(parent: Node, { name, content, campId, headId, headBox }: GC_1451): void {
  const isSecond = campId === 2;
  const line = parent.addChild(new BatLightComandDMUI());
  line.img_ground.skin = `res/sgame/battlelight/${isSecond ? 'tm_hong' : 'tm_lan'}.png`;
  line.lb_text.color = isSecond ? '#ffd0c4' : '#cfe8ff';
  line.lb_text.html = escapeHtml(`${name}:${content}`);
  const extra = Math.max(0, line.lb_text.contentWidth - CALL.text);
  // The words may become as wide as their line.
  line.width = line.img_ground.width = CALL.width + extra;
  const head = HeadItemHelp.Create1(line.sp_head, CALL.head);
  head.updateIcon(headId);
  head.updateFrame(headBox);
  line.pos(stage.width, isSecond ? CALL.lower : 0);
  // From the right edge until the line has wholly left on the left. Dividing by the speed lets
  // long and short lines move equally fast: 900 + 536 + 70 = 1506 takes 5020.
  const way = stage.width + CALL.width + extra;
  tweens.to(line, { x: stage.width - way }, way / CALL.speed, null, () => line.destroy());
}
