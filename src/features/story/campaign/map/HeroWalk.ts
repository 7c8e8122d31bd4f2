import { VexGlobal } from '../../../../core/host/VexGlobal';
import { clock, type Node } from '../../../../engine';
import { ActionName } from '../../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../../../gfx/model/actionUnits';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { FuBenWalkConst } from './FuBenWalkConst';

const WAY_WIDTH = 1800;
/** The way swings up and down by this height, and turns through so many degrees a second. */
const maxbgY = 40;
const SWING = 10;
/** After a longer pause the way stays where it was. */
const LONGEST_STEP = 300;
const SLOTS = [6, 5, 4, 3, 2, 1];
const RIGHT = 2;

/** A hero of the formation who walks along. */
interface FuBenWalkHero {
  readonly uniId: string;
  readonly pos: number;
  readonly isrole: boolean;
  readonly zhanli: number;
}

function walkingHeroes(): FuBenWalkHero[] {
  const formation = PBxiake.zhenDict;
  const walking = SLOTS.flatMap((pos): FuBenWalkHero[] => {
    const uniId = formation?.get(pos) ?? '';
    const hero = uniId.length > 1 ? XiakeHelp.getGenByid(uniId) : undefined;
    if (!hero) return [];
    return [{ uniId, pos, isrole: XiakeHelp.isRole(hero), zhanli: Number(hero.zhanli) }];
  });
  // The strongest walk in front, and the role before all.
  return walking.sort((a, b) => Number(a.isrole) - Number(b.isrole) || a.zhanli - b.zhanli || b.pos - a.pos);
}

/** The formation walks along the lower edge of the map, while the way passes below its feet. */
export class HeroWalk {
  private readonly listGen: readonly ActionUnit[];
  private speedMap = FuBenWalkConst.s_floorspeed_walk;
  private lastTime = 0;
  private addAng = 0;

  constructor(
    private readonly spr_movebg: Node,
    private readonly rootgen: Node,
  ) {
    spr_movebg.y = maxbgY;
    spr_movebg.visible = VexGlobal.isHighQuality;
    this.listGen = VexGlobal.isHighQuality ? walkingHeroes().map((hero, index) => this.addHero(hero, index)) : [];
    this.setActionUnit(ActionName.walk2);
  }

  setActionUnit(action: string): void {
    const { s_floorspeed_run, s_floorspeed_walk } = FuBenWalkConst;
    this.speedMap = action === ActionName.run ? s_floorspeed_run : s_floorspeed_walk;
    for (const unit of this.listGen) unit.setAction(action);
  }

  /** Runs in every frame. */
  moveBg(): void {
    const time = clock.now - this.lastTime;
    const isFirst = this.lastTime === 0;
    this.lastTime = clock.now;
    if (isFirst || time >= LONGEST_STEP) return;
    const { spr_movebg } = this;
    spr_movebg.x -= (this.speedMap * time) / 1000;
    if (spr_movebg.x < -WAY_WIDTH) spr_movebg.x += WAY_WIDTH;
    this.addAng = (this.addAng + (SWING * time) / 1000) % 360;
    spr_movebg.y = maxbgY - Math.sin((this.addAng * Math.PI) / 180) * maxbgY;
  }

  dispose(): void {
    for (const unit of this.listGen) unit.dispose();
  }

  private addHero({ uniId, pos, isrole, zhanli }: FuBenWalkHero, index: number): ActionUnit {
    console.log(`zhanli=${zhanli},pos=${pos},role=${isrole}`);
    const { s_leftmost, s_spcing, dictVer, s_farscale, s_scale } = FuBenWalkConst;
    const isFar = index % 2 === 0;
    const model = XiakeHelp.getXiakePifuMox(uniId);
    const [x, y] = [s_leftmost + index * s_spcing, dictVer.get(index + 1) ?? 0];
    const unit = getActionUnitNoShadow(null, this.rootgen, x, y, model, isFar ? s_farscale : s_scale);
    unit.setWay(RIGHT);
    unit.zOrder = isFar ? 1 : 2;
    return unit;
  }
}
