import type { Ref } from 'vue'

/** The fields of a record that belongs to the parent, for `v-model`: a changed copy is handed up. */
export const useFields = <Fields extends object>(model: Ref<Fields>): Fields =>
  new Proxy({} as Fields, {
    get: (_, name) => Reflect.get(model.value, name),
    set: (_, name, value) => {
      model.value = { ...model.value, [name]: value }
      return true
    },
  })
