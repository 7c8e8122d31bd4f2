/*
 * Shows a single tip for the sweep button and flies its icon there. Landing reports, closes the
 * tip, lets the chapter maps show their button and, one flight time later, tells the newbie guide.
 * The guide thus hears of the closing first and of the button second.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { report } from '../../../core/net/request';
import { clock, type Node, type Point } from '../../../engine';
import { UILayerMng } from '../../../framework/UILayerMng';
import { FuncBtnHelp } from '../../../state/FuncBtnHelp';
import { OpenTipLayer } from './OpenTipLayer';

const BUTTON = 'btn_saodang';
/** Where the button lies when the campaign isn't open. */
const PLACE: Point = { x: 813, y: 337 };

/** The map of a chapter, which keeps its sweep button back until the tip has ended. */
interface SweepMap {
  saoDangShow(shown: boolean): void;
}

/**
 * Goes by the method's presence, so a layer needs no import or common base class to be told.
 */
function isSweepMap(view: object): view is SweepMap {
  return 'saoDangShow' in view;
}

/**
 * Takes the first match among the open layers. Layers without a scene are passed over, and no
 * match gives undefined.
 */
function sweepButton(): Node | undefined {
  const scenes = UILayerMng.gInst()
    .getAllLayer()
    .map(({ scene }) => scene);
  return scenes.map((scene) => scene?.named(BUTTON)).find((button) => button !== undefined);
}

/** Announces that won stages of the campaign can be swept. */
export class SysOpenTipSaodang extends OpenTipLayer {
  static create(): void {
    new SysOpenTipSaodang().open();
  }

  override init(): void {
    super.init();
    this.present(FuncBtnHelp.getIconPath('icon_saodang'), FuncBtnHelp.getNamePath('xgnkq_word_40'));
  }

  override dispose(): void {
    // A second call would send the closing event to the guide twice.
    if (this.isdelete) return;
    super.dispose();
    EventMng.instance.event(EventMng.NewbieCloseOpensys);
  }

  protected override next(): void {
    const button = sweepButton();
    // The fixed place is measured below the top bar: with a bar of 40, y becomes 337 + 40 = 377.
    const target = button ? FuncBtnHelp.getGlobalPos(button) : { x: PLACE.x, y: PLACE.y + ScreenAdapt.getTopBarH() };
    this.ui.spr_hide.visible = false;
    // `time` is assigned only once `fly` has returned, so the callback that reads it must run
    // later, not within that call.
    const time = this.fly(target, () => {
      report(3747, {});
      this.close();
      const campaign = use('FuBenHelp');
      if (campaign) campaign.playAnimSD = false;
      for (const view of UILayerMng.gInst().getAllLayer()) if (isSweepMap(view)) view.saoDangShow(true);
      // Runs on the global clock with `EventMng` as its owner, since this layer is already closed
      // by then.
      clock.once(time, EventMng.instance, () => EventMng.instance.event(EventMng.NewbieSaodangShow));
    });
  }
}
