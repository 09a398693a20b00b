import { showToast } from 'vant'
import { useId } from 'vue'
import { onEvent } from '@/platform/events'
import { open } from '@/platform/navigation'
import type { MaterialRow, SpecialAddress } from '@/records'
import { materialsFor, indexesOf, type OrderForm } from './orderForm'

const NEW = 'new'

/** Special addresses for some of the materials. The user fills in each on a page of its own, which sends it back here. */
export function useSpecialAddresses(form: OrderForm) {
  // the pages of several forms may be open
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

  /** Materials that are no longer in the order leave their special address. */
  function replaceMaterials(materials: MaterialRow[]) {
    const count = (specials: SpecialAddress[]) => specials.flatMap((special) => special.substituteDeliverablesDtoList).length
    const before = count(form.goods.specials)
    form.materials = materials
    form.goods.specials = form.goods.specials.map((special) => ({
      ...special,
      substituteDeliverablesDtoList: indexesOf(special.substituteDeliverablesDtoList, materials).map((index) => materials[index]!),
    }))
    if (count(form.goods.specials) < before) showToast('特殊交货地址包含的物料已减少，请核对')
  }

  return { openSpecial, replaceMaterials }
}
