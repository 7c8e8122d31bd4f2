// The mailbox.

import { addOpeners } from '../../../core/data/registry/openers';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { Mail } from './Mail';
import { PBmail } from './PBmail';

const openers = { MailShow: Mail.create };

declare module '../../../core/data/registry/openers' {
  interface Openers extends MailOpeners {}
}
type MailOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(PBmail);
