import { TableMng } from '../core/data/TableMng';
import type { Node, Point } from '../engine';
import { MainSceneHelp } from '../framework/MainSceneHelp';

export enum FuncBtnType {
  none = 0,
  mainView = 1,
  city = 2,
}

/** The button of a system on the home screen. */
export interface FuncBtnInfo {
  readonly funcid: number;
  readonly uicomp: Node | null;
  readonly btnType: FuncBtnType;
}

interface HasButtons {
  getBtnComp(sysId: number): Node | null | undefined;
}

function buttonOf(place: object | null | undefined, sysId: number): Node | null {
  return place && 'getBtnComp' in place ? ((place as HasButtons).getBtnComp(sysId) ?? null) : null;
}

/** Some systems are reached through the button of another one. */
function placeOf(sysId: number): number {
  const table = TableMng.getTB('gnkqbx').has(sysId) ? 'gnkqbx' : 'gnkqts';
  const known = TableMng.getTB(table).has(sysId);
  return (known && TableMng.v_n(table, sysId, 'weizhi')) || sysId;
}

/** Finds the home screen's button of a system. */
export class FuncBtnHelp {
  static getBtnInfo(sysId: number): FuncBtnInfo {
    const city = MainSceneHelp.getMainScene();
    const place = placeOf(sysId);
    const inView = buttonOf((city ?? MainSceneHelp.getJiangHuScene())?.uiLayer, place);
    if (inView) return { funcid: sysId, uicomp: inView, btnType: FuncBtnType.mainView };
    const inCity = buttonOf(city, place);
    return { funcid: sysId, uicomp: inCity, btnType: inCity ? FuncBtnType.city : FuncBtnType.none };
  }

  /** The place of the node's anchor on the stage. */
  static getGlobalPos(node: Node): Point {
    const x = (node.anchorX || 0) * node.width;
    const y = (node.anchorY || 0) * node.height;
    return node.localToGlobal({ x, y });
  }

  static getIconPath(id: number | string): string {
    return `res/common/funcuntext/${id}.png`;
  }

  static getNamePath(id: number | string): string {
    return `res/uplv/${id}.png`;
  }
}
