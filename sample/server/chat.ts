import { AttrId, ChatChannel } from '../../src/defs/GameEnum';
import { type Fields, TipEnum } from '../../src/proto';
import type { ChatMsgData, ChatPlayerData, ShowRole } from '../../src/proto/gen/types';
import { chatLines } from './chatLines';
import { travellerById, travellersOf } from './crowd';
import type { GameServer } from './GameServer';
import { guildOf } from './guilds';
import { type Player, perPlayer } from './Player';
import { looksOf } from './role';

type Line = Fields<ChatMsgData>;
type Voice = Fields<ChatPlayerData>;

/** Channels that everybody hears. */
const PUBLIC: readonly number[] = [ChatChannel.world, ChatChannel.kuafu];
const KEPT = 40;
const LONGEST = 200;
const TALK_PAUSE = 25_000;
const REPLY_AFTER = 2_500;
const VOICE = 2;
const LARGEST_VOICE = 200_000;
const BACKLOG = 12;
const BACKLOG_PAUSE = 140;
/** Switches of the player: what he doesn't want to hear. */
const NO_SYSTEM = 1;
const NO_WORLD = 2;

const chatOf = perPlayer(() => ({ off: new Set<number>(), conversations: [] as Line[] }));

function travellerVoice({ rid, name, modelId, title, zizhi }: ShowRole): Voice {
  return { rid, name, image: modelId, title, pinzhi: zizhi, svrId: 1 };
}

function playerVoice(player: Player): Voice {
  const { head, title, frame } = looksOf(player);
  const power = String(player.get(AttrId.Power));
  const looks = { image: head, title, headBox: frame, lv: player.level, power };
  return { rid: player.rid, name: player.name, ...looks, pinzhi: 2, svrId: 1 };
}

/** The chat: what players say, and the travellers who talk among themselves. */
export function chat(server: GameServer): void {
  let history: Line[] = [];
  /** What was said in public, by the voices' ids. */
  const voices = new Map<string, Uint8Array>();
  let talk: NodeJS.Timeout | undefined;

  const draw = <T>(list: readonly T[]): T => list[Math.floor(server.random() * list.length)]!;
  const anybody = () => draw(travellersOf(server));

  const say = (line: Line): void => {
    history = [...history, line].slice(-KEPT);
    for (const player of server.online) {
      if (line.channel !== ChatChannel.world || !chatOf(player).off.has(NO_WORLD) || line.sender?.rid === player.rid) {
        player.send(1401, { msgData: line });
      }
    }
  };

  const whisper = (player: Player, line: Line): void => {
    const chat = chatOf(player);
    chat.conversations = [...chat.conversations, line].slice(-KEPT);
    player.send(1401, { msgData: line });
  };

  /** A guild keeps to itself, and somebody in it always answers. */
  const sayInGuild = (player: Player, line: Line): void => {
    const own = guildOf(server, player.rid);
    if (!own) return;
    const tell = (said: Line): void => {
      for (const other of server.online) {
        if (own.members.some(({ rid }) => rid === other.rid)) other.send(1401, { msgData: said });
      }
    };
    tell(line);
    const others = own.members.flatMap(({ rid }) => travellerById(server, rid) ?? []);
    const answer = () => tell(travellerLine(ChatChannel.sect, draw(chatLines.guild), draw(others)));
    if (others.length > 0) setTimeout(answer, REPLY_AFTER).unref();
  };

  const travellerLine = (channel: number, msg: string, who: ShowRole, timeStamp = server.seconds()): Line => ({
    channel,
    msg,
    timeStamp,
    msgType: 1,
    sender: travellerVoice(who),
  });

  const announce = (): void => {
    const content = draw(chatLines.system).replace('{0}', `<font color='#28619a'>${anybody().name}</font>`);
    for (const player of server.online) {
      if (!chatOf(player).off.has(NO_SYSTEM)) player.send(1005, { type: TipEnum.CHAT, content });
    }
  };

  /** As long as anybody listens. */
  const talkOn = (): void => {
    if (server.online.length === 0) {
      clearInterval(talk);
      talk = undefined;
    } else if (server.random() < 0.25) announce();
    else say(travellerLine(ChatChannel.world, draw(chatLines.world), anybody()));
  };

  server.atReset(() => {
    const first = server.seconds() - BACKLOG * BACKLOG_PAUSE;
    history = chatLines.world
      .slice(0, BACKLOG)
      .map((text, i) => travellerLine(ChatChannel.world, text, anybody(), first + i * BACKLOG_PAUSE));
  });

  server.atLogin(() => ({ emotion: { emoteIds: [] } }));

  server.afterLogin((player) => {
    const chat = chatOf(player);
    if (player.level > 1 && chat.conversations.length === 0) {
      const friends = travellersOf(server).slice(0, 3);
      chat.conversations = friends.map((friend, i) =>
        travellerLine(ChatChannel.private, chatLines.private[i]!, friend, server.seconds() - 900 + i * 60),
      );
    }
    player.send(1403, {
      msgData: [...history, ...chat.conversations],
      setting: [1, 2, 3, 4].map((id) => ({ id, set: chat.off.has(id) })),
    });
    talk ??= setInterval(talkOn, TALK_PAUSE).unref();
  });

  /** Everybody fetches a public voice on his own. Somebody in the hills answers with an echo. */
  const speak = (line: Line, bytes: Uint8Array): void => {
    const voiceId = String(1_000_000 + voices.size);
    voices.set(voiceId, bytes);
    say({ ...line, voiceId });
    if (!travellerById(server, line.sender?.rid ?? '')) {
      const echo = () => speak({ ...line, timeStamp: server.seconds(), sender: travellerVoice(anybody()) }, bytes);
      setTimeout(echo, REPLY_AFTER).unref();
    }
  };

  server.on(1401, (player, { channel, msg, msgType, rid, voiceData, voiceLength }) => {
    const isVoice = msgType === VOICE;
    if (isVoice ? !voiceData.length || voiceData.length > LARGEST_VOICE : !msg.trim() || msg.length > LONGEST) return;
    const line: Line = { channel, msg, msgType, voiceLength, timeStamp: server.seconds(), sender: playerVoice(player) };
    if (PUBLIC.includes(channel)) {
      if (isVoice) speak(line, voiceData);
      else say(line);
    }
    if (channel === ChatChannel.sect && !isVoice) sayInGuild(player, line);
    if (channel !== ChatChannel.private) return;
    const other = [...server.players.values()].find((someone) => someone.rid === rid && someone !== player);
    const traveller = travellerById(server, rid);
    const receiver = other ? playerVoice(other) : traveller && travellerVoice(traveller);
    if (!receiver) return;
    const whispered = { ...line, receiver, ...(isVoice ? { voiceData } : {}) };
    whisper(player, whispered);
    if (other) whisper(other, whispered);
    if (!traveller) return;
    const answer = () => whisper(player, travellerLine(channel, draw(chatLines.private), traveller));
    setTimeout(answer, REPLY_AFTER).unref();
  });

  server.on(1402, (player, { rid }) => {
    const chat = chatOf(player);
    chat.conversations = chat.conversations.map((line) => (line.sender?.rid === rid ? { ...line, read: 1 } : line));
  });

  server.on(1404, (player, { id }) => {
    const { off } = chatOf(player);
    if (!off.delete(id)) off.add(id);
    player.send(1404, { setting: { id, set: off.has(id) } });
  });

  server.on(1406, (player, { voiceId }) => {
    const voiceData = voices.get(voiceId);
    if (voiceData) player.send(1406, { voiceId, voiceData });
  });

  server.on(1407, (player, { rid }) => {
    const chat = chatOf(player);
    chat.conversations = chat.conversations.filter((line) => !(line.sender?.rid === rid || line.receiver?.rid === rid));
  });
}
