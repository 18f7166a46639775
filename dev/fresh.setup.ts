/** Node tests share their modules. Each file begins on a fresh page, without the proxies and tables of the one before. */
import { fresh_page } from '#core/testing'

fresh_page()
