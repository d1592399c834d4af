import { startBackEnd } from './server'

async function main() {
  const { url, world } = await startBackEnd({ port: Number(process.env.BACK_END_PORT ?? 8787) })
  const people = world.customers.slice(0, 2)

  console.log(`\nBack end   ${url}`)
  for (const { record, password } of people) {
    console.log(`Sign in    ${record.email} / ${password}  (${record.shop_name})`)
  }
}

void main()
