/*
 * Supplies the Russian wording of the two-factor settings widget, merged at load time into a
 * single object keyed by text name. Shared wording comes first, then the labels and notes given to
 * forEachMethod, then the widget's own texts, grouped into the common screen, SMS, e-mail and the
 * authenticator app. The steps read as a sequence: turning on by SMS or e-mail names the number or
 * address, takes the code and then switches on, whereas turning off takes the code on its last
 * page. With the app, a single page takes the code and switches, in both directions.
 */
import shared from "#shell/two-factor/texts/ru";
import { withPrefix } from "#shell/two-factor/withPrefix";
import { forEachMethod } from "../methods/forEachMethod";
import type en from "./en";

/**
 * The own texts must stay below the two spreads, since the last of several equal keys wins. A key
 * that the type of the English texts requires can't be left out: satisfies reports it when
 * compiling, yet keeps the object's own inferred type. Here lastStep has the same word as
 * switchOn, so a change to one usually calls for the other. Placeholders such as "{0}" are part of
 * the text and have to survive an edit. The player is addressed with the formal "вы", and e-mail
 * is "почта" in short labels but "электронная почта" in the fuller sentences.
 */
export default {
  ...withPrefix("pw-ts-", shared),
  ...forEachMethod({
    check: shared.verify,
    switchOn: "Включить",
    switchOff: "Отключить",
    codeStep: "Код",
    lastStep: "Включить",
    smsNote: "Сообщение может идти около минуты. Никому не сообщайте код.",
    emailNote: "Нет письма? Проверьте папку «Спам». Никому не сообщайте код.",
  }),
  "pw-ts-title": "Двухфакторная защита",
  "pw-ts-enable-select-text":
    "Кроме пароля, мы будем запрашивать короткий код, который получаете только вы, — так никто другой не попадёт в ваш аккаунт. Как вам удобнее получать код?",
  "pw-ts-missing-sms":
    "Для кодов по SMS нужен номер телефона, а в вашем аккаунте его пока нет. Сначала добавьте его в профиле.",
  "pw-ts-missing-email":
    "Для кодов по электронной почте нужен адрес, а в вашем аккаунте его пока нет. Сначала добавьте его в профиле.",
  "tfa-sms": "SMS",
  "tfa-email": "Почта",
  "tfa-google-authenticator": "Приложение-аутентификатор",
  "tfa-one-time-password": "Одноразовый пароль",
  "pw-ts-enable-tfa-authentication": "Продолжить",
  "pw-ts-next-step": "Далее",
  "pw-ts-prev-step": "Назад",
  "pw-ts-code-field-placeholder": "Введите код",
  "pw-ts-ask-code-desc": "Чтобы сохранить выбор, запросите код и введите его здесь.",
  "pw-ts-operations-changed": "Ваш выбор сохранён.",
  "pw-ts-code-change-type-error": "Не удалось изменить настройки защиты. Попробуйте ещё раз.",

  "pw-ts-enable-sms-title": "Коды по SMS",
  "pw-ts-sms-phone-number-field": "Ваш номер телефона",
  "pw-ts-sms-code-field": "Код из SMS",
  "tfa-enable-sms-enter-phone-page-step": "Номер",
  "tfa-enable-sms-enter-phone-page-desc":
    "Сначала мы отправим код на этот номер, чтобы убедиться, что он до вас доходит.",
  "tfa-enable-sms-enter-phone-page-note": "Номер уже не ваш? Сначала измените его в профиле.",
  "tfa-enable-sms-enter-code-page-desc": "Введите код из нашего SMS.",
  "tfa-enable-sms-complete-page-desc": "Код верный. Включите защиту, и коды будут приходить по SMS.",
  "pw-ts-disable-sms-authentication": "Двухфакторная защита по SMS",
  "pw-ts-disable-sms-title": "Отключение кодов по SMS",
  "tfa-disable-sms-enter-phone-page-desc":
    "Чтобы убедиться, что это вы, мы отправим ещё один код на этот номер.",
  "tfa-disable-sms-complete-page-desc":
    "Введите код из нашего SMS. После этого аккаунт будет защищён только паролем.",

  "pw-ts-enable-email-title": "Коды по почте",
  "pw-ts-email-address-field": "Ваш адрес электронной почты",
  "pw-ts-email-code-field": "Код из письма",
  "tfa-enable-email-enter-address-page-step": "Адрес",
  "tfa-enable-email-enter-address-page-desc":
    "Сначала мы отправим код на этот адрес, чтобы убедиться, что он до вас доходит.",
  "tfa-enable-email-enter-address-page-note": "Адрес уже не ваш? Сначала измените его в профиле.",
  "tfa-enable-email-enter-code-page-desc": "Введите код из нашего письма.",
  "tfa-enable-email-complete-page-desc": "Код верный. Включите защиту, и коды будут приходить по почте.",
  "pw-ts-disable-email-authentication": "Двухфакторная защита по почте",
  "pw-ts-disable-email-title": "Отключение кодов по почте",
  "tfa-disable-email-enter-address-page-desc":
    "Чтобы убедиться, что это вы, мы отправим ещё один код на этот адрес.",
  "tfa-disable-email-complete-page-desc":
    "Введите код из нашего письма. После этого аккаунт будет защищён только паролем.",

  "pw-ts-enable-google-title": "Коды из приложения",
  "pw-ts-google-code-field": "Код из приложения",
  "tfa-enable-google-download-app-page-step": "Установка",
  "tfa-enable-google-download-app-page-desc":
    "Приложение-аутентификатор создаёт коды прямо на телефоне, даже без сети. Установите его бесплатно или продолжайте, если оно уже есть.",
  "pw-ts-app-store": "App Store",
  "pw-ts-app-store-devices": "Для iPhone и iPad",
  "pw-ts-google-play": "Google Play",
  "pw-ts-google-play-devices": "Для Android",
  "tfa-enable-google-scan-qr-page-step": "QR-код",
  "tfa-enable-google-scan-qr-page-desc": "Добавьте в приложении аккаунт и отсканируйте этот QR-код.",
  "pw-ts-enable-google-qr-label": "QR-код для приложения-аутентификатора",
  "pw-ts-enable-google-qr-failed": "Не удалось загрузить QR-код. Используйте ключ ниже.",
  "pw-ts-enable-google-qr-token-text": "{0}",
  "pw-ts-enable-google-qr-note-text":
    "Не получается отсканировать? Введите в приложении этот ключ. Никому не показывайте ни ключ, ни QR-код.",
  "tfa-enable-google-complete-page-desc":
    "Теперь приложение показывает код для вашего аккаунта. Введите его, чтобы включить защиту.",
  "pw-ts-disable-google-authentication": "Двухфакторная защита через приложение",
  "tfa-disable-google-complete-page-desc":
    "Чтобы отключить её, введите код из приложения. После этого аккаунт будет защищён только паролем.",
} satisfies typeof en;
