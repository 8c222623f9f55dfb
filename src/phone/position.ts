export interface Position {
  longitude: number
  latitude: number
}

/** A position with six decimals, which is exact to ten centimetres. */
export const toPosition = (longitude: number, latitude: number): Position => ({
  longitude: Number(longitude.toFixed(6)),
  latitude: Number(latitude.toFixed(6)),
})

/**
 * Where the phone is now, in the coordinates of the map (GCJ-02). Read afresh each time; rejects when the
 * user or the phone gives no position. Some phones never answer: it then gives up by itself.
 */
export async function currentPosition(): Promise<Position> {
  const located = new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, {
      enableHighAccuracy: true,
      maximumAge: 0,
      timeout: 15_000,
    }),
  )
  const timeUp = new Promise<never>((_, reject) => setTimeout(reject, 20_000))
  const [{ coords }, { default: gcoord }] = await Promise.race([Promise.all([located, import('gcoord')]), timeUp])
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02)
  return toPosition(longitude, latitude)
}
