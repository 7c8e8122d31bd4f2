import { ConstHelp } from '../../../core/data/ConstHelp';
import { DecimalMath } from '../../../core/data/DecimalMath';
import { provide, use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { AttrStrHelp } from '../../../core/text/AttrStrHelp';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { GeomUtil } from '../../../gfx/GeomUtil';
import type { Secret } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { POSITIONS, SecretConst } from './SecretConst';

const { SUIT_MAX_NUM, SUIT_ACTIVE_INTERVAL_NUM, EXP_POS, EXP_LV } = SecretConst;
/** Rows of table `const`. */
const COPPER_A_POINT = 130;
const RAISED_WORTH = 131;
/** A locked attribute opens at every third level. */
const UNLOCK_STEP = 3;

export type Attributes = ReadonlyMap<number, number>;

/** An attribute of a piece: its value, what the level adds, or the level that reveals it. */
export interface SecretAttrItemVo {
  readonly id: number;
  readonly base?: number;
  readonly add?: number;
  readonly lockLv?: number;
}

/** A tier of a suit: what so many pieces of it bring. */
export interface SecretSuitItemVo {
  readonly id: number;
  readonly skillId: number;
  readonly count: number;
  readonly isActive: boolean;
}

export interface SecretIntensifyVo {
  readonly lv: number;
  readonly exp: number;
}

export interface SecretSelectVo {
  readonly vo: Secret;
  readonly isSelect: boolean;
}

type Column = 'pos' | 'rarity' | 'suit' | 'ability1' | 'ability2';
const part = (secret: Pick<Secret, 'partId'>, column: Column): number =>
  TableMng.v_n('secret_parts', secret.partId, column);

const abilityOf = (id: number): Attributes =>
  AttrStrHelp.parseAttrStrToMap(TableMng.v_s('secret_ability', id, 'ability'));

/** Compares by several numbers, the smaller first. */
function byRanks<T>(ranksOf: (item: T) => readonly number[]): (a: T, b: T) => number {
  return (a, b) => {
    const other = ranksOf(b);
    return (
      ranksOf(a)
        .map((rank, i) => rank - (other[i] ?? 0))
        .find((difference) => difference !== 0) ?? 0
    );
  };
}

const secrets = (): readonly Secret[] => use('PBsecret')?.secrets ?? [];

/** The rules of the secret pieces. */
export class SecretHelp {
  static getSecretData(sid: string): Secret | undefined {
    return secrets().find((secret) => secret.sid === sid);
  }

  // ---- what a hero wears ----

  static getSecretMapById(heroId: string): ReadonlyMap<number, Secret> {
    const worn = secrets().filter(({ gid }) => heroId !== '' && gid === heroId);
    return new Map(worn.map((secret) => [part(secret, 'pos'), secret]));
  }

  /** Spare pieces for a position, the best first. */
  static getWearSecretsByPos(pos: number): Secret[] {
    const spare = secrets().filter((secret) => secret.gid === '' && part(secret, 'pos') === pos);
    return spare.sort(byRanks((secret) => [-secret.lv, -part(secret, 'rarity'), -part(secret, 'suit')]));
  }

  // ---- attributes ----

  static getSecretBaseAttrs(secret: Secret): Attributes {
    const main = abilityOf(part(secret, 'ability1')).get(secret.mainAttr);
    const random = abilityOf(part(secret, 'ability2'));
    const sum = new Map(main === undefined ? [] : [[secret.mainAttr, main]]);
    for (const id of secret.viceAttrs) AttrStrHelp.mergeAttrMap(sum, new Map([[id, random.get(id) ?? 0]]));
    return sum;
  }

  /** The whole bonus of a level, not only its last step. */
  static getSecretIntensifyAttrs(secret: Secret, level = secret.lv): Attributes {
    if (level === 0) return new Map();
    const table = TableMng.getTB('secret_main_ability');
    const row = table.aIds.find(
      (id) => table.v_n(id, 'level') === level && table.v_n(id, 'ability_id') === secret.mainAttr,
    );
    const column = `rarity${part(secret, 'rarity')}`;
    return row === undefined
      ? new Map()
      : AttrStrHelp.parseAttrStrToMap(TableMng.v_s<string>('secret_main_ability', row, column));
  }

  static getSecretAttrs(secret: Secret): Attributes {
    const sum = new Map(SecretHelp.getSecretBaseAttrs(secret));
    return AttrStrHelp.mergeAttrMap(sum, SecretHelp.getSecretIntensifyAttrs(secret));
  }

  /** All that a hero has from his pieces and their suits. */
  static getXiakeSecretAttrs(heroId: string): Attributes {
    const sum = new Map<number, number>();
    for (const secret of SecretHelp.getSecretMapById(heroId).values()) {
      AttrStrHelp.mergeAttrMap(sum, SecretHelp.getSecretAttrs(secret));
    }
    for (const { skillId } of SecretHelp.getSecretSuitDatas(heroId)) {
      AttrStrHelp.mergeAttrMap(sum, AttrStrHelp.parseAttrStrToMap(TableMng.v_s('skillsys', skillId, 'beAddAttr')));
    }
    return sum;
  }

  /** For display. `merged` puts random attributes of one kind together; else the main attribute stands first. */
  static getSecretAttrItemDatas(secret: Secret, level = 0, merged = true): SecretAttrItemVo[] {
    const shown = merged ? mergedAttributes(secret) : listedAttributes(secret);
    const items: SecretAttrItemVo[] = [...shown];
    for (const [id, add] of SecretHelp.getSecretIntensifyAttrs(secret, level || secret.lv)) {
      const index = items.findIndex((item) => item.id === id);
      if (index < 0) items.push({ id, add });
      else items[index] = { ...items[index]!, add };
    }
    const next = secret.lv + UNLOCK_STEP - (secret.lv % UNLOCK_STEP);
    const locked = secret.lockedAttrs.map((id, i) => ({ id, lockLv: next + i * UNLOCK_STEP }));
    return [...items, ...locked];
  }

  // ---- suits ----

  static getSecretSuitActiveNum(heroId: string, suit: number): number {
    return [...SecretHelp.getSecretMapById(heroId).values()].filter((secret) => part(secret, 'suit') === suit).length;
  }

  /** The suit of which the hero wears all pieces, or 0. */
  static getActiveSuitId(heroId: string): number {
    const worn = [...SecretHelp.getSecretMapById(heroId).values()];
    const suits = new Set(worn.map((secret) => part(secret, 'suit')));
    return worn.length === SUIT_MAX_NUM && suits.size === 1 ? [...suits][0]! : 0;
  }

  /** The suit tiers that a hero has reached, by suit. */
  static getSecretSuitDatas(heroId: string): SecretSuitItemVo[] {
    const suits = new Set([...SecretHelp.getSecretMapById(heroId).values()].map((secret) => part(secret, 'suit')));
    return [...suits]
      .sort((a, b) => a - b)
      .flatMap((suit) => tiersOf(suit, SecretHelp.getSecretSuitActiveNum(heroId, suit)))
      .filter(({ isActive }) => isActive);
  }

  /** The same with the rarest suit first. */
  static getSecretSuitItemDatas(heroId: string): SecretSuitItemVo[] {
    return SecretHelp.getSecretSuitDatas(heroId).sort(
      byRanks(({ id }) => [-TableMng.v_n('secret_suit', id, 'rarity')]),
    );
  }

  static getSecretInfoSuitItemDatas(secret: Secret): SecretSuitItemVo[] {
    const suit = part(secret, 'suit');
    return tiersOf(suit, SecretHelp.getSecretSuitActiveNum(secret.gid, suit));
  }

  // ---- intensifying ----

  /** The row of a level, if there is such a level. */
  static getSecretIntensifyTbLine(partId: number, level: number): number | undefined {
    const table = TableMng.getTB('secret_levelup');
    const rarity = part({ partId }, 'rarity');
    const row = table.aIds.find((id) => table.v_n(id, 'rarity') === rarity && table.v_n(id, 'level') === level);
    return row === undefined ? undefined : Number(row);
  }

  static getSecretIntensifyIsMax(partId: number, level: number): boolean {
    return SecretHelp.getSecretIntensifyTbLine(partId, level + 1) === undefined;
  }

  /** The experience that pieces give when they are fed to another. */
  static getIntensifyTransformExp(food: readonly string[]): number {
    const worth = food.map((sid) => {
      const secret = SecretHelp.getSecretData(sid);
      const row = secret && SecretHelp.getSecretIntensifyTbLine(secret.partId, secret.lv);
      if (!secret || row === undefined) return 0;
      const isRaised = secret.lv !== 0 && secret.lv !== EXP_LV;
      const exp = TableMng.v_n('secret_levelup', row, 'return_exp') + secret.exp;
      return DecimalMath.mul(exp, isRaised ? ConstHelp.getConstNumber(RAISED_WORTH) : 1);
    });
    return worth.reduce(DecimalMath.add, 0);
  }

  /** Where a piece stands after a meal; what exceeds the top level is lost. */
  static getIntensifyAfterData({ partId, lv, exp }: Secret, food: readonly string[]): SecretIntensifyVo {
    let level = lv;
    let pool = Math.floor(exp + SecretHelp.getIntensifyTransformExp(food));
    for (;;) {
      const next = SecretHelp.getSecretIntensifyTbLine(partId, level + 1);
      if (next === undefined) return { lv: level, exp: SecretHelp.needOf(partId, level) };
      const need = TableMng.v_n('secret_levelup', next, 'exp');
      if (pool < need) return { lv: level, exp: pool };
      pool -= need;
      level++;
    }
  }

  /** The experience that leads to a level. */
  static needOf(partId: number, level: number): number {
    const row = SecretHelp.getSecretIntensifyTbLine(partId, level);
    return row === undefined ? 0 : TableMng.v_n('secret_levelup', row, 'exp');
  }

  static getIntensifyCostTongbi(food: readonly string[]): number {
    return DecimalMath.mul(SecretHelp.getIntensifyTransformExp(food), ConstHelp.getConstNumber(COPPER_A_POINT));
  }

  static getIsEnoughIntensify(food: readonly string[]): boolean {
    return PBbag.getResouceNum(AttrId.TongBi, 0) >= SecretHelp.getIntensifyCostTongbi(food);
  }

  /** All that could be fed to a piece, the least valuable first. */
  static getSecretIntensifyItemDatas(target: string, chosen: readonly string[]): SecretSelectVo[] {
    const food = secrets().filter(({ sid }) => sid !== target);
    const sorted = food.sort(
      byRanks((secret) => {
        const [pos, rarity] = [part(secret, 'pos'), part(secret, 'rarity')];
        if (pos === EXP_POS) return [0, 0, rarity];
        return [1, Number(secret.gid !== ''), rarity, secret.lv, part(secret, 'suit'), pos];
      }),
    );
    return sorted.map((vo) => ({ vo, isSelect: chosen.includes(vo.sid) }));
  }

  // ---- red dots ----

  static isWearRed(pos: number, heroId: string): boolean {
    return !SecretHelp.getSecretMapById(heroId).has(pos) && SecretHelp.getWearSecretsByPos(pos).length > 0;
  }

  static isIntensifyRed(pos: number, heroId: string): boolean {
    const worn = SecretHelp.getSecretMapById(heroId).get(pos);
    if (worn ? SecretHelp.getSecretIntensifyIsMax(worn.partId, worn.lv) : heroId !== '') return false;
    // Without a wearer the piece itself is among the spare ones.
    return secrets().filter(({ gid }) => gid === '').length >= (worn ? 1 : 2);
  }

  static isSecretRed(heroId: string): boolean {
    if (!SysOpenMng.gInst().checkOpenSys(SysId.SECRET, false)) return false;
    if (RedTipMng.getRedStatus(SysId.SECRET)) return true;
    return POSITIONS.some((pos) => SecretHelp.isWearRed(pos, heroId) || SecretHelp.isIntensifyRed(pos, heroId));
  }

  // ---- the wheel ----

  /** The slot under a point of the wheel: sectors of 60 degrees, with slot 5 on the right. */
  static getClickPart(x: number, y: number, size: number): number | undefined {
    const half = size / 2;
    if (Math.hypot(x - half, y - half) > half) return undefined;
    const angle = (GeomUtil.getPointAngle(half, half, x, y) + 360) % 360;
    if (angle > 330 || angle <= 30) return 5;
    return 5 - Math.ceil((angle - 30) / 60) || 6;
  }

  static getBigIcon(partId: number): string {
    return `res/secret/big_icon/${TableMng.v_s('secret_parts', partId, 'icon')}.png`;
  }

  static getSmallIcon(partId: number): string {
    return `res/secret/small_icon/${partId}.png`;
  }
}

/** One entry for each attribute. */
function mergedAttributes(secret: Secret): SecretAttrItemVo[] {
  return [...SecretHelp.getSecretBaseAttrs(secret)].sort(([a], [b]) => a - b).map(([id, base]) => ({ id, base }));
}

/** The main attribute, then the random ones as they came. */
function listedAttributes(secret: Secret): SecretAttrItemVo[] {
  const main = abilityOf(part(secret, 'ability1')).get(secret.mainAttr) ?? 0;
  const random = abilityOf(part(secret, 'ability2'));
  return [{ id: secret.mainAttr, base: main }, ...secret.viceAttrs.map((id) => ({ id, base: random.get(id) ?? 0 }))];
}

function tiersOf(suit: number, worn: number): SecretSuitItemVo[] {
  const skills = (['Secret1', 'Secret2', 'Secret3'] as const).map((column) =>
    TableMng.v_n('secret_suit', suit, column),
  );
  return skills.map((skillId, i) => {
    const count = (i + 1) * SUIT_ACTIVE_INTERVAL_NUM;
    return { id: suit, skillId, count, isActive: worn >= count };
  });
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    SecretHelp: typeof SecretHelp;
  }
}
provide('SecretHelp', SecretHelp);
