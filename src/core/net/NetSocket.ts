import { type Method, platform, Socket } from '../../engine';
import { type CMsg, encode, isAnswered, pack, type RequestFields, unpack } from '../../proto';
import { DebugPanel } from '../host/DebugPanel';
import { callHost, hasHook } from '../host/Host';
import { VexGlobal } from '../host/VexGlobal';
import { GameUtil } from '../text/GameUtil';
import { SafeHandler } from '../time/SafeHandler';
import { FrameBuffer } from './FrameBuffer';
import { NetResend } from './NetResend';

export const HEARTBEAT = 1015;
const STEP_LOG = 4242;
/** A queue longer than this is handed out within one tick. */
const BACKLOG = 5;
const RULE = '====================';

/** States of the connection. */
export const CnnStatus = { none: 0, open: 1, closed: 2 } as const;

/** The one connection to the game server. It cuts the received bytes into envelopes; `GameMain` takes them out. */
export class NetSocket {
  private static inst: NetSocket | null = null;
  /** The message that was received last; views read it when they hear its command. */
  static currProto: object | null = null;

  cnnStatus: 0 | 1 | 2 = CnnStatus.none;
  /** The address of the last connection, which reconnections use. */
  sip = '';
  /** Attempts to reach the stored address since a connection opened. */
  reconcount = 0;
  /** A connection is being made or is open. */
  isConnectServer = false;
  /** The server doesn't know yet who is at this end of the connection. */
  awaitsLogin = false;
  /** The last sign of life of the server, on the clock of `platform.now()`. */
  lastProRec = -1;
  /** Received envelopes that wait for the main loop. */
  arrProto: CMsg[] = [];
  /** The main loop takes envelopes until none is left. */
  forceFlush = false;

  private socket: Socket | null = null;
  private frames = new FrameBuffer();
  /** Messages that only newer clients know; each is logged once. */
  private readonly unknown = new Set<number>();
  private caller: object | null = null;
  private callback: Method | null = null;

  static gInst(): NetSocket {
    NetSocket.inst ??= new NetSocket();
    return NetSocket.inst;
  }

  static isBreaking(): boolean {
    return NetSocket.gInst().cnnStatus !== CnnStatus.open;
  }

  /** Sends the request of a command; without a connection it is dropped. */
  static sendMsg<Command extends number>(cmd: Command, message: RequestFields<Command>): void {
    if (cmd !== HEARTBEAT) {
      if (NetResend.newGuideCmdStt === 1 && cmd !== STEP_LOG) NetResend.newGuideCmdStt = 2;
      NetResend.StoreWantSendCmd(cmd, message);
    }
    const { cnnStatus, socket } = NetSocket.gInst();
    if (cnnStatus !== CnnStatus.open) return;
    if (!socket) {
      console.log('网络没连接，发送个毛的数据;');
      return;
    }
    socket.send(frame(pack('CMsg', { cmd, data: encode(cmd, message) })));
    if (cmd === HEARTBEAT && VexGlobal.UNPRINT_HART_PRO) return;
    console.log('发送消息===》', cmd);
    if (GameUtil.printProto) console.log(`message >>  ${cmd},${JSON.stringify(GameUtil.printObjToJson(message))}`);
  }

  /** The callback gets 1 when the connection opens and 0 when it fails; it hears nothing of a close. */
  connect(address: string, caller: object | null, callback: Method | null): void {
    console.log('开始连接网络ip=', address);
    this.sip = address;
    this.cleanSocket();
    this.heardServer();
    this.cnnStatus = CnnStatus.none;
    this.caller = caller;
    this.callback = callback;
    NetResend.newGuideCmdStt = 0;
    this.isConnectServer = true;
    this.awaitsLogin = true;
    const url = `${address}/websocket`;
    const socket = new Socket();
    this.socket = socket;
    socket.once('open', this, this.onOpen);
    socket.on('message', this, this.onMessage);
    socket.once('close', this, this.onClose);
    socket.once('error', this, this.onError);
    socket.connect(url);
    DebugPanel.write(`开始连接网络connectUrl=${url}`);
  }

  connectByStoreIp(caller: object | null, callback: Method | null): void {
    this.reconcount++;
    this.connect(this.sip, caller, callback);
  }

  /** The heartbeat's answer and the login snapshot count as signs of life. */
  heardServer(): void {
    this.lastProRec = platform.now();
  }

  /** The oldest waiting envelope. */
  getMsg(): CMsg | null {
    const count = this.arrProto.length;
    if (count > BACKLOG) this.forceFlush = true;
    if (count <= 1) this.forceFlush = false;
    return this.arrProto.shift() ?? null;
  }

  /** Leaves the connection and forgets what it brought. `cnnStatus` stays. */
  cleanSocket(): void {
    this.arrProto = [];
    this.dropSocket();
  }

  /** Breaks the connection, so that the watchdog makes a new one. */
  breakOff(): void {
    this.cnnStatus = CnnStatus.closed;
    this.cleanSocket();
  }

  ResetCnnStatus(): void {
    this.cnnStatus = CnnStatus.none;
  }

  private dropSocket(): void {
    this.socket?.offAll();
    this.socket?.close();
    this.socket = null;
    this.isConnectServer = false;
    this.frames = new FrameBuffer();
  }

  private onOpen(): void {
    DebugPanel.write('网络正确建立连接;');
    this.cnnStatus = CnnStatus.open;
    this.reconcount = 0;
    this.heardServer();
    this.report(1);
  }

  private onClose(closing: { code: number; reason: string; wasClean: boolean }): void {
    console.log(`${RULE}=断线打印开始${RULE}`);
    DebugPanel.write(`websocket 断开: ${closing.code} ${closing.reason} ${closing.wasClean}`);
    console.log(closing);
    console.log(`${RULE}=断线打印结束${RULE}`);
    this.cnnStatus = CnnStatus.closed;
    this.isConnectServer = false;
    this.socket?.offAll();
  }

  private onError(): void {
    DebugPanel.write('连接出错;');
    this.isConnectServer = false;
    this.socket?.offAll();
    // An open connection was lost, which is the watchdog's business and not that of who made it.
    if (this.cnnStatus === CnnStatus.open) this.cnnStatus = CnnStatus.closed;
    else this.report(0);
  }

  private report(result: 0 | 1): void {
    SafeHandler.create(this.caller, this.callback).runWith(result);
  }

  private onMessage(data: Uint8Array | string): void {
    NetResend.newGuideCmdStt = 0;
    const bytes = typeof data === 'string' ? fromHostText(data) : data;
    if (!bytes) return;
    this.frames.add(bytes);
    for (let body = this.frames.take(); body; body = this.frames.take()) this.receive(body);
    if (this.frames.broken) this.loseConnection();
  }

  private receive(body: Uint8Array): void {
    const envelope = readEnvelope(body);
    if (!envelope) return;
    if (!isAnswered(envelope.cmd)) {
      this.skip(envelope.cmd);
      return;
    }
    if (envelope.cmd !== HEARTBEAT) console.log(`时间(${envelope.time})收到协议，协议号为==》${envelope.cmd}`);
    this.arrProto.push(envelope);
  }

  private skip(unknown: number): void {
    if (this.unknown.has(unknown)) return;
    this.unknown.add(unknown);
    console.log('no message has the number', unknown);
  }

  /** Nothing after a broken length can be read, so the watchdog has to connect anew. */
  private loseConnection(): void {
    console.error('broken frame length, the connection is dropped');
    this.dropSocket();
    this.cnnStatus = CnnStatus.closed;
  }
}

NetResend.sendMsg = NetSocket.sendMsg;

function frame(body: Uint8Array): Uint8Array {
  const bytes = new Uint8Array(4 + body.length);
  new DataView(bytes.buffer).setInt32(0, body.length);
  bytes.set(body, 4);
  return bytes;
}

/** Some hosts hand binary messages over as Base64 text, together with a hook that reads it. */
function fromHostText(text: string): Uint8Array | null {
  if (!hasHook('zfbbase64ToArrayBuffer')) return null;
  return new Uint8Array(callHost('zfbbase64ToArrayBuffer', text) as ArrayBuffer);
}

function readEnvelope(body: Uint8Array): CMsg | null {
  try {
    return unpack('CMsg', body);
  } catch (error) {
    console.error('a frame that cannot be read is skipped', error);
    return null;
  }
}
