/** What a draw is paid with; also the row of table `zhaomu` with its price. */
export enum ChouType {
  TongBi = 2,
  YuanBao = 3,
}

export enum ChouNum {
  Yi = 1,
  Wu = 5,
}

/** What really pays: a resource, tokens, or tokens with yuanbao for the missing ones. */
export enum ResType {
  Res = 0,
  Tool = 1,
  ToolYb = 2,
}
