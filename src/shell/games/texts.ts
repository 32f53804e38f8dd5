/** What the lists of games say alike, each under a key of its own. */

export const search = {
  en: "Search",
  ru: "Поиск",
  it: "Cerca",
  de: "Suchen",
  cs: "Hledat",
  pt: "Pesquisar",
  az: "Axtarış",
  uz: "Qidirish",
  es: "Buscar",
  fr: "Rechercher",
  ja: "検索",
  "zh-hant": "搜尋",
  vi: "Tìm kiếm",
  sk: "Hľadať",
  zh: "搜索",
  sr: "Pretraga",
  uk: "Пошук",
  nl: "Zoeken",
  th: "ค้นหา",
  id: "Cari",
};

export const nothingFound = {
  en: "No games found",
  ru: "Игры не найдены",
  it: "Nessun gioco trovato",
  de: "Keine Spiele gefunden",
  cs: "Nenašli jsme žádné hry",
  pt: "Nenhum jogo encontrado",
};
