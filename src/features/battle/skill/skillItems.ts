/*
 * Turns the texts of a skill's presentation into typed items. Each reader hands its text to
 * `readItems`, which splits it into items and wraps each one in `Fields`; the reader then picks
 * fields by place and names them. Places are the only link between text and meaning, so they must
 * match the data and not the order of the interfaces. Missing fields fall back to a default
 * instead of failing, which lets short items leave out their tail. `SkillMagicVo` calls the
 * readers once for each presentation and keeps the results.
 */
import { ActionMode } from '../../../defs/GameEnum';

// The items of a skill's presentation. In the file each is a text: fields joined by "_", items by "|".

/** An action of an attacker. */
export interface ActionVo {
  readonly action: string;
  readonly beginTime: number;
  readonly useTime: number;
  /**
   * `SkillMagicVo` stretches an attacker's total time to the end of its actions with
   * `EndToDefault`.
   */
  readonly playMode: ActionMode;
  readonly f: readonly number[] | null;
}

interface EffectLook {
  readonly effId: number;
  readonly layer: number;
  readonly scaleX: number;
  readonly scaleY: number;
  readonly blendMode: number;
  readonly useTime: number;
  readonly beginTime: number;
}

/** An effect on or beside an attacker. */
export interface AttEffVo extends EffectLook {
  readonly followRotate: boolean;
  readonly px: number;
  readonly py: number;
  readonly rotate: number;
  readonly effF: readonly number[] | null;
}

/** How a target takes one hit. */
export interface HurtInfoVo {
  readonly action: string;
  readonly beginTimeAct: number;
  readonly useTimeAct: number;
  readonly playMode: ActionMode;
  readonly effId: number;
  readonly beginTimeEff: number;
  readonly useTimeEff: number;
  readonly followRotate: boolean;
  readonly scaleX: number;
  readonly scaleY: number;
  readonly px: number;
  readonly py: number;
  readonly blendMode: number;
  /**
   * Chooses the throw in `knockBack`: 0 to 3 have one, other numbers leave the target where it is.
   */
  readonly hurtType: number;
  /**
   * The fly fields count for `hurtType` 2 only. They are measured from the target's slot: `flyY`
   * 50 ends 50 above it, `flyX` 60 ends 60 behind it, against `direct`.
   */
  readonly flyY: number;
  readonly flyX: number;
  readonly flyTime: number;
  readonly fAct: readonly number[] | null;
  readonly effAngle: number;
}

/** A moment of a sprite that follows key frames. */
export interface AniKeyVo {
  readonly time: number;
  readonly x: number;
  readonly y: number;
  readonly angle: number;
  readonly alpha: number;
  readonly scale: number;
}

/** An effect that goes from the attacker to the targets. */
export interface EffDoingVo extends EffectLook {
  readonly type: number;
  readonly buIndex: number;
  readonly followRotate: number;
  readonly offsetX: number;
  readonly offsetY: number;
  readonly speed: number;
  readonly extend: readonly number[];
  readonly ani: readonly AniKeyVo[];
  readonly effF: readonly number[] | null;
}

/** A move of an attacker or of the targets. */
export interface BehaviorVo {
  /**
   * Selects the function in `attackBehaviors`, which also decides what the numbers in `extend`
   * mean.
   */
  readonly type: number;
  readonly beginTime: number;
  readonly useTime: number;
  readonly extend: readonly number[];
}

/** An effect behind the units. */
export interface BgEffVo extends EffectLook {
  readonly liftTime: number;
  readonly offsetX: number;
  readonly offsetY: number;
  readonly environment: number;
  readonly jinxiang: boolean;
  readonly isRemoveDirect: boolean;
}

/** A moment of the camera. */
export interface AniBgKeyVo {
  readonly time: number;
  readonly x: number;
  readonly y: number;
  readonly scale: number;
}

/** Reads the fields of one item by their places. */
class Fields {
  private readonly values: readonly string[];

  constructor(item: string, separator = '_') {
    this.values = item.split(separator);
  }

  /**
   * A place beyond the end gives an empty text, on which the defaults of the other methods rest.
   */
  text(index: number): string {
    return this.values[index] ?? '';
  }

  /**
   * `usual` stands in for missing or unreadable text only; a written 0 stays 0.
   */
  number(index: number, usual = 0): number {
    const value = Number.parseFloat(this.text(index));
    return Number.isNaN(value) ? usual : value;
  }

  flag(index: number): boolean {
    return this.text(index) === '1';
  }

  /**
   * An empty field gives null, not an empty list, so callers that need a list add `?? []`. "90,40"
   * becomes [90, 40].
   */
  list(index: number): number[] | null {
    const text = this.text(index);
    return text ? text.split(',').map(Number) : null;
  }
}

/**
 * Empty items are dropped, so an empty text gives an empty list and not one item full of defaults.
 */
function readItems<T>(text: string, read: (fields: Fields) => T): T[] {
  return text
    .split('|')
    .filter(Boolean)
    .map((item) => read(new Fields(item)));
}

/**
 * "att1_0_400_2" is the action att1 from 0 for 400 with play mode 2; `f` is null since the fifth
 * field is missing.
 */
export const readActions = (text: string) =>
  readItems<ActionVo>(text, (item) => ({
    action: item.text(0),
    beginTime: item.number(1),
    useTime: item.number(2),
    playMode: item.number(3, ActionMode.Loop),
    f: item.list(4),
  }));

export const readAttackEffects = (text: string) =>
  readItems<AttEffVo>(text, (item) => ({
    effId: item.number(0),
    layer: item.number(1),
    beginTime: item.number(2),
    useTime: item.number(3),
    followRotate: item.flag(4),
    scaleX: item.number(5),
    scaleY: item.number(6),
    px: item.number(7),
    py: item.number(8),
    rotate: item.number(9),
    blendMode: item.number(10),
    effF: item.list(11),
  }));

/**
 * Place 5 is not read, so the effect's times start at 6. An item such as "hit1_100_200_2_0" stops
 * at `effId`: `hurtType` is then 0, which still throws the target back by 25, and `flyTime` is
 * 100.
 */
export const readHurts = (text: string) =>
  readItems<HurtInfoVo>(text, (item) => ({
    action: item.text(0),
    beginTimeAct: item.number(1),
    useTimeAct: item.number(2),
    playMode: item.number(3, ActionMode.Loop),
    effId: item.number(4),
    beginTimeEff: item.number(6),
    useTimeEff: item.number(7),
    followRotate: item.flag(8),
    scaleX: item.number(9),
    scaleY: item.number(10),
    px: item.number(11),
    py: item.number(12),
    blendMode: item.number(13),
    hurtType: item.number(14),
    flyY: item.number(15),
    flyX: item.number(16),
    flyTime: item.number(17, 100),
    fAct: item.list(18),
    effAngle: item.number(19),
  }));

/**
 * Key frames lie inside a field of an item, so they need separators of their own: ";" between keys
 * and "," within one.
 */
function readKey(text: string): AniKeyVo {
  const key = new Fields(text, ',');
  return {
    time: key.number(0),
    x: key.number(1),
    y: key.number(2),
    angle: key.number(3),
    alpha: key.number(4),
    scale: key.number(5),
  };
}

/**
 * `blendMode` stands between `extend` and `ani`, away from the other fields of the look.
 */
export const readPlayers = (text: string) =>
  readItems<EffDoingVo>(text, (item) => ({
    type: item.number(0),
    buIndex: item.number(1),
    effId: item.number(2),
    layer: item.number(3),
    beginTime: item.number(4),
    useTime: item.number(5),
    followRotate: item.number(6),
    scaleX: item.number(7),
    scaleY: item.number(8),
    offsetX: item.number(9),
    offsetY: item.number(10),
    speed: item.number(11),
    extend: item.list(12) ?? [],
    blendMode: item.number(13),
    ani: item.text(14).split(';').filter(Boolean).map(readKey),
    effF: item.list(15),
  }));

/**
 * "5_0_0|7_0_0_90,40" gives two behaviours: type 5 with an empty `extend`, and type 7 with [90,
 * 40].
 */
export const readBehaviors = (text: string) =>
  readItems<BehaviorVo>(text, (item) => ({
    type: item.number(0),
    beginTime: item.number(1),
    useTime: item.number(2),
    extend: item.list(3) ?? [],
  }));

export const readBackgrounds = (text: string) =>
  readItems<BgEffVo>(text, (item) => ({
    effId: item.number(0),
    beginTime: item.number(1),
    useTime: item.number(2),
    liftTime: item.number(3),
    scaleX: item.number(4),
    scaleY: item.number(5),
    offsetX: item.number(6),
    offsetY: item.number(7),
    environment: item.number(8),
    jinxiang: item.flag(9),
    isRemoveDirect: item.flag(10),
    layer: item.number(11),
    blendMode: item.number(12),
  }));

/**
 * Scale falls back to 1, unlike the other numbers, so a key without it keeps the natural size.
 */
export const readCamera = (text: string) =>
  readItems<AniBgKeyVo>(text, (item) => ({
    time: item.number(0),
    x: item.number(1),
    y: item.number(2),
    scale: item.number(3, 1),
  }));
