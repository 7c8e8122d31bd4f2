/*
 * Builds the back buttons of views, alone in the lower left corner or together with a bar and a
 * title at the top. A touch closes the top view unless the caller gives a task of his own. Titles
 * and corners are found again by their node names, 'title' and 'CommonBtn', so these must stay as
 * they are. A task can be exchanged later through `changeCallback`.
 */
import { PlugAnchor } from '../../core/host/plugins/PlugAnchor';
import { ScreenAdapt } from '../../core/host/ScreenAdapt';
import { MainAnimaType } from '../../defs/GameEnum';
import { Image, type Node, Sprite, stage } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';

const BACK = 'res/common/element/vq_mainbtn_back.png';
/**
 * Measured from the corner, so the negative y lies above the lower edge.
 */
const BACK_PLACE = { x: 81.5, y: -80 };
/** Shorter paths are no title. */
const SHORTEST_TITLE = 5;

interface Place {
  readonly x: number;
  readonly y: number;
}

/** Reaches across the widest screen. */
const BAR_WIDTH = 1140;
const BAR_HEIGHT = 112;
const BAR_MIDDLE = 54;
const LEFT_TOP_BACK: Place = { x: 16, y: BAR_MIDDLE };
const LEFT_TOP_TITLE: Place = { x: 127, y: BAR_MIDDLE };
const TOP_BOTTOM_TITLE: Place = { x: 30, y: BAR_MIDDLE };

function closeTop(): void {
  UILayerMng.gInst().removeTLy();
}

/**
 * The anchor lies at half the height, so `y` is the middle line, whatever the height of the
 * picture.
 */
function middle(skin: string, { x, y }: Place): Image {
  const image = new Image(skin);
  image.anchorY = 0.5;
  image.pos(x, y);
  return image;
}

/**
 * A title that exists takes on every path, even an empty one, and keeps its place. Only a new one
 * needs a path of more than five characters and uses `place`.
 */
function setTitle(container: Node, skin: string, place: Place): void {
  const title = container.getChildByName('title');
  if (title instanceof Image) title.skin = skin;
  else if (skin.length > SHORTEST_TITLE) container.addChild(middle(skin, place)).name = 'title';
}

/** A container that keeps to the lower left corner, with the common back button in it. */
function backCorner(parent: Node, pinned: boolean, y: number): Image {
  const corner = parent.addChild(new Sprite());
  corner.name = 'CommonBtn';
  // Without the pin the corner stays at the parent's origin, and the button stands 80 above that.
  if (pinned) {
    corner.pos(0, stage.height);
    corner.addScript(new PlugAnchor(), { anchorSide: 'BottomLeft' });
  }
  const button = corner.addChild(new Image(BACK));
  button.anchorX = button.anchorY = 0.5;
  button.pos(BACK_PLACE.x, y);
  return button;
}

function topBar(parent: Node, skin: string): Sprite {
  const bar = parent.addChild(new Sprite());
  bar.y = ScreenAdapt.getTopBarH();
  bar.addChild(new Image(skin).size(BAR_WIDTH, BAR_HEIGHT)).name = 'img_bg';
  return bar;
}

/** The buttons that lead back from a view. */
export class CommonBtnHelp {
  static close(parent: Node, pinned = true): Image {
    const button = backCorner(parent, pinned, BACK_PLACE.y);
    UIHelp.AddClick(button, UILayerMng, closeTop, [], true);
    return button;
  }

  static closeLeftTop(parent: Node, title: string): Sprite {
    const bar = topBar(parent, 'res/common/element/vq_back_hd.png');
    const button = bar.addChild(middle('res/common/element/vq_mainbtn_back02.png', LEFT_TOP_BACK));
    UIHelp.AddClick(button, UILayerMng, closeTop, [], true);
    // Must come after the bar is built, as the title is looked up among its children.
    CommonBtnHelp.updateCloseTitle(bar, title);
    return bar;
  }

  static updateCloseTitle(container: Node, title: string): void {
    setTitle(container, title, LEFT_TOP_TITLE);
  }

  static closeLeftTopBottom(parent: Node, title: string, callback?: (button: Image) => void): Sprite {
    const bar = topBar(parent, 'res/common/actelement/vq_back_hd.png');
    CommonBtnHelp.updateCloseTitleLB(bar, title);
    // The corner hangs in the bar, which itself lies lower by `bar.y`, so that is taken off again.
    // With a bar at 60 the button gets -140, and 60 + height - 140 is the usual 80 above the lower
    // edge.
    const button = backCorner(bar, true, BACK_PLACE.y - bar.y);
    // A callback gets the button and replaces the closing; the view then closes only if the
    // callback sees to it.
    UIHelp.AddClick(button, UILayerMng, callback ? () => callback(button) : closeTop, [], true);
    return bar;
  }

  /**
   * Differs from `updateCloseTitle` only in the place of a new title, so for a title already there
   * both do the same.
   */
  static updateCloseTitleLB(container: Node, title: string): void {
    setTitle(container, title, TOP_BOTTOM_TITLE);
  }

  /** Lets the button close its view into the main view's button of a system. */
  static animateToMainBtn(button: Node, sysId: number, animation = MainAnimaType.HideToMainBtn): void {
    CommonBtnHelp.changeCallback(button, () => SceneMng.gInst().animateToMainBtn(sysId, animation));
  }

  static changeCallback(button: Node, callback: () => void): void {
    // Removes every click listener of the button, not just the one set here; otherwise the old
    // task would run along with the new.
    button.offAll('click');
    UIHelp.AddClick(button, button, () => callback());
  }
}
