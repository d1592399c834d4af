import { readHtml } from './readHtml'

const textOf = (html: string) =>
  readHtml(html).map((block) =>
    block.type === 'image'
      ? block.uri
      : [block.mark, block.runs.map(({ text, isBold }) => (isBold ? `*${text}*` : text)).join('')]
          .filter(Boolean)
          .join(' '),
  )

it.each([
  ['<p>Cut the <b>chilli</b>,\n  then fry</p>Serve', ['Cut the *chilli*, then fry', 'Serve']],
  [
    '<ol><li>Boil</li><li>Stir<ul><li>slowly</li></ul></li></ol>',
    ['1. Boil', '2. Stir', '• slowly'],
  ],
  [
    '<my-box title="a > b">Salt &amp; &#3614; &unknown; 1 < 2</my-box>',
    ['Salt & พ &unknown; 1 < 2'],
  ],
  ['a<script>alert("<p>x</p>")</script><style>p{}</style><!-- b -->c', ['ac']],
  ['Soup<script>alert(1)', ['Soup']],
  ['<img alt="" src="https://a.test/1.png"><img src="javascript:x">', ['https://a.test/1.png']],
  ['', []],
])('reads %j as native text', (html, blocks) => {
  expect(textOf(html)).toEqual(blocks)
})
