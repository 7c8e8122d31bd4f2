// What an installation may set differently: where its login and report server answers, and who tests it.

/** Accounts with this in their name may skip stories and fights while the GM switch is on. */
export const TEST_ACCOUNT = 'ceshi';

/** Paths of the login and report server, behind its base address. */
export const HTTP_PATHS = {
  /** Server list and login server, asked for at the start. */
  askLoginServer: 'askLoginServer',
  /** Server list of the server selection. */
  askServerListUrl: 'askServerListUrl',
  /** Notice of the login view. */
  loginNotice: 'loginNotice',
  /** Name and level of a player. */
  reportName: 'reportName',
  /** How far a new player got. */
  sendPointUrl: 'sendPointUrl',
  /** Failures of the client. */
  reportError: 'reportError',
  /** Checks of chat lines and free texts. */
  chatCheck: 'chatCheck',
  /** Checks of names. */
  createName: 'createName',
  /** Answers to questionnaires. */
  youjinagwj: 'youjinagwj',
  /** Phone binding. */
  getsign: 'getsign',
  /** Notice about payments, which the host asks for. */
  payNotice: 'payNotice',
} as const;
