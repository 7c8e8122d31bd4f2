// The mailbox.
import { ProtoReg } from '../../core/ProtoReg';
import { addOpeners } from '../../core/registry/openers';
import { Mail } from './Mail';
import { PBmail } from './PBmail';

const openers = { MailShow: Mail.create };

declare module '../../core/registry/openers' {
  // The interface takes its members from `openers`, so a window added there is typed without a
  // second list.
  interface Openers extends MailOpeners {}
}
type MailOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBmail);
