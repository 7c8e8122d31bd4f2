/**
 * The smallest login and game server that lets a player in: PORT=9000 npx tsx sample/smallest.ts. A beginning for a server
 * of one's own; it keeps nothing, and believes everybody who he is as long as `mayEnter` isn't written.
 */
import { createServer, type Server } from 'node:http';
import { fileURLToPath } from 'node:url';
import { WebSocketServer } from 'ws';
import { AttrId } from '../src/defs/GameEnum';
import { HTTP_PATHS } from '../src/defs/Installation';
import { type Push, type PushFields, readFrames, writeFrame } from './server/core/wire';

const HERO = 1000002;
const LEVEL = 30;
/** The stage behind him, with its stories: without it a role begins with the first story of the game. */
const STAGE = 6005;
const STORY = 6_005_511;

/** Ask the platform here whether `authkey`, the page's LOGIN_KEY, belongs to the account. */
function mayEnter(_account: string, _authkey: string): boolean {
  return true;
}

export function smallestServer(): Server {
  const server = createServer((request, response) => {
    response.setHeader('Access-Control-Allow-Origin', '*');
    const isList = [HTTP_PATHS.askLoginServer, HTTP_PATHS.askServerListUrl].some((path) => request.url === `/${path}`);
    const list = [{ id: 1, sid: 1, name: 'First', status: 1, ip: request.headers.host, lv: 1 }];
    response.end(isList ? JSON.stringify({ list }) : '');
  });
  new WebSocketServer({ server, path: '/websocket' }).on('connection', (socket) => {
    const send = <C extends Push>(command: C, fields: PushFields<C>) =>
      socket.send(writeFrame(command, fields, Date.now()));
    socket.on('message', (bytes: Buffer) => {
      for (const { command, fields } of readFrames(bytes)) {
        if (command === 1015) send(1015, {});
        if (command !== 1001) continue;
        const { account, authkey } = fields as { account: string; authkey: string };
        if (!mayEnter(account, authkey)) {
          send(1005, { type: 5, content: 'Not you.' });
          continue;
        }
        const role = { roleName: account, svrIndex: 1, xiakeId: HERO, rid: account, createRoleTime: 0 };
        const trunkData = { pass: STAGE, plotId: STORY, shuiGe: 0, maxId: Math.floor(STAGE / 1000) };
        send(1001, { ...role, trunkData, roleAttr: { attrs: [{ key: AttrId.Lv, value: String(LEVEL) }] } });
      }
    });
  });
  return server;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) smallestServer().listen(Number(process.env.PORT ?? 9000));
