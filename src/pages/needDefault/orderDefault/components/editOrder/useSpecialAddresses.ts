import { showToast } from 'vant'
import { useId } from 'vue'
import { onEvent } from '@/platform/events'
import { open } from '@/platform/navigation'
import type { MaterialRow, SpecialAddress } from '@/records'
import { materialsFor, placesOf, type OrderForm } from './orderForm'

const NEW = 'new'

/** Addresses for some of the materials. Each is filled in on a page of its own, which tells this form what became of it. */
export function useSpecialAddresses(form: OrderForm) {
  // several forms may be open
  const me = useId()

  function openSpecial(index?: number) {
    const { specials } = form.goods
    const special = index === undefined ? undefined : specials[index]
    const materials = materialsFor(form.materials, specials, !special)
    if (!materials.length) return showToast('不存在可选择物料')
    return open('pages/needDefault/orderDefault/addSpecial', { form: me, index: index ?? NEW, materials, special })
  }

  onEvent('specialAddress', ({ form: meant, index, address }) => {
    if (meant !== me) return
    const specials = [...form.goods.specials]
    specials[index === NEW ? specials.length : Number(index)] = address
    form.goods.specials = specials
  })

  /** What is no longer in the order can't be delivered anywhere. */
  function replaceMaterials(materials: MaterialRow[]) {
    const count = (specials: SpecialAddress[]) => specials.flatMap((special) => special.substituteDeliverablesDtoList).length
    const before = count(form.goods.specials)
    form.materials = materials
    form.goods.specials = form.goods.specials.map((special) => ({
      ...special,
      substituteDeliverablesDtoList: placesOf(special.substituteDeliverablesDtoList, materials).map((place) => materials[place]!),
    }))
    if (count(form.goods.specials) < before) showToast('特殊交货地址包含的物料已减少，请核对')
  }

  return { openSpecial, replaceMaterials }
}
