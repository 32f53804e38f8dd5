/*
 * Each row sends server markup through `HtmlFilter.process` and compares the whole result as one
 * string. The text passes `keepComparisons` first, which escapes amounts that look like tags; then
 * the purifier's hooks put the content of refused elements into spans with `markup-` classes,
 * complete addresses and filter attributes and styles. The purifier is kept between calls, but its
 * hooks are set anew each time, so a row doesn't depend on the ones before it.
 */
import { expect, test } from "vitest";
import { HtmlFilter } from "./markup";

// `<Rs` is no known element and has no `</Rs`, so it becomes text; `<section1>` is unknown too,
// but its closing tag makes it markup, and only its content stays. Classes follow the order of
// `looks`: a `th` gives `markup-cell markup-bold`. In the nested `div` elements, the outer `ltr`
// has already become `auto` when the inner one looks for its nearest `dir`, so `auto` has to count
// there as well.
test.each([
  ["I accept the <b class='x' id='y' onclick='a()'>rules</b><br>", 'I accept the <b class="x">rules</b><br>'],
  ["<constructor>no element's name is special</constructor>", "no element's name is special"],
  ["<section1><p>one <i>two</i></p> 3 &lt; 4</section1>", "<p>one two</p> 3 &lt; 4"],
  [
    "Deposits <Rs 1,000, <Br 500 or <S/100 don't count.<o:p x=y></o:p><BR/> Ask <help@a.lk>, if >18<svg><path d=M0></svg>",
    "Deposits &lt;Rs 1,000, &lt;Br 500 or &lt;S/100 don't count.<br> Ask &lt;help@a.lk&gt;, if &gt;18",
  ],
  [
    "<ul><li>Up to 100<li>50 spins</ul><table><tr><td>100<td><p>50</p></table>",
    [
      '<span class="markup-line markup-item">Up to 100</span><span class="markup-line markup-item">50 spins</span>',
      '<span class="markup-row"><span class="markup-cell">100</span>',
      '<span class="markup-cell"><p>50</p></span></span>',
    ].join(""),
  ],
  [
    "<table><thead onclick=a()><tr><th onclick=b()>Place<script>c()</script><tbody><tr><td>1</table>",
    [
      '<span class="markup-row"><span class="markup-cell markup-bold">Place</span></span>',
      '<span class="markup-row"><span class="markup-cell">1</span></span>',
    ].join(""),
  ],
  [
    "<div style='background: navy; position: fixed; font-size: small'><strong>€50</strong><sup>1</sup></div>",
    [
      '<span class="markup-line" style="background-color: navy">',
      '<span class="markup-bold">€50</span><span class="markup-raised">1</span></span>',
    ].join(""),
  ],
  ["a<script>alert(1)</script><style>b{}</style><img src=x onerror=alert(1)>b", "ab"],
  ["<svg><a href='javascript:alert(1)'><text>c</text></a></svg>", ""],
  [
    "<a href='javascript://a b/%0aalert(1)'>j</a><b href='/a' data-a='b' aria-label='c'>b</b>",
    "<a>j</a><b>b</b>",
  ],
  ["<p>a</p><form><input name=childNodes></form>", "<p>a</p>"],
  ["<p style='position: fixed'>p</p>", "<p>p</p>"],
  [
    "<a href='https://a.b/c?d=1&e' target=_blank title='t'>link</a>",
    '<a href="https://a.b/c?d=1&amp;e" target="_blank" title="t" rel="noopener noreferrer">link</a>',
  ],
  [
    "<a href='/rules'>r</a><a href='mailto:a@b.c'>m</a>",
    '<a href="/rules">r</a><a href="mailto:a@b.c">m</a>',
  ],
  [
    "<a href=' www.a.de/b\n' title=www.a.de>w</a><a href='a.рф?b'>a</a><a href='b/a.de'>b</a><a href=terms.html>t</a>",
    '<a href="https://www.a.de/b" title="www.a.de">w</a><a href="https://a.рф?b">a</a><a href="b/a.de">b</a><a href="terms.html">t</a>',
  ],
  [
    "<table><tr onclick=a()><td><ul><li><a href='javascript:b()' onclick=c()>d</a><img src=x onerror=e()>",
    '<span class="markup-row"><span class="markup-cell"><span class="markup-line markup-item"><a>d</a></span></span></span>',
  ],
  ["<a href=' java\nscript:alert(1)'>j</a><a href='data:text/html,x'>d</a>", "<a>j</a><a>d</a>"],
  [
    "<span style='color: red; position: fixed; background-image: url(//a.b/c); font-weight: bold'>s</span>",
    '<span style="color: red; font-weight: bold">s</span>',
  ],
  [
    "<span style='text-decoration-line: line-through'>€80</span>",
    '<span style="text-decoration-line: line-through">€80</span>',
  ],
  [
    "<p dir=RTL>إلى <span dir=LTR>0012-3456</span> <bdi>b</bdi></p><h3 dir=rtl>c</h3>",
    [
      '<p dir="RTL">إلى <span dir="LTR">0012-3456</span> <bdi>b</bdi></p>',
      '<span class="markup-line markup-bold" dir="rtl">c</span>',
    ].join(""),
  ],
  [
    "<div dir=ltr>Hi <a dir=ltr>a</a><div>שלום</div></div><p dir=LTR>سلام</p>",
    [
      '<span class="markup-line" dir="auto">Hi <a dir="ltr">a</a>',
      '<span class="markup-line" dir="auto">שלום</span></span><p dir="auto">سلام</p>',
    ].join(""),
  ],
])("of %j only what is allowed stays markup", (html, expected) => {
  // The comparison is exact, so the order of attributes counts, and so does an empty one: `<p
  // style='position: fixed'>` has to lose `style` altogether, not keep it without a value.
  expect(new HtmlFilter().process(html)).toBe(expected);
});
