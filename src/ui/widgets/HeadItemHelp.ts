import { Image, type Node } from '../../engine';
import { HeadItem, HeadType } from './HeadItem';
import { frameEffect, frameSkin, headIcon } from './headPictures';

/** Makes head items, and knows the pictures of heads and frames. */
export class HeadItemHelp {
  static Create1(parent: Node, size = 0, replace = false): HeadItem {
    return HeadItemHelp.make(HeadType.round, parent, size, replace);
  }

  static Create2(parent: Node, size = 0, replace = false): HeadItem {
    return HeadItemHelp.make(HeadType.square, parent, size, replace);
  }

  static readonly getHeadIcon = headIcon;
  static readonly getFrameSkin = frameSkin;
  static readonly getFrameEffId = frameEffect;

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
