/*
 * Builds the Portuguese wording of the two-factor settings widget as one flat map from text key to
 * text. The map has three sources: the wording shared through the shell, passed through
 * withPrefix; a small set of labels and notes handed to forEachMethod; and the texts written out
 * here for the common screen and for the SMS, e-mail and app flows. The work is done once, when
 * the module loads, and the finished map is the default export. The English texts are imported as
 * a type alone, so they serve the compile-time check and leave nothing at run time.
 */
import shared from "#shell/two-factor/texts/pt";
import { withPrefix } from "#shell/two-factor/withPrefix";
import { forEachMethod } from "../methods/forEachMethod";
import type en from "./en";

/**
 * Order matters here: in an object literal a later key replaces an equal earlier one, so a text
 * written out below wins over one from either spread. The satisfies check turns a required key of
 * the English texts that is lacking here into a compile error. Taking check from shared.verify
 * keeps that label in step with the shared wording. The text "{0}" is nothing but a placeholder
 * and must keep it, or the value put there would not show. The wording follows the usage of
 * Portugal, as in "palavra-passe" and "telemóvel", so new texts should too.
 */
export default {
  ...withPrefix("pw-ts-", shared),
  ...forEachMethod({
    check: shared.verify,
    switchOn: "Ativar",
    switchOff: "Desativar",
    codeStep: "Código",
    lastStep: "Concluir",
    smsNote: "A mensagem pode demorar um minuto. Não revele o código a ninguém.",
    emailNote: "Não chegou? Veja a pasta de spam. Não revele o código a ninguém.",
  }),
  "pw-ts-title": "Proteção de dois fatores",
  "pw-ts-enable-select-text":
    "Além da palavra-passe, vamos pedir um código curto, só seu, para que mais ninguém use a sua conta. Como quer recebê-lo?",
  "pw-ts-missing-sms":
    "Os códigos por SMS precisam de um número de telefone, e a sua conta ainda não tem nenhum. Adicione-o primeiro no perfil.",
  "pw-ts-missing-email":
    "Os códigos por e-mail precisam de um endereço, e a sua conta ainda não tem nenhum. Adicione-o primeiro no perfil.",
  "tfa-sms": "SMS",
  "tfa-email": "E-mail",
  "tfa-google-authenticator": "App de autenticação",
  "tfa-one-time-password": "Palavra-passe de uso único",
  "pw-ts-enable-tfa-authentication": "Continuar",
  "pw-ts-next-step": "Seguinte",
  "pw-ts-prev-step": "Voltar",
  "pw-ts-code-field-placeholder": "Introduza o código",
  "pw-ts-ask-code-desc": "Para guardar a escolha, peça um código e introduza-o aqui.",
  "pw-ts-operations-changed": "A sua escolha foi guardada.",
  "pw-ts-code-change-type-error": "Não foi possível alterar a proteção como pediu. Tente novamente.",

  "pw-ts-enable-sms-title": "Códigos por SMS",
  "pw-ts-sms-phone-number-field": "O seu número de telefone",
  "pw-ts-sms-code-field": "Código do SMS",
  "tfa-enable-sms-enter-phone-page-step": "Número",
  "tfa-enable-sms-enter-phone-page-desc":
    "Primeiro enviamos um código para este número, para confirmar que o recebe.",
  "tfa-enable-sms-enter-phone-page-note": "Já não é o seu número? Altere-o primeiro no perfil.",
  "tfa-enable-sms-enter-code-page-desc": "Introduza o código do nosso SMS.",
  "tfa-enable-sms-complete-page-desc":
    "O código está certo. Ative a proteção e passará a receber os códigos por SMS.",
  "pw-ts-disable-sms-authentication": "Proteção de dois fatores por SMS",
  "pw-ts-disable-sms-title": "Desativar códigos por SMS",
  "tfa-disable-sms-enter-phone-page-desc":
    "Para confirmar a sua identidade, enviamos mais um código para este número.",
  "tfa-disable-sms-complete-page-desc":
    "Introduza o código do nosso SMS. Depois, só a palavra-passe protege a sua conta.",

  "pw-ts-enable-email-title": "Códigos por e-mail",
  "pw-ts-email-address-field": "O seu endereço de e-mail",
  "pw-ts-email-code-field": "Código do e-mail",
  "tfa-enable-email-enter-address-page-step": "Endereço",
  "tfa-enable-email-enter-address-page-desc":
    "Primeiro enviamos um código para este endereço, para confirmar que o recebe.",
  "tfa-enable-email-enter-address-page-note": "Já não é o seu endereço? Altere-o primeiro no perfil.",
  "tfa-enable-email-enter-code-page-desc": "Introduza o código do nosso e-mail.",
  "tfa-enable-email-complete-page-desc":
    "O código está certo. Ative a proteção e passará a receber os códigos por e-mail.",
  "pw-ts-disable-email-authentication": "Proteção de dois fatores por e-mail",
  "pw-ts-disable-email-title": "Desativar códigos por e-mail",
  "tfa-disable-email-enter-address-page-desc":
    "Para confirmar a sua identidade, enviamos mais um código para este endereço.",
  "tfa-disable-email-complete-page-desc":
    "Introduza o código do nosso e-mail. Depois, só a palavra-passe protege a sua conta.",

  "pw-ts-enable-google-title": "Códigos de uma app",
  "pw-ts-google-code-field": "Código da app",
  "tfa-enable-google-download-app-page-step": "App",
  "tfa-enable-google-download-app-page-desc":
    "Uma app de autenticação cria os códigos no seu telemóvel, mesmo sem rede. Instale uma gratuitamente ou, se já a tiver, continue.",
  "pw-ts-app-store": "App Store",
  "pw-ts-app-store-devices": "Para iPhone e iPad",
  "pw-ts-google-play": "Google Play",
  "pw-ts-google-play-devices": "Para Android",
  "tfa-enable-google-scan-qr-page-step": "Código QR",
  "tfa-enable-google-scan-qr-page-desc": "Na app, adicione uma conta e leia este código QR.",
  "pw-ts-enable-google-qr-label": "Código QR para a app de autenticação",
  "pw-ts-enable-google-qr-failed": "Não foi possível carregar o código QR. Use a chave abaixo.",
  "pw-ts-enable-google-qr-token-text": "{0}",
  "pw-ts-enable-google-qr-note-text":
    "Não consegue ler o código QR? Introduza esta chave na app. Não mostre o código nem a chave a ninguém.",
  "tfa-enable-google-complete-page-desc":
    "A app mostra agora um código para a sua conta. Introduza-o para ativar a proteção.",
  "pw-ts-disable-google-authentication": "Proteção de dois fatores por app",
  "tfa-disable-google-complete-page-desc":
    "Para a desativar, introduza o código da app. Depois, só a palavra-passe protege a sua conta.",
} satisfies typeof en;
