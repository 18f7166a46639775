/*
 * Serves pictures from `first`, leaving the artwork to a deferred import.
 */
import '#boot/older'
import { serve } from '#engine/pictures/painter'
import { first } from './first'

serve(first, async () => (await import('./artwork')).artwork)
