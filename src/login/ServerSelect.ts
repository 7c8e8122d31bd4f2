/*
 * Shows the servers that `ServerHelp` holds and lets the player pick one. Opening the view draws
 * the known list at once and then asks for a newer one, unless that was done a moment ago. Rows
 * and choices are found by index in `ServerHelp.list`, so the displayed array must be that same
 * list in the same order.
 */
import { say } from '../core/data/registry/prompts';
import { VexHttp } from '../core/net/VexHttp';
import { GameUtil } from '../core/text/GameUtil';
import { Lang } from '../core/text/Lang';
import { platform } from '../engine';
import { UIHelp } from '../framework/UIHelp';
import { view } from '../framework/view';
import { SERVER_CLOSED, ServerHelp, statusColor } from './ServerHelp';
import { type ServerRowUI, ServerSelectUI } from './ServerSelect.ui';

/**
 * Serves both as the least gap between requests when the view is opened again and as the wait
 * before a retry.
 */
const ASK_GAP = 5000;

/** The servers to choose from. */
export class ServerSelect extends view(ServerSelectUI) {
  /** When the list was last asked for; 0 is long ago. */
  static askServerTime = 0;

  override init(): void {
    super.init();
    UIHelp.ListCommonInit(this.ui.list_server, null, {
      onRender: (row, index) => this.showRow(row, index),
      onSelect: (index) => this.choose(index),
    });
    this.showList();
    const last = ServerSelect.askServerTime;
    // With a last request at 10000, opening at 14000 only shows the known list, while opening at
    // 15000 asks again.
    if (last === 0 || platform.now() - last >= ASK_GAP) this.askServers();
  }

  private askServers(): void {
    // Static, so the gap outlives this view and counts for the next one opened.
    ServerSelect.askServerTime = platform.now();
    ServerHelp.ask(VexHttp.askServerListUrl, this, (usable) => {
      if (usable) this.showList();
      else this.after(ASK_GAP, () => this.askServers());
    });
  }

  private showList(): void {
    this.ui.list_server.array = ServerHelp.list;
    this.ui.lb_empty.visible = ServerHelp.list.length === 0;
  }

  private showRow(row: ServerRowUI, index: number): void {
    const server = ServerHelp.list[index];
    if (!server) return;
    row.lb_name.text = server.name;
    row.lb_dot.color = statusColor(server);
    row.lb_status.text = Lang.v('serverinfo', server.status === SERVER_CLOSED ? 'zhuangtaigb' : 'zhuangtaikf');
    row.lb_role.text = server.lv > 0 ? GameUtil.format(Lang.v('serverinfo', 'juesedj'), server.lv) : '';
  }

  private choose(index: number): void {
    const server = ServerHelp.list[index];
    if (!server) return;
    // A closed server is neither chosen nor remembered: the row's selection is undone and the view
    // stays open for another choice.
    if (server.status === SERVER_CLOSED) {
      this.ui.list_server.selectedIndex = -1;
      say(Lang.v('serverinfo', 'fuwuqigb'));
      return;
    }
    ServerHelp.selectServer(server);
    this.close();
  }
}
