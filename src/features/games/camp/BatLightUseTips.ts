/*
 * Shows the news of the battle on a banner, one at a time, and plays the arts of the tools.
 * pushNew splits a broadcast in two: its art goes to playArt, which has a queue of its own, and
 * its words go through Banner to show. When the battle is over, neither starts anything more;
 * dispose also drops what still waits.
 */
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { clock, drawLater, type Node, Sprite, tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { Banner } from '../../../kits/games/play/Banner';
import type { QlfBroadcast } from '../../../proto';
import type { HeadItem } from '../../../ui/widgets/HeadItem';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { NumScroll } from '../../../ui/widgets/NumScroll';
import { BatLightUseTipsUI } from './BattleLight.ui';
import { QlfgameHelp } from './QlfgameHelp';

const SHOWN = 2000;
/**
 * Twelve of these make up the 2000 milliseconds that a banner stays, so popping in takes about
 * 167.
 */
const POPS_IN = 2000 / 12;
const HEAD = 110;
const SIZE = { width: 560, height: 150 };
const MIDDLE = 450;
/** Kind 1 stands on the side of its camp. */
const ASIDE = 1;
const SIDE = 150;
/** Whose camp cheers: the number rolls up to the loudest. */
const CHEERED = [2, 4];
const CHEER = { from: 55, to: 99, after: 10 };
/** A leader himself comes to fight: it shows his own face. */
const BOSS_COMES = 5;

/** What comes with a tool; the first camp strikes from the left. */
interface Art {
  readonly skill: number;
  readonly isFirst: boolean;
}

/** Tells who calls for help and what else happens, one after the other, and shows the arts of the tools. */
export class BatLightUseTips {
  private readonly holder: Sprite;
  private readonly banner: Banner;
  private readonly panel: BatLightUseTipsUI;
  private readonly head: HeadItem;
  private readonly arts: Art[] = [];
  private isPlaying = false;
  private isOver = false;

  constructor(parent: Node) {
    this.holder = parent.addChild(new Sprite());
    this.banner = new Banner(this.holder);
    // The pivot lies in the middle, so the panel grows from its centre and pos names that centre
    // and not a corner.
    this.panel = this.holder.addChild(new BatLightUseTipsUI()).pivot(SIZE.width / 2, SIZE.height / 2);
    this.head = HeadItemHelp.Create1(this.panel.sp_head, HEAD);
  }

  pushNew(broadcast: QlfBroadcast): void {
    const { itemId, id } = broadcast;
    // News with an item is described by the tool's row, all other news by the row of its own id.
    const table = itemId > 0 ? 'qlf_prop' : 'qlf_broadcast';
    const kind = TableMng.v_n(table, itemId > 0 ? itemId : id, 'type');
    const skill = itemId > 0 ? TableMng.v_n('qlf_prop', itemId, 'skill') : 0;
    // Comes before the kind is checked, so a tool without a banner still shows its art.
    if (skill > 0) this.playArt({ skill: TableMng.v_n('qlf_skill', skill, 'effect'), isFirst: broadcast.campId === 1 });
    if (kind <= 0) return;
    // A tool with an art gets no further effects on the banner.
    const effects = skill > 0 ? '' : TableMng.v_s(table, itemId > 0 ? itemId : id, 'effect');
    // It comes with other news of the battle.
    clock.afterFrames(1, this, () => this.banner.show(SHOWN, () => this.show(broadcast, kind, effects)));
  }

  dispose(): void {
    // Stops the news that waits for its frame and the art that waits for its three.
    this.isOver = true;
    clock.clearAll(this);
    this.arts.length = 0;
    this.banner.clear();
  }

  private show(broadcast: QlfBroadcast, kind: number, effects: string): void {
    const { panel, head } = this;
    // The battle may have ended while this news stood in line, so it is checked again here and not
    // only when the news came.
    panel.visible = !QlfgameHelp.gameOver;
    if (QlfgameHelp.gameOver) return;
    const { id, itemId, campId, name, quality, headId, headBox } = broadcast;
    const isFirst = campId === 1;
    panel.img_ground.skin = `res/sgame/battlelight/jzqlf${isFirst ? 19 : 20}.png`;
    panel.lb_name.text = name;
    panel.lb_name.color = GameColor.getColorScene(quality);
    // A call for help is put together from the helper's name and the camp; other news has its text
    // in the table, and its placeholder is taken out because the name stands in a label of its
    // own.
    panel.lb_text.html = itemId
      ? GameUtil.format(
          Lang.v('qlfgame', 'zhaohuang'),
          QlfgameHelp.getNameAddCnt(QlfgameHelp.getNpcInfo(itemId, campId), 2),
        )
      : TableMng.v_s('qlf_broadcast', id, 'content').replace('{0}', '');
    // Here the model of the camp's leader replaces the face of a player.
    if (!itemId && id === BOSS_COMES) head.updateIconByToux(TableMng.v_n('qlf_npc', campId, 'model'));
    else head.updateIcon(headId);
    head.updateFrame(headBox);
    // The panel is used again for each piece of news, so the effects of the last one must go
    // first.
    panel.spr_eff0.destroyChildren();
    for (const effect of effects.split('_').filter(Boolean)) EffectMng.addEffect(effect, panel.spr_eff0);
    panel.box_cheer.visible = CHEERED.includes(kind);
    if (panel.box_cheer.visible) this.cheer(panel);
    // Kind 1 of the first camp stands at 450 - 150 = 300 and that of the second at 600; all others
    // stay in the middle.
    const aside = kind === ASIDE ? (isFirst ? -SIDE : SIDE) : 0;
    // Sets the small scale anew each time, as the last banner has left it at 1.
    panel.pos(MIDDLE + aside, 0).scale(0.2, 0.2);
    drawLater(panel);
    tweens.to(panel, { scaleX: 1, scaleY: 1 }, POPS_IN);
  }

  private cheer({ box_cheer, fc_cheer }: BatLightUseTipsUI): void {
    fc_cheer.value = String(CHEER.to);
    // Ten milliseconds later the number rolls from 55 up to the 99 that already stands there. The
    // timer belongs to the box, not to this object.
    clock.once(CHEER.after, box_cheer, () => NumScroll.ShowAnim(fc_cheer, CHEER.from, CHEER.to));
  }

  /** One art at a time; the others wait. */
  private playArt(art: Art): void {
    if (this.isPlaying) {
      this.arts.push(art);
      return;
    }
    // Reached when nothing plays: after the end the art is dropped and not kept for later.
    if (QlfgameHelp.gameOver || this.isOver) return;
    this.isPlaying = true;
    const done = () => {
      // Must be reset before the next art starts, or playArt would only put it back into the
      // queue.
      this.isPlaying = false;
      const next = this.arts.shift();
      if (next) this.playArt(next);
    };
    // The news of it takes these frames.
    clock.afterFrames(3, this, () =>
      use('WuXueYuLanMng')?.gInst().setData(0, 1, art.skill, this, done, 'BattleLight', art.isFirst),
    );
  }
}
