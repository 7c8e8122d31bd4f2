/*
 * Draws one city of the seasons' map and keeps its signs in step with the store and the clock.
 * setData sets what stays the same for a city and then calls updateData, which sets the owner, the
 * fight, the flag and the passage. updateTime only compares the remembered state of war with the
 * present one and redraws when they differ. The effects go through Shown, which starts and removes
 * them as needed.
 */
import { CityType } from '../../../defs/JiangHuConst';
import type { Node } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import type { CityVo } from '../../../gfx/map/CityVo';
import type { CityItem } from '../../../gfx/map/JiangHuCityNode';
import { JiangHuPlusHelp, PlusCityStatus } from './JiangHuPlusHelp';
import { JiangHuPlusMapCityUI } from './JiangHuPlusMapCity.ui';
import { PBjianghuplus } from './PBjianghuplus';

const FIGHT = 20005;
/** Round a city under a dragon flag, and above it. */
const FLAG = { ring: 4001270, light: 4001269 };
/**
 * What isn't listed counts as war, so a protected city (CdDay) shows its flag and passages too.
 */
const PEACE: readonly PlusCityStatus[] = [PlusCityStatus.Time, PlusCityStatus.Day];

/** An effect that runs while something holds. */
class Shown {
  private effect: EffectSprite | null = null;

  constructor(
    private readonly id: number,
    private readonly parent: Node,
    private readonly y = 0,
  ) {}

  set(isOn: boolean): void {
    // Setting the same value again leaves a running effect alone; without this each redraw would
    // start it from the beginning.
    if (isOn === (this.effect !== null)) return;
    EffectMng.removeEffect(this.effect);
    this.effect = isOn ? EffectMng.addEffect(this.id, this.parent, { y: this.y, loop: true }) : null;
  }
}

/** A city of the seasons' map: which power holds it, and whether it is fought over. */
export class JiangHuPlusMapCity extends JiangHuPlusMapCityUI implements CityItem {
  private cityId = 0;
  /** Flags and passages count only then. */
  private isWar = false;
  /**
   * Fields are set after the base constructor has run, so the sprites of the layout can be used
   * here.
   */
  private readonly fight = new Shown(FIGHT, this.sp_hot);
  private readonly flag = [new Shown(FLAG.ring, this.sp_def_icon), new Shown(FLAG.light, this.sp_def_icon, -20)];

  setData({ cityId }: CityVo): void {
    this.cityId = cityId;
    this.lb_name.text = JiangHuPlusHelp.getCityName(cityId);
    this.lb_name.color = JiangHuPlusHelp.getCityNameColor(cityId);
    JiangHuPlusHelp.setCityFace(this.img_city, cityId);
    this.updateData();
  }

  updateData(): void {
    const { cityId, img_power, img_midao } = this;
    const isWar = isWarIn(cityId);
    // Remembered for updateTime, which would otherwise redraw the city on each call.
    this.isWar = isWar;
    const owner = PBjianghuplus.getOwner(cityId);
    // The fight comes from the store alone and is shown whatever the hour says.
    this.fight.set(PBjianghuplus.getCityInfo(cityId)?.inFight ?? false);
    const hasFlag = isWar && PBjianghuplus.isPowerDefFlagStatus(cityId);
    for (const effect of this.flag) effect.set(hasFlag);
    this.img_flag.visible = hasFlag;
    // A home camp shows no flag, though it may have an owner; its name already has the colour of
    // its power.
    img_power.visible = owner > 0 && JiangHuPlusHelp.getCityType(cityId) !== CityType.Home;
    img_power.skin = JiangHuPlusHelp.getPowerModel(owner)?.minflag ?? '';
    img_midao.visible = isWar && JiangHuPlusHelp.getCityMiDaoList(cityId).length > 0;
  }

  /** Wars begin and end with the hour. */
  updateTime(): void {
    if (this.isWar !== isWarIn(this.cityId)) this.updateData();
  }
}

const isWarIn = (cityId: number) => !PEACE.includes(JiangHuPlusHelp.getCityStatusModel(cityId).status);
