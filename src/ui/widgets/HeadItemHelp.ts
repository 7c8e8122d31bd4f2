import { TableMng } from '../../core/data/TableMng';
import { Image, type Node } from '../../engine';
import { HeadItem, HeadType } from './HeadItem';

/** The two heads that have no row in table `toux`. */
const ROLE_HEADS = [1, 2];

/** Makes head items, and knows the pictures of heads and frames. */
export class HeadItemHelp {
  static Create1(parent: Node, size = 0, replace = false): HeadItem {
    return HeadItemHelp.make(HeadType.round, parent, size, replace);
  }

  static Create2(parent: Node, size = 0, replace = false): HeadItem {
    return HeadItemHelp.make(HeadType.square, parent, size, replace);
  }

  static getHeadIcon(headId: number, circular: boolean, raw = false): string {
    const isPicture = raw || ROLE_HEADS.includes(headId);
    const picture = isPicture ? headId : TableMng.v_s('toux', headId, 'touxid');
    return `res/icon/head/${circular ? 'round' : 'square'}/${picture}.png`;
  }

  static getFrameSkin(frameId: number): string {
    return frameId > 0 ? `res/role/frame/${TableMng.v_s('headframe', frameId, 'picture')}.png` : '';
  }

  static getFrameEffId(frameId: number): number {
    return frameId > 0 ? TableMng.v_n('headframe', frameId, 'effect') : 0;
  }

  /** With `replace` the head takes the place of a picture that marks it in the layout. */
  private static make(type: HeadType, parent: Node, size: number, replace: boolean): HeadItem {
    const head = new HeadItem(type);
    if (replace && parent instanceof Image) {
      parent.replaceWith(head.body);
      parent.destroy();
    } else {
      parent.addChild(head.body);
    }
    head.SetSize(size);
    return head;
  }
}
