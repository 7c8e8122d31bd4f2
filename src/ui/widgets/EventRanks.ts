import type { Button, Label, LayoutView, List, Sprite } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../framework/UILayer';
import { type EventPlace, EventRankRow } from './EventRankRow';
import type { EventRankRowUI } from './EventRankRow.ui';

interface EventRanksUI extends LayoutView {
  btn_rankgr: Button;
  btn_rankbh: Button;
  lb_column: Label;
  lst_cnt: List<EventRankRowUI>;
  sp_my: Sprite;
}

/** Free places are listed up to here. */
const LEAST_ROWS = 6;

/** All places of an event with their rewards; its layout comes from `eventRanks`. */
export abstract class EventRanks<UI extends EventRanksUI> extends UILayer<UI> {
  private readonly own = new EventRankRow();

  constructor(
    layout: LayoutClass<UI>,
    private isGuild: boolean,
  ) {
    super(layout);
  }

  /** The heading of the names. */
  protected abstract columnOf(isGuild: boolean): string;
  /** Null until the server has told who holds them. */
  protected abstract placesOf(isGuild: boolean): EventPlace[] | null;
  protected abstract freePlace(rank: number, isGuild: boolean): EventPlace;
  protected abstract ownPlace(isGuild: boolean): EventPlace;

  /** Hook: so many places are listed at least. */
  protected leastRows(_isGuild: boolean): number {
    return LEAST_ROWS;
  }

  override init(): void {
    super.init();
    this.ui.sp_my.addChild(this.own);
    UIHelp.AddClick(this.ui.btn_rankgr, this, this.draw, [false]);
    UIHelp.AddClick(this.ui.btn_rankbh, this, this.draw, [true]);
    this.shows(() => this.draw());
  }

  protected draw(isGuild = this.isGuild): void {
    const { ui } = this;
    this.isGuild = isGuild;
    ui.btn_rankgr.selected = !isGuild;
    ui.btn_rankbh.selected = isGuild;
    ui.lb_column.text = this.columnOf(isGuild);
    const places = this.placesOf(isGuild);
    while (places && places.length < this.leastRows(isGuild)) places.push(this.freePlace(places.length + 1, isGuild));
    UIHelp.fillList(ui.lst_cnt, EventRankRow, places);
    this.own.visible = places !== null;
    if (places) this.own.refreshData(this.ownPlace(isGuild));
  }
}
