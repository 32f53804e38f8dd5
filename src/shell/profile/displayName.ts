/*
 * Holds the settings and translated texts that the designs of the display name widget share. The
 * texts sit once per language as rows of strings, without any text key. A design calls
 * displayNameTexts with a function that puts the strings of a row under its own keys, and gets
 * back a new table by language. Blank texts are left out of that table, so that a gap can fall to
 * the default language.
 */
import type { LocaleTable, Texts } from "#registry/notices";
import * as ParamType from "#registry/ParamType";

/** Both designs of the widget are one type, so they have these settings in common. */
export const displayNameSettings = {
  [ParamType.closable]: true,
  [ParamType.onlyOneChangeIsAvailable]: false,
  [ParamType.showDisplayNameLabel]: false,
  [ParamType.hideTitle]: false,
};

/**
 * Position is what gives a string its meaning, and since all are plain strings, two that are
 * swapped still compile. The save text stands last because it is optional: the row for az has five
 * strings, so its save is undefined, while the row for en ends with Ok.
 */
type Row = [title: string, label: string, cancel: string, failed: string, info: string, save?: string];

// biome-ignore format: a language to a line
const rows: Record<string, Row> = {
  en: ["Change display name", "Display name", "Cancel", "Request Failed", "Enter a nickname. In the future, you can not change it.", "Ok"],
  az: ["Görünən adı dəyiş", "Görünən ad", "Ləğv et", "Sorğu alınmadı", "Ləqəb daxil edin. Sonra onu dəyişə bilməyəcəksiniz."],
  bn: ["প্রদর্শন নাম পরিবর্তন করুন", "প্রদর্শন নাম", "বাতিল", "অনুরোধ ব্যর্থ হয়েছে", "একটি ডাকনাম লিখুন। পরে এটি পরিবর্তন করা যাবে না।"],
  cs: ["Změna zobrazovaného jména", "Zobrazované jméno", "Zrušit", "Požadavek se nezdařil", "Zadejte jméno. Později ho nepůjde změnit.", "OK"],
  de: ["Anzeigenamen ändern", "Anzeigename", "Abbrechen", "Anfrage fehlgeschlagen", "Wähle einen Namen. Du kannst ihn später nicht mehr ändern.", "OK"],
  es: ["Cambiar nombre visible", "Nombre visible", "Cancelar", "La solicitud ha fallado", "Escribe un apodo. Después no podrás cambiarlo."],
  fa: ["تغییر نام نمایشی", "نام نمایشی", "لغو", "درخواست ناموفق بود", "یک نام مستعار وارد کنید. بعداً نمی‌توانید آن را تغییر دهید.", "تأیید"],
  fr: ["Modifier le pseudo", "Pseudo", "Annuler", "La demande a échoué", "Saisissez un pseudo. Vous ne pourrez plus le modifier."],
  he: ["שינוי שם התצוגה", "שם תצוגה", "ביטול", "הבקשה נכשלה", "יש להזין כינוי. לא ניתן יהיה לשנות אותו בהמשך.", "אישור"],
  hr: ["Promjena nadimka", "Nadimak", "Odustani", "Zahtjev nije uspio", "Unesite nadimak. Kasnije ga nećete moći promijeniti.", "U redu"],
  id: ["Ubah Nama Tampilan", "Nama Tampilan", "Batal", "Permintaan gagal", "Masukkan nama panggilan. Nanti Anda tidak dapat mengubahnya."],
  it: ["Cambia nome visualizzato", "Nome visualizzato", "Annulla", "Richiesta non riuscita", "Inserisci un nickname. In seguito non potrai cambiarlo."],
  ja: ["表示名の変更", "表示名", "キャンセル", "リクエストに失敗しました", "ニックネームを入力してください。後から変更することはできません。", "OK"],
  mn: ["Харагдах нэрийг солих", "Харагдах нэр", "Цуцлах", "Хүсэлт амжилтгүй боллоо", "Хоч нэрээ оруулна уу. Дараа нь солих боломжгүй.", "За"],
  nl: ["Weergavenaam wijzigen", "Weergavenaam", "Annuleren", "Verzoek mislukt", "Voer een bijnaam in. U kunt deze later niet meer wijzigen."],
  pt: ["Alterar nome de apresentação", "Nome de apresentação", "Cancelar", "O pedido falhou", "Introduza uma alcunha. Depois não será possível alterá-la."],
  ru: ["Смена отображаемого имени", "Отображаемое имя", "Отмена", "Запрос не выполнен", "Введите имя. Изменить его потом будет нельзя.", "OK"],
  sk: ["Zmena prezývky", "Prezývka", "Zrušiť", "Požiadavka zlyhala", "Zadajte prezývku. Neskôr ju nebude možné zmeniť.", "OK"],
  sr: ["Promena nadimka", "Nadimak", "Otkaži", "Zahtev nije uspeo", "Unesite nadimak. Kasnije ga nećete moći promeniti."],
  th: ["เปลี่ยนชื่อที่แสดง", "ชื่อที่แสดง", "ยกเลิก", "คำขอล้มเหลว", "กรอกชื่อเล่น คุณจะไม่สามารถเปลี่ยนได้ในภายหลัง", "ตกลง"],
  uk: ["Зміна відображуваного імені", "Відображуване ім’я", "Скасувати", "Запит не виконано", "Введіть нікнейм. Змінити його згодом буде неможливо.", "Гаразд"],
  uz: ["Ko‘rinadigan ismni o‘zgartirish", "Ko‘rinadigan ism", "Bekor qilish", "So‘rov bajarilmadi", "Taxallus kiriting. Keyin uni o‘zgartirib bo‘lmaydi."],
  vi: ["Đổi tên hiển thị", "Tên hiển thị", "Hủy", "Yêu cầu không thành công", "Nhập biệt danh. Sau này bạn sẽ không thể thay đổi."],
  zh: ["更改显示名称", "显示名称", "取消", "请求失败", "请输入昵称。以后将无法更改。", "确定"],
  "zh-hant": ["變更顯示名稱", "顯示名稱", "取消", "要求失敗", "請輸入暱稱。日後將無法變更。", "確定"],
};

/** The texts under the keys of one design. Where a language gives none, the default language's shows. */
export function displayNameTexts(
  toTexts: (row: Row, language: string) => Partial<Texts> | null,
): LocaleTable {
  // With flatMap a language yields one entry or none. It flattens one level, which is why the pair
  // of language and texts is wrapped in a second array. Without that the two would land in the
  // list apart, and Object.fromEntries would throw on the bare string.
  const tables = Object.entries(rows).flatMap(([language, row]) => {
    // The language code is passed along so that a design can treat one language differently, or
    // return null to leave it out.
    const texts = toTexts(row, language);
    // Undefined and empty texts are dropped one by one. If a design maps save to a key, its table
    // for az lacks that key instead of holding undefined. An object with nothing but blanks still
    // leaves an empty table for its language.
    return texts ? [[language, Object.fromEntries(Object.entries(texts).filter(([, text]) => text))]] : [];
  });
  return Object.fromEntries(tables);
}
