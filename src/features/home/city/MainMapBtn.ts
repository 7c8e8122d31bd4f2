import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { SysId } from '../../../defs/SysId';
import { Image, type Node, type Rect, Sprite } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GuideArrow } from '../../../gfx/tween/GuideArrow';
import { nameBoard } from '../../../ui/widgets/nameBoard';
import { MainMapBtn0UI, MainMapBtn3UI } from './MainMapBtn.ui';

const GUIDE_EFFECT = 4000090;

/** A row of table `main_entrance`. */
export interface MainEntranceVo {
  readonly funcId: number;
  /** The building is a wide one. */
  readonly isLarge: boolean;
  readonly x: number;
  readonly y: number;
  readonly name: string;
  readonly icon: string;
  readonly childIds: readonly number[];
}

/** Systems that an entrance answers for besides its own and those of its row. */
const RELATED: Readonly<Record<number, readonly number[]>> = {
  [SysId.KEZHAN]: [SysId.KEZHAN_ZHAO, SysId.KEZHAN_DUI, SysId.TUJIAN, SysId.JIANGHU_GUANXI],
  [SysId.XIULIAN_SYS]: [SysId.XIULIAN_DANYAO, SysId.XIULIAN_LIANGONG],
};

function systemsOf(table: 'arena' | 'challenge'): number[] {
  return TableMng.getTB(table)
    .aIds.map((id) => TableMng.v_n(table, id, 'jumpSys'))
    .filter((id) => id > 0);
}

/** The way from the city into one system: a name on its building, a red dot, a bubble. */
export class MainMapBtn {
  private readonly ui: MainMapBtn0UI;
  private readonly guideHolder = new Sprite();

  constructor(
    parent: Node,
    readonly row: MainEntranceVo,
  ) {
    const ui = row.isLarge ? new MainMapBtn3UI() : new MainMapBtn0UI();
    this.ui = ui;
    parent.addChild(ui).pos(row.x, row.y);
    ui.addChild(this.guideHolder);
    ui.btn_bg.skin = nameBoard(row.name);
    // The Vietnamese build may have its names as pictures.
    if (VexGlobal.PLAT_YUENAN && row.icon) ui.btn_bg.addChild(new Image(`res/speres/main/${row.icon}.png`)).x = 5;
    else ui.lb_name.text = row.name;
  }

  get visible(): boolean {
    return this.ui.visible;
  }
  set visible(shown: boolean) {
    this.ui.visible = shown;
  }

  /** The node that stands for the entrance. */
  get button(): Node {
    return this.ui.btn_bg;
  }

  /** Where a touch opens it, in the city's points. */
  get clickArea(): Rect {
    const { x, y, width, height } = this.ui.btn_click;
    return { x: this.row.x + x, y: this.row.y + y, width, height };
  }

  /** The board with its name, in the city's points. */
  get boardArea(): Rect {
    const { x, y, width, height } = this.ui.btn_bg;
    return { x: this.row.x + x, y: this.row.y + y, width, height };
  }

  setMaoPaoText(text: string): void {
    this.ui.spr_mp.visible = text !== '';
    this.ui.lb_mp.text = text;
  }

  /** A closed door has no dot, whatever waits behind it. */
  refreshRedTip(): void {
    this.ui.img_red.visible = SysOpenMng.gInst().checkOpenSys(this.row.funcId, false) && this.hasRedDot();
  }

  /** A finger that points at the entrance. */
  guideVisible(shown: boolean): void {
    if (!shown) {
      this.guideHolder.destroyChildren();
      return;
    }
    if (this.guideHolder.numChildren > 0) return;
    const arrow = this.guideHolder.addChild(new Sprite());
    arrow.pos(this.ui.width / 2, this.ui.height / 2).skewY = 180;
    EffectMng.addEffect(GUIDE_EFFECT, arrow, { loop: true });
    GuideArrow.NewGuideArrow1(this, arrow.addChild(new Image('res/newbie/xszy_finger.png')));
  }

  private hasRedDot(): boolean {
    const { funcId, childIds } = this.row;
    if (funcId === SysId.FUBEN) {
      const campaign = use('FuBenHelp');
      return RedTipMng.getRedStatus(funcId) || Boolean(campaign?.canSdRed || campaign?.preview_red);
    }
    return RedTipMng.getRedStatus1([...this.relatedSystems(), funcId, ...childIds]);
  }

  private relatedSystems(): readonly number[] {
    const { funcId } = this.row;
    if (funcId === SysId.ARENA) return systemsOf('arena');
    if (funcId === SysId.TIAOZHAN) return systemsOf('challenge');
    return RELATED[funcId] ?? [];
  }
}
