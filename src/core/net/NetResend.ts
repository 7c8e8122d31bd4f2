/** State of the connection that the socket, the main loop, the reconnection and the guide share. */
export class NetResend {
  /** 1 while a view builds its screen: the first request it sends then is remembered until it is answered. */
  static uiAddStatus: 0 | 1 = 0;
  /** A guide step: 0 none, 1 runs, 2 has sent a request and waits for the answer. */
  static newGuideCmdStt: 0 | 1 | 2 = 0;
  /** An automatic reconnection is under way. */
  static autoConn = false;
  /** Reconnections since the last login snapshot, and how many in a row go without asking the player. */
  static autoConn_Count = 0;
  static readonly autoConn_Max = 3;

  /** How to send a request again; the socket sets it, because it knows this class already. */
  static sendMsg: (cmd: number, message: object) => void = () => {};

  /** Commands that are sent again by themselves until they are answered. */
  static readonly reports = new Set<number>();

  private static checkRecCmd = 0;
  private static checkMsg: object | null = null;

  static StoreWantSendCmd(cmd: number, message: object): void {
    if (NetResend.uiAddStatus !== 1 || NetResend.reports.has(cmd)) return;
    NetResend.uiAddStatus = 0;
    NetResend.checkRecCmd = cmd;
    NetResend.checkMsg = message;
  }

  /** A message of this command has arrived. */
  static ResetCheckCmd(cmd: number): void {
    if (cmd === NetResend.checkRecCmd) NetResend.forget();
  }

  /** Whether this goes out again by itself after an automatic reconnection. */
  static willAsk(asked: unknown): boolean {
    return asked === NetResend.checkRecCmd;
  }

  /** After an automatic reconnection: sends the request that was never answered once more. */
  static ResAskMsg(): void {
    const cmd = NetResend.checkRecCmd;
    const message = NetResend.checkMsg;
    if (cmd <= 0 || !message) return;
    console.log('自动重连成功后，重新请求协议==》', cmd);
    NetResend.forget();
    NetResend.sendMsg(cmd, message);
  }

  /** The next account must not ask for what the last one wanted to see. */
  static forget(): void {
    NetResend.checkRecCmd = 0;
    NetResend.checkMsg = null;
  }
}
