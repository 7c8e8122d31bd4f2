import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { StageLayers } from '../../../core/host/StageLayers';
import type { Node } from '../../../engine';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create } from '../../../proto';
import { SideType, UnitType } from '../../../state/battle/battleTypes';
import { BattleSceneUI } from '../BattleScene.ui';
import { BattlePos } from '../fight/BattlePos';
import { Fight } from '../fight/Fight';
import { BattleUnit } from '../unit/BattleUnit';
import { FightObjVo } from '../unit/FightObjVo';

/** Slots of up to three attackers. */
const ATTACKERS = [2, 1, 3];
const TARGETS = [1, 2, 3, 4, 5, 6];
/** Who stands there when nobody was chosen. */
const ANYBODY = 1000001;
const WIDEST = 1.2;

/** The small battlefield of the preview. It ends the preview when the view that holds it closes. */
class WuXueYuLanScene extends BattleSceneUI {
  constructor(private readonly closed: () => void) {
    super();
    this.resize();
  }

  resize(): void {
    const scale = Math.min(WIDEST, ScreenInfo.width / BattlePos.WID);
    BattlePos.scaleRate = scale;
    this.sprLayers.scale(scale, scale);
    this.sprLayers.pos((ScreenInfo.width - BattlePos.WID * scale) / 2, ScreenInfo.height - BattlePos.HEI * scale);
  }

  override destroy(): void {
    if (this.destroyed) return;
    super.destroy();
    this.closed();
  }
}

/** Attackers and targets of a preview: a fight without a record. */
export class WuXueYuLanStage {
  readonly fight = new Fight();
  readonly scene: WuXueYuLanScene;
  readonly attackers: BattleUnit[];
  private readonly targets = new Map<number, BattleUnit>();
  private readonly other: SideType;

  /** Without a view the scene lies over everything; one that isn't open shows nothing. */
  constructor(
    private readonly viewName: string,
    body: number,
    count: number,
    isAtkLeft: boolean,
    closed: () => void,
  ) {
    this.scene = new WuXueYuLanScene(closed);
    holderOf(viewName)?.addChild(this.scene);
    this.fight.enter(this.scene, null);
    const [own, other] = isAtkLeft ? [SideType.ATK, SideType.DEF] : [SideType.DEF, SideType.ATK];
    this.attackers = ATTACKERS.slice(0, count).map((pos, index) =>
      addUnit(this.fight, `att${index + 1}`, body, pos, own),
    );
    this.other = other;
    if (!viewName) for (const pos of TARGETS) this.target(pos);
  }

  /** Over a view it is the people there who are hit: only who is needed comes, and nobody sees him. */
  target(pos: number): BattleUnit {
    const known = this.targets.get(pos);
    if (known) return known;
    const target = addUnit(this.fight, `tar${pos}`, 0, pos, this.other);
    if (this.viewName) hide(target);
    this.targets.set(pos, target);
    return target;
  }
}

function holderOf(viewName: string): Node | null {
  if (!viewName) return StageLayers.unClickLayer;
  return UILayerMng.gInst().getLayerByName(viewName)?.scene?.named('spr_handleskill') ?? null;
}

function hide(unit: BattleUnit): void {
  unit.parts.visible = false;
  unit.setBottomEffVis(false);
}

function addUnit(fight: Fight, unitid: string, body: number, pos: number, side: SideType): BattleUnit {
  // Pets have no health bar, and nobody needs one here.
  const record = create('WAR_UNIT', { unitid, pos, model: body || ANYBODY, name: ' ', type: UnitType.shensou });
  const unit = new BattleUnit(fight, new FightObjVo(record, side));
  fight.units.addUnit(unit);
  return unit;
}
