import { ShuomParaUI } from './Shuoming.ui';

/** The title of a block of rules. */
export class ShuomPara extends ShuomParaUI {
  constructor(title: string) {
    super();
    this.laDes.text = title;
  }
}
