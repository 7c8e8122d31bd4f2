/*
 * Lists the enemies by distance and passes the chosen one to the field, which throws the chosen
 * thing or starts a fight. Messages 5051 and 5052 rebuild the rows while the window is open, so
 * the order follows people as they walk. Each row holds a closure that leads back to meet.
 */
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { WenDingJhPlayer } from '../../../proto';
import { PBwendingjh } from './PBwendingjh';
import { WenDingPlayerListUI, WenDingPlayerListUnitUI } from './WenDingJH.ui';
import { WenDingJHHelp } from './WenDingJHHelp';
import type { WenDingJHScene } from './WenDingJHScene';

const EFFECT = { size: 36, gap: 8 } as const;

interface Enemy {
  readonly player: WenDingJhPlayer;
  press(): void;
}

class EnemyRow extends WenDingPlayerListUnitUI {
  private enemy: Enemy | null = null;

  constructor() {
    super();
    // Attached once and reading enemy only when pressed, so a row filled again with somebody else
    // acts on him and not on the one before.
    UIHelp.AddClick(this.btn_op, this, () => this.enemy?.press());
  }

  refreshData(enemy: Enemy): void {
    this.enemy = enemy;
    const { name, armyId, resourceId } = enemy.player;
    this.lb_name.text = name;
    this.lb_name.color = WenDingJHHelp.colourOf(armyId, true);
    this.img_res.visible = resourceId > 0;
    if (resourceId > 0) this.img_res.skin = WenDingJHHelp.picture(resourceId, 'effect');
    this.btn_op.label = Lang.v('wendingjh', PBwendingjh.selbuffId > 0 ? 'shiyong' : 'gongji');
    // refreshData can run many times on one row; without this the icons of earlier fillings would
    // pile up.
    this.spr_bebuff.destroyChildren();
    const effects = WenDingJHHelp.getDeBuffList(enemy.player);
    const step = EFFECT.size + EFFECT.gap;
    effects.forEach(({ id }, index) => {
      const icon = this.spr_bebuff.addChild(new Image(WenDingJHHelp.picture(id, 'iconL')));
      // Centres the icons on spr_bebuff: three of them with a step of 44 start at -66, -22 and 22.
      icon.size(EFFECT.size, EFFECT.size).pos((index - effects.length / 2) * step, -EFFECT.size / 2);
    });
  }
}

/** Whom one could fight or throw something at, the nearest first. */
export class WenDingPlayerList extends UILayer<WenDingPlayerListUI> {
  constructor(private readonly field: WenDingJHScene) {
    super(WenDingPlayerListUI);
  }

  static create(field: WenDingJHScene): void {
    new WenDingPlayerList(field).open();
  }

  override init(): void {
    super.init();
    this.hear([5051, 5052], () => this.showPeople());
    this.showPeople();
  }

  private showPeople(): void {
    const own = PBwendingjh.getMyPlayerInfo();
    // While the player's own record is absent everybody counts as 0 away, and the stable sort
    // keeps the order as it came.
    const far = ({ posX, posY }: WenDingJhPlayer) => (own ? Math.hypot(posX - own.posX, posY - own.posY) : 0);
    const enemies = PBwendingjh.getEnemy().sort((a, b) => far(a) - far(b));
    const rows = enemies.map((player) => ({ player, press: () => this.meet(player) }));
    UIHelp.fillList(this.ui.lst_cnt, EnemyRow, rows);
    this.ui.lb_none.text = enemies.length > 0 ? '' : Lang.v('wendingjh', 'nobody');
  }

  private meet({ rid }: WenDingJhPlayer): void {
    this.close();
    // Looked up again because the row may hold an older record. Somebody who is gone by now still
    // goes to opPlayer, which decides by the rid.
    const player = PBwendingjh.getPlayerInfo(rid);
    if (player && WenDingJHHelp.isDown(player)) say(Lang.v('wendingjh', 'fuhuozhong'));
    else this.field.opPlayer(rid);
  }
}
