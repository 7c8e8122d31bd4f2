/*
 * Puts a title bar into a parent node, with a picture or text as title and a button that tells the
 * rules. Both kinds share one generic base, which attaches the layout and sets it up in its
 * constructor; the static create methods build layout and wrapper together. Loading the module
 * registers both create methods as openers, so other code can show a title by opener name.
 */
import { addOpeners } from '../../core/data/registry/openers';
import type { HtmlLabel, Node } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { CommonTitle1UI, CommonTitle2UI } from './CommonTitle.ui';
import { tellRules } from './tellRules';

type TitleUI = CommonTitle1UI | CommonTitle2UI;

/** A title bar with a button for the rules. */
class CommonTitle<UI extends TitleUI> {
  constructor(
    readonly ui: UI,
    parent: Node,
    title: string,
    readonly smid: number,
  ) {
    parent.addChild(ui);
    ui.img_title.skin = title;
    // An smid of 0, the default of both create methods, means no rules: the button stays hidden
    // and gets no handler.
    ui.btn_sm.visible = smid > 0;
    if (smid > 0) tellRules(ui.btn_sm, smid);
  }

  imgTitleVisible(visible: boolean): void {
    this.ui.img_title.visible = visible;
  }

  smVisible(visible: boolean): void {
    this.ui.btn_sm.visible = visible;
  }
}

/** The title bar of a full window; its title is a picture or a text. */
export class CommonTitle1 extends CommonTitle<CommonTitle1UI> {
  /**
   * Runs after the base constructor has returned, so `ui` is already set here.
   */
  private readonly html_title: HtmlLabel = UIHelp.HDEInit(this.ui.lb_title);

  static create(parent: Node, title: string, smid = 0): CommonTitle1 {
    return new CommonTitle1(new CommonTitle1UI(), parent, title, smid);
  }

  labelTitle(html: string): void {
    // The text title is laid out hidden, so setting the html alone would show nothing. A title
    // picture stays as it is.
    this.html_title.parent!.visible = true;
    this.html_title.html = html;
  }
}

/** The title plate over a scene. */
export class CommonTitle2 extends CommonTitle<CommonTitle2UI> {
  static create(parent: Node, title: string, smid = 0): CommonTitle2 {
    return new CommonTitle2(new CommonTitle2UI(), parent, title, smid);
  }
}

declare module '../../core/data/registry/openers' {
  interface Openers {
    CommonTitle1Show: typeof CommonTitle1.create;
    CommonTitle2Show: typeof CommonTitle2.create;
  }
}
// The create methods don't use `this`, so they can be handed over unbound.
addOpeners({ CommonTitle1Show: CommonTitle1.create, CommonTitle2Show: CommonTitle2.create });
