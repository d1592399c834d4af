/**
 * Draws the pictures of a payment's result, in the style of `state-payment-success.png`: `npx tsx
 * scripts/drawPaymentPictures.ts`.
 */
import { readFileSync } from 'node:fs'
import path from 'node:path'
import sharp from 'sharp'

const { icons }: { icons: Record<string, { body: string }> } = JSON.parse(
  readFileSync(require.resolve('@iconify-json/fluent-emoji/icons.json'), 'utf8'),
)

const signs = {
  cross: { colour: '#C8281E', path: 'M-8-8 8 8M8-8-8 8' },
  hands: { colour: '#C98000', path: 'M0-11V0l8 5' },
  tick: { colour: '#1D5C9C', path: 'M-10 1-3 8 11-7' },
}

interface PaymentState {
  subject: string
  sign: keyof typeof signs
  ground: string
  disc: string
}

function draw({ subject, sign, ground, disc }: PaymentState) {
  const { colour, path } = signs[sign]
  return `<svg xmlns="http://www.w3.org/2000/svg" width="712" height="400" viewBox="0 0 356 200">
    <defs><clipPath id="card"><rect width="356" height="200" rx="12"/></clipPath></defs>
    <g clip-path="url(#card)"><rect width="356" height="200" fill="${ground}"/>
    <circle cx="178" cy="118" r="105" fill="${disc}"/>
    <ellipse cx="180" cy="180" rx="72" ry="5" fill="#26292C" opacity=".12"/>
    <g transform="translate(112 42) scale(4.25)">${icons[subject].body}</g>
    <circle cx="243" cy="150" r="24" fill="#fff"/><circle cx="243" cy="150" r="21" fill="${colour}"/>
    <path transform="translate(243 150)" d="${path}" fill="none" stroke="#fff" stroke-width="4.5"
      stroke-linecap="round" stroke-linejoin="round"/></g></svg>`
}

const red = { ground: '#FDEEEC', disc: '#F9D9D4' }
const yellow = { ground: '#FFF3D9', disc: '#FCE6B8' }
const blue = { ground: '#E4F2F6', disc: '#CBE3EB' }

const pictures: Record<string, PaymentState> = {
  fail: { subject: 'credit-card', sign: 'cross', ...red },
  pending: { subject: 'credit-card', sign: 'hands', ...yellow },
  timeout: { subject: 'alarm-clock', sign: 'cross', ...yellow },
  duplicate: { subject: 'receipt', sign: 'tick', ...blue },
}

async function drawAll() {
  for (const [name, picture] of Object.entries(pictures)) {
    const file = path.resolve('backend/pictures', `state-payment-${name}.png`)
    await sharp(Buffer.from(draw(picture)))
      .png({ palette: true })
      .toFile(file)
  }
}

void drawAll()
