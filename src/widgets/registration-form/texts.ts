import { mapValues } from "es-toolkit";
import type { LocaleTable } from "#registry/notices";

/** For a skin that offers a way to the login beside the form. */
const login = {
  en: "Login",
  az: "Daxil ol",
  fa: "ورود",
  hr: "Prijava",
  vi: "Đăng nhập",
  zh: "登录",
  es: "Iniciar sesión",
  de: "Anmelden",
  fr: "Connexion",
  ru: "Войти",
  ja: "ログイン",
  "zh-hant": "登入",
  sk: "Prihlásiť sa",
  sr: "Prijava",
  uk: "Увійти",
  nl: "Inloggen",
  th: "เข้าสู่ระบบ",
  it: "Accedi",
  cs: "Přihlásit se",
  pt: "Iniciar sessão",
};

export const texts: LocaleTable = mapValues(login, (text) => ({ "w-registration-login-text": text }));
