import gcoord from 'gcoord'

export interface Position {
  longitude: number
  latitude: number
}

/**
 * Where the phone is now, in the coordinates of the map (GCJ-02). Read afresh each time; rejects when the
 * user or the phone gives no position.
 */
export async function currentPosition(): Promise<Position> {
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, {
      enableHighAccuracy: true,
      maximumAge: 0,
      timeout: 15_000,
    }),
  )
  const [longitude, latitude] = gcoord.transform([coords.longitude, coords.latitude], gcoord.WGS84, gcoord.GCJ02)
  return { longitude, latitude }
}
