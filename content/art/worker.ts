import { serve } from '#engine/pictures/painter'
import { artwork } from './artwork'

serve(artwork)
