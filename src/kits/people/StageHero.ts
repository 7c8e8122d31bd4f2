/*
 * Shows one hero on a stage: name, job pictures and animated figure, all looked up in table
 * `xiake` by his number. The nodes belong to the caller; only the children of sp_model are made
 * and destroyed here.
 */
import { TableMng } from '../../core/data/TableMng';
import { GameColor } from '../../core/text/GameColor';
import type { Image, Label, Node } from '../../engine';
import { SkeletonMng } from '../../gfx/skeleton/SkeletonMng';
import { setGenZhiyeBgSkin, setGenZhiyeSkin } from '../../ui/heroes/heroPictures';

/** Of the pictures of a hero's job. */
const SMALL_ICON = 2;

interface HeroNodes {
  readonly sp_model: Node;
  readonly lb_name: Label;
  readonly img_job: Image;
  readonly img_plate: Image;
}

/** The hero who waits on a stage of a trial. */
export class StageHero {
  private model = 0;

  constructor(
    private readonly nodes: HeroNodes,
    private readonly scale: number,
  ) {}

  show(hero: number): void {
    const { sp_model, lb_name, img_job, img_plate } = this.nodes;
    const quality = TableMng.v_n('xiake', hero, 'pinzhi');
    lb_name.text = TableMng.v_s('xiake', hero, 'name');
    lb_name.color = GameColor.getColorScene(quality);
    setGenZhiyeSkin(img_job, hero, SMALL_ICON);
    setGenZhiyeBgSkin(img_plate, hero, quality);
    const model = TableMng.v_n('xiake', hero, 'moxingid');
    // The texts and pictures are set before this, since another hero may have the same model. Only
    // the skeleton is kept when the number is unchanged.
    if (model === this.model) return;
    this.model = model;
    sp_model.destroyChildren();
    // Model 0 leaves the place empty.
    if (model) SkeletonMng.addXiaKeZS(model, sp_model, 0, 0, this.scale);
  }
}
