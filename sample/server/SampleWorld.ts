import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { type AssetOptions, Assets } from '../assets/Assets';
import { fontFiles, fontStyles } from '../assets/fonts';
import { readName } from '../assets/versions';
import { GameServer, type ServerOptions } from './core/GameServer';
import { readForm, sendFile, sendText } from './core/http';
import { features } from './features';
import { thankFor } from './features/events/questionnaire';
import { hostScript } from './login/host';
import { LoginServer } from './login/LoginServer';

/** Where there is none, the client goes on as after its end. */
const FILMS = 'resself/video/';

export type WorldOptions = AssetOptions & ServerOptions;

/** The game's own server, data and art on one address, small and the same at each start. */
export class SampleWorld {
  readonly assets: Assets;
  readonly login: LoginServer;
  readonly game: GameServer;

  constructor(options: WorldOptions = {}) {
    this.assets = new Assets(options);
    this.game = new GameServer(new Map(this.assets.originals.map((table) => [table.name, table])), features, options);
    const masked = this.assets.tables.find(({ name }) => name === 'maskword')?.rows ?? [];
    this.login = new LoginServer(
      masked.map(([, word = '']) => word),
      (account) => this.game.players.get(account)?.level ?? 0,
      (rid) => thankFor(this.game, rid),
    );
  }

  /** Adds the game server to a web server. */
  attach(server: Pick<Server, 'on'>): void {
    server.on('upgrade', this.game.upgrade);
  }

  /** Forgets all roles but those that are there at the start. */
  reset(): void {
    this.game.reset();
  }

  /** A step of a web server: answers what belongs to the game and leaves the rest to `next`. */
  readonly handle = (request: IncomingMessage, response: ServerResponse, next: () => void): void => {
    // The developer's page is the player's own; only its settings differ, which go by the address.
    request.url = request.url?.replace(/^\/dev\.html(?=$|\?)/, '/index.html');
    this.answer(request, response).then(
      (answered) => {
        if (!answered) next();
      },
      (error: unknown) => {
        console.error(`${request.method} ${request.url}:`, error);
        if (response.headersSent) response.destroy();
        else sendText(response, 500, 'The sample world could not answer.');
      },
    );
  };

  close(): Promise<void> {
    this.game.close();
    return this.assets.close();
  }

  private async answer(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const name = decodeURI(new URL(request.url ?? '/', 'http://local').pathname).slice(1);
    if (name.startsWith('login/')) {
      const answer = this.login.answer(name.slice(6), await readForm(request), request.headers.host ?? '');
      sendText(response, answer === undefined ? 404 : 200, answer ?? 'unknown');
      return true;
    }
    if (request.method !== 'GET' && request.method !== 'HEAD') return false;

    const made = await this.makeFile(name);
    if (made !== undefined) {
      sendFile(request, response, { name, body: Buffer.from(made) });
      return true;
    }
    const font = fontFiles().get(name);
    if (font) {
      sendFile(request, response, { name, body: font(), fixed: true });
      return true;
    }
    const { path, versioned } = readName(name);
    const body = await this.assets.read(path);
    if (body) sendFile(request, response, { name: path, body, fixed: versioned });
    else if (path.startsWith(FILMS)) response.writeHead(204).end();
    else return false;
    return true;
  }

  private async makeFile(name: string): Promise<string | undefined> {
    if (name === 'host.js') return hostScript();
    if (name === 'fonts/sans.css') return fontStyles('Noto Sans SC');
    if (name === 'fonts/login.css') return this.assets.titleFonts.first();
    // What is declared last counts: the whole font is for characters that nobody has foreseen.
    if (name === 'fonts/titles.css') return `${fontStyles('Noto Serif SC')}\n${await this.assets.titleFonts.all()}`;
    if (name === 'fonts/fonts.css') return `${fontStyles('Noto Sans SC')}\n${fontStyles('Noto Serif SC')}`;
    if (/^version\d+\.json$/.test(name)) return JSON.stringify(await this.assets.versions());
    if (name === 'version.json') return JSON.stringify(await this.assets.fileNames());
    return undefined;
  }
}
