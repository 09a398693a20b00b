import { customRef, watch, type Ref } from 'vue'

/** Vant's field hands its number back as text as soon as it stands, which is no edit of the user's. */
const restates = (now: unknown, next: unknown) => typeof now === 'number' && String(now) === next

/** A record with some of its fields changed, or the same one when nothing differs. */
export function changed<Fields extends object>(fields: Fields, change: Partial<Fields>): Fields {
  const names = Object.keys(change) as (keyof Fields)[]
  return names.every((name) => restates(fields[name], change[name])) ? fields : { ...fields, ...change }
}

/**
 * A model as it was handed up last. What the parent makes of it comes back with the next drawing only, so that of two
 * changes in one tick the first would be lost.
 */
export function useHandedUp<Value>(model: Ref<Value>): Ref<Value> {
  let latest = model.value
  return customRef((track, trigger) => {
    watch(
      model,
      (given) => {
        latest = given
        trigger()
      },
      { flush: 'sync' },
    )
    return {
      get() {
        track()
        return latest
      },
      set(value) {
        if (value === latest) return
        latest = model.value = value
        trigger()
      },
    }
  })
}

/** The fields of a record that belongs to the parent, for `v-model`: a changed copy is handed up. */
export function useFields<Fields extends object>(model: Ref<Fields>): Fields {
  const record = useHandedUp(model)
  return new Proxy({} as Fields, {
    get: (_, name) => Reflect.get(record.value, name),
    set: (_, name, value) => {
      record.value = changed(record.value, { [name]: value } as Partial<Fields>)
      return true
    },
  })
}
