import { platform } from '../../engine';
import { TableMng } from '../data/TableMng';
import { Lang } from './Lang';

const MILLION = 1e6;
const BILLION = 1e9;
/** Recorded speech; a dump only says that it is there. */
const VOICE_FIELD = 'voiceData';
/** What lets somebody log in or claim a gift never stands in a log. */
const SECRET_FIELDS = new Set(['account', 'openid', 'authkey', 'cdkey']);

/** Texts, numbers, chance and directions that every feature needs. */
export class GameUtil {
  /** Log the content of every message. */
  static printProto = false;
  /** The connection is watched and comes back by itself. */
  static checkNetStatus = true;
  /** What the fetch of a message gives when none waits; no command has this number. */
  static readonly NETACCEPTED = -1;

  static getUiPath(name: string): string {
    return `uilayer/${name}.scene`;
  }

  /** Fills "{0}", "{1}" … A placeholder without a value stays. */
  static format(text: string, ...values: readonly unknown[]): string {
    return GameUtil.format2(text, values);
  }

  static format2(text: string, values: readonly unknown[]): string {
    return text.replace(/\{(\d+)\}/g, (placeholder, index: string) =>
      Number(index) < values.length ? String(values[Number(index)]) : placeholder,
    );
  }

  /** Short form of a number; its unit is a word, or a pair of letters that the picture fonts draw as the unit. */
  static numberShowM(value: number, unitTexts = false): string {
    if (value < MILLION) return String(value);
    if (value < BILLION) return shorten(value, 1e4, 1e7) + (unitTexts ? Lang.v('common', 'numberW') : 'ab');
    return shorten(value, 1e8, 1e11) + (unitTexts ? Lang.v('common', 'numberY') : 'cd');
  }

  static numberShow(value: number, unitTexts = true): string {
    return GameUtil.numberShowM(value, unitTexts);
  }

  /** For narrow places: tens of thousands are told from 10,000 on, cut to thousands. */
  static numberBrief(value: number): string {
    const tenths = Math.trunc(value / 1000);
    return tenths < 10 || value >= MILLION ? GameUtil.numberShow(value) : tenths / 10 + Lang.v('common', 'numberW');
  }

  /** Nothing gets lost when it is told briefly. */
  static isRound(value: number): boolean {
    return value % 1000 === 0;
  }

  static numberPower(value: number, unitTexts = false): string {
    return GameUtil.numberShowM(value, unitTexts);
  }

  static numberShowM_LB(value: number | string, unitTexts = false): string {
    return GameUtil.numberShowM(Number(value), unitTexts);
  }

  /** Cut to the given decimals, never rounded up. */
  static toFixed(value: number, digits: number): string {
    const scale = 10 ** digits;
    return (Math.trunc((value + 0.000001) * scale) / scale).toFixed(digits);
  }

  static numToStr2(value: number): string {
    return String(value).padStart(2, '0');
  }

  static getPinzhiName(quality: number): string {
    return Lang.v('common', 'pinzhi').split('|')[quality - 1] ?? '';
  }

  static getPinzhiName2(quality: number): string {
    return Lang.v('common', 'pinzhi2').split('|')[quality - 1] ?? '';
  }

  static getAttrDefineName(attrId: number): string {
    return TableMng.v_s('attrdefine', attrId, 'name');
  }

  static log(text: unknown, ...values: readonly unknown[]): void {
    console.log(text, ...values);
  }

  /** A readable dump of a message, appended to `prefix`. */
  static printObj(prefix: string, object: object, depth = 0): string {
    const indent = '   '.repeat(depth);
    let text = prefix;
    for (const [name, value] of fieldsOf(object)) {
      text += `\n${indent}${name}:`;
      if (name === VOICE_FIELD) text += '语音数据';
      else if (value instanceof Object) text += `${GameUtil.printObj('{', value, depth + 1)}\n${indent}}`;
      else text += String(value);
    }
    return text;
  }

  /** A copy of plain objects and lists only, for a JSON dump. */
  static printObjToJson(value: unknown): unknown {
    if (Array.isArray(value)) return value.map(GameUtil.printObjToJson);
    if (!(value instanceof Object)) return value;
    return Object.fromEntries(fieldsOf(value).map(([name, item]) => [name, GameUtil.printObjToJson(item)]));
  }

  static dist(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1);
  }

  static dist_square(x1: number, y1: number, x2: number, y2: number): number {
    return (x2 - x1) ** 2 + (y2 - y1) ** 2;
  }

  /** The point turned about (cx, cy) by an angle in radians. */
  static getRotatePoint(x: number, y: number, cx: number, cy: number, angle: number): [x: number, y: number] {
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    return [(x - cx) * cos - (y - cy) * sin + cx, (x - cx) * sin + (y - cy) * cos + cy];
  }

  /** The side of the line through the two points on which P lies, as a signed number; 0 on the line. */
  static checkPointOnLine(x1: number, y1: number, x2: number, y2: number, px: number, py: number): number {
    if (y1 === y2) return py - y1;
    const [xl, yl, xh, yh] = y1 < y2 ? [x1, y1, x2, y2] : [x2, y2, x1, y1];
    return (yh - yl) * px + (xl - xh) * py + (xh * yl - xl * yh);
  }

  /** A whole number from `low` to `high`, both included. */
  static random(low: number, high: number): number {
    return Math.floor(platform.random() * (high - low + 1)) + low;
  }

  /** One of them by chance; nothing of an empty list. */
  static oneOf<T>(all: readonly T[]): T | undefined {
    return all[GameUtil.random(0, all.length - 1)];
  }

  /** The way of a model from point 1 to point 2: 0 down, then clockwise in steps of 45 degrees to 7 down-right. */
  static getWay(x1: number, y1: number, x2: number, y2: number): number {
    const angle = Math.atan2(y2 - y1, x2 - x1) + 3.625 * Math.PI;
    return Math.floor((angle % (2 * Math.PI)) / (Math.PI / 4));
  }

  /** The same with diagonals only: 1 down-left, 3 up-left, 5 up-right, 7 down-right. */
  static getWayInFour(x1: number, y1: number, x2: number, y2: number): 1 | 3 | 5 | 7 {
    const degrees = ((Math.atan2(y1 - y2, x1 - x2) * 180) / Math.PI + 360) % 360;
    if (degrees < 90) return 3;
    if (degrees < 180) return 5;
    return degrees < 270 ? 7 : 1;
  }
}

/** In units, with one decimal below `wholeFrom`; cut, not rounded. */
function shorten(value: number, unit: number, wholeFrom: number): string {
  return String(value < wholeFrom ? Math.floor(value / (unit / 10)) / 10 : Math.floor(value / unit));
}

/** What a dump shows. Decoded messages also carry the name of their type. */
function fieldsOf(message: object): [name: string, value: unknown][] {
  const fields = Object.entries(message).filter(([name]) => !name.startsWith('$'));
  return fields.map(([name, value]) => [name, SECRET_FIELDS.has(name) ? '***' : value]);
}
