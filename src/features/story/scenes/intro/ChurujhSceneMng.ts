import { provide, use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import type { Point } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { pointAt } from '../../../../state/newbie/pointAt';
import { ChurujhLayer } from './ChurujhLayer';
import { ChurujhPiChai } from './ChurujhPiChai';
import { ChurujhStoryMng } from './ChurujhStoryMng';
import { CrjhPlotTagHelp, CrjhSceneTag } from './CrjhPlotTagHelp';
import { createEvent } from './churujhKinds';

/** The view that a scene plays in; the first one plays in the city itself. */
const PLACES: Partial<Record<CrjhSceneTag, { view: string; open: () => void }>> = {
  [CrjhSceneTag.kefang_2]: { view: 'churujhjq/ChurujhLayer', open: ChurujhLayer.create },
  [CrjhSceneTag.wdsyj_3]: { view: 'churujhjq/ChurujhPiChai', open: ChurujhPiChai.create },
  [CrjhSceneTag.picai_4]: { view: 'churujhjq/ChurujhPiChai', open: ChurujhPiChai.create },
};

const CHAPTER_MAP = 'fuben/FuBenMap';

/** Finds out which scene of the introduction the role has reached, and plays it. */
export class ChurujhSceneMng {
  private static inst: ChurujhSceneMng | null = null;

  static gInst(): ChurujhSceneMng {
    ChurujhSceneMng.inst ??= new ChurujhSceneMng();
    return ChurujhSceneMng.inst;
  }

  start(): void {
    if (!VexGlobal.USE_NEW_CRTROLE) return;
    const { scene, group } = CrjhPlotTagHelp.getCrjhPlotTag();
    let next = scene || CrjhSceneTag.wdsj_1;
    if (group > 0 && group >= lastGroup(scene)) {
      const campaign = use('PBfuben')?.msg_GC_3741;
      const isInCity = scene === CrjhSceneTag.wdsj_1;
      if (isInCity && campaign?.pass && !campaign.maxId) {
        UIOpen.FuBenShow?.();
        return;
      }
      if (!isInCity || campaign?.pass) next = scene + 1;
    }
    CrjhPlotTagHelp.crjhScnTag = next;
    this.play(next);
  }

  /** The role leaves the game; at its next login the scene begins anew. */
  stop(): void {
    ChurujhStoryMng.gInst().dispose();
  }

  /** Whether the new role is on the way from the city to its first chapter. */
  get leadsToCampaign(): boolean {
    return VexGlobal.USE_NEW_CRTROLE && CrjhPlotTagHelp.crjhScnTag === CrjhSceneTag.wdsj_1;
  }

  /** On the map of the chapters: points at the first one. */
  pointAtChapter(place: Point): void {
    const touched = () => {
      ChurujhStoryMng.gInst().dispose();
      UIOpen.FuBenShow?.();
    };
    pointAt(place, touched, { isForced: true });
  }

  /** The first chapter is over, and the introduction goes on in place of the map. */
  chapterOver(): void {
    UILayerMng.gInst().removeByName(CHAPTER_MAP);
    this.start();
  }

  private play(scene: CrjhSceneTag): void {
    const rows = rowsOf(scene);
    if (rows.length === 0) return;
    const place = PLACES[scene];
    place?.open();
    const player = ChurujhStoryMng.gInst();
    player.sceneEnded = () => {
      player.dispose();
      if (place) UILayerMng.gInst().removeByName(place.view);
      CrjhPlotTagHelp.savePlotTag(scene, lastGroup(scene));
      if (scene !== CrjhSceneTag.wdsj_1) this.start();
    };
    player.play(rows.map((id) => createEvent(id, TableMng.v_n('churujhjq', id, 'eventtype'))));
  }
}

function rowsOf(scene: CrjhSceneTag): string[] {
  const table = TableMng.getTB('churujhjq');
  return table.aIds.filter((id) => table.v_n(id, 'scenetag') === scene);
}

function lastGroup(scene: CrjhSceneTag): number {
  return Math.max(0, ...rowsOf(scene).map((id) => TableMng.v_n('churujhjq', id, 'grouptag')));
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    ChurujhSceneMng: typeof ChurujhSceneMng;
  }
}
provide('ChurujhSceneMng', ChurujhSceneMng);
