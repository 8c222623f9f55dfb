/*
 * Simulates where vehicles are and have been, and reports how far a trip has come. Most answers
 * start from a waybill, whose order gives the two ends of the route; positions, past tracks and
 * route plans are then points worked out between these ends. The current position depends on a
 * counter in the world, which grows with each request, so asking again moves the vehicle. Vehicles
 * without a device have no position, track or camera player.
 */
import type { Position } from '../../src/phone/position'
import { getAngle, type ProgressStep, type RoutePlan, type VehicleLocation } from '../../src/records/freight/track'
import { type Call, found, type Handlers } from '../call'
import { dateOf, moment } from '../clock'
import { fileUrl } from '../world/files'
import type { Vehicle } from '../world/fleet'
import { metres, near, places } from '../world/places'
import { alongWay, trackLength } from '../world/tracks'
import type { Waybill } from '../world/waybills'
import type { World } from '../world/world'
import { around, waybillOf } from './waybills'

/** Whether a vehicle has a device, which reports its position and its cameras' pictures. */
const hasDevice = ({ papers }: Vehicle) => !!Number(papers.gpsData)

/** The two ends of a waybill's route. Undefined if the order has no place of delivery yet. */
function way(waybill: Waybill, world: World): [Position, Position] | undefined {
  const { order } = around(world, waybill)
  const ends = [
    { longitude: Number(order.senderLongitude), latitude: Number(order.senderLatitude) },
    { longitude: Number(order.consigneeLongitude), latitude: Number(order.consigneeLatitude) },
  ] as const
  // A missing longitude becomes NaN and an empty one 0. Both are falsy, so either end without a
  // longitude makes the whole route undefined.
  return ends.every(({ longitude }) => longitude) ? [...ends] : undefined
}

const names = ['正北', '东北', '正东', '东南', '正南', '西南', '正西', '西北']
/**
 * The names go clockwise from north in steps of 45 degrees. An angle of 100 gives index 2, 正东; 350
 * rounds to 8, and the remainder brings it back to 0, 正北.
 */
const nameOf = (angle: number) => names[Math.round(angle / 45) % 8]

/** The position of a vehicle now. It moves on with each call, towards the end of its trip or to the harbour. */
function position(vehicle: Vehicle, { world, now }: Call): VehicleLocation | null {
  if (!hasDevice(vehicle)) return null
  // The count is kept for each vehicle and shared by all who ask, so every request moves it on for
  // everyone.
  const calls = (world.positionsAsked[vehicle.id] = (world.positionsAsked[vehicle.id] ?? 0) + 1)
  const trip = world.waybills.find(({ vehicleId, status }) => vehicleId === vehicle.id && status === 4)
  const { longitude, latitude } = places.harbour
  // Without a trip under way, or if its order has no complete route, the vehicle drives to the
  // harbour from a point to its south-west.
  const [from, to] = (trip && way(trip, world)) ?? [
    { longitude: longitude - 0.3, latitude: latitude - 0.1 },
    places.harbour,
  ]
  // The first call gives 0.405 of the way. Call 120 reaches 1, and from then on the vehicle stands
  // at the end with speed 0.
  const part = Math.min(0.4 + calls / 200, 1)
  // The second point lies slightly further on and serves only to find the direction of travel.
  const [at, next] = [alongWay(from, to, part), alongWay(from, to, part + 0.005)]
  return {
    lon: at.longitude,
    lat: at.latitude,
    direction: Math.round(getAngle(at, next)),
    spd: part < 1 ? 58 + (calls % 9) : 0,
    utc: now(),
    adr: near(at),
    vehicleCode: vehicle.code,
    oil: 62,
    totalDis: 186_420 + calls,
    distance: 143 + calls,
  }
}

/**
 * Returns the same five steps for each waybill, in the order in which they happen. Times and
 * photos are passed on as stored, while isDeal depends on the status alone.
 */
function progress(waybill: Waybill, { world }: Call): ProgressStep[] {
  const { order, driver, carrier } = around(world, waybill)
  const { status, files } = waybill
  const photos = (type: string) =>
    files.filter(file => file.type === type).map(({ fileId }) => fileUrl(world, fileId) ?? '')
  // Only a place with a takeTime counts, so the step shows no time or dealer until then.
  const place = world.queuePlaces.find(({ waybillId, takeTime }) => waybillId === waybill.id && takeTime)
  // Status 4 marks the steps 2 to 4 as done. From status 6 on, none of them is, and only the first
  // step stays done.
  const reached = (step: number) => status >= step && status < 6
  return [
    {
      content: '调度配载',
      isDeal: true,
      createTime: waybill.dispatcheTime,
      dealer: world.people.find(({ type, companyId }) => type === '2' && companyId === carrier.id)?.name,
    },
    { content: '司机接单', isDeal: reached(2), createTime: waybill.acceptTime, dealer: driver.name },
    // without a queue, this step is done once the vehicle is loaded
    { content: '司机排队', isDeal: reached(3), createTime: place?.takeTime, dealer: place && driver.name },
    {
      content: '装货发车',
      isDeal: reached(4),
      createTime: waybill.realDeliveryDate,
      address: order.senderStreetName,
      files: photos('1'),
    },
    {
      content: '收货签收',
      isDeal: reached(5),
      createTime: waybill.realArrivalDate,
      address: order.consigneeStreetName,
      files: photos('2'),
    },
  ]
}

function track(waybill: Waybill, { world }: Call) {
  const ends = way(waybill, world)
  // A track needs both ends, a departure time and a device. If one is lacking, the list is empty.
  if (!ends || !waybill.realDeliveryDate || !hasDevice(around(world, waybill).vehicle)) return []
  const start = dateOf(waybill.realDeliveryDate).getTime()
  // Dividing by the length minus 1 puts the first point at 0 and the last exactly at 1. Five
  // points would lie at 0, 0.25, 0.5, 0.75 and 1.
  const points = Array.from({ length: trackLength }, (_, i) => alongWay(...ends, i / (trackLength - 1)))
  let mileage = 186_000
  return points.map((at, i) => {
    // The running sum keeps its full precision and only the rows are rounded, so rounding errors
    // don't build up along the track.
    mileage += i ? metres(points[i - 1], at) / 1000 : 0
    const stands = !i || i === trackLength - 1
    // Points are four minutes apart, so point 3 comes 12 minutes after departure. Speeds follow
    // from the index alone: point 4 gets 55 + 28 % 23 = 60. The last point has no successor and is
    // compared with itself for its direction.
    return {
      ...at,
      speed: stands ? 0 : 55 + ((i * 7) % 23),
      locationTime: moment(new Date(start + i * 4 * 60_000)),
      directionName: nameOf(getAngle(at, points[i + 1] ?? at)),
      mileage: Number(mileage.toFixed(1)),
      posinfo: near(at),
      state: stands ? '停车' : '行驶',
    }
  })
}

function routePlan(from: Position, to: Position): RoutePlan {
  const turns = ['从起点出发，沿港城路向东行驶', '右转进入绕城高速', '沿高速行驶', '从出口驶出，到达终点']
  // The route is cut into 40 parts, 10 for each of the four turns. A change in the number of turns
  // needs a new divisor, or the steps no longer end at the destination.
  const at = (n: number) => alongWay(from, to, n / 40)
  // Each step has 11 points, so its last one is the first of the next: step 0 covers 0 to 10 and
  // step 1 covers 10 to 20. Ends that are 100,000 metres apart give a distance of 115,000 and
  // tolls of 90.
  return {
    distance: Math.round(metres(from, to) * 1.15),
    cost: { tolls: Math.round(metres(from, to) * 0.0009) },
    steps: turns.map((instruction, i) => ({
      instruction,
      polyline: Array.from({ length: 11 }, (_, n) => at(i * 10 + n))
        .map(({ longitude, latitude }) => `${longitude},${latitude}`)
        .join(';'),
    })),
  }
}

/** The address of a player for a vehicle with cameras. */
function player(
  name: 'live' | 'recorded',
  { vehicleCode: vehicle, ...more }: { vehicleCode: string; channel?: string },
  { world }: Call,
) {
  const known = found(world.vehicles.find(({ code }) => code === vehicle))
  // URLSearchParams encodes the vehicle code, which may hold characters that can't stand in a URL
  // as they are.
  return hasDevice(known) ? `/h5/video/${name}.html?${new URLSearchParams({ vehicle, ...more })}` : null
}

/** The positions, tracks and cameras of vehicles. */
export const tracks: Handlers = {
  dispatchTrack: ({ id }, call) => ({ flows: progress(waybillOf(id, call), call) }),
  lastLocaltion: ({ id }, call) => position(around(call.world, waybillOf(id, call)).vehicle, call),
  dispatchPath: ({ id }, call) => track(waybillOf(id, call), call),
  locationCar: ({ id }, call) => position(found(call.world.vehicles.find(vehicle => vehicle.id === id)), call),

  getRoutePlan({ dispatchId }, call) {
    const ends = way(waybillOf(dispatchId, call), call.world)
    // The plan is sent as JSON text inside the answer, so the client has to parse data once more.
    return ends ? { data: JSON.stringify(routePlan(...ends)) } : null
  },

  realplay: ({ vehicleCode, channel }, call) => player('live', { vehicleCode, channel }, call),
  playback: ({ vehicleCode }, call) => player('recorded', { vehicleCode }, call),
}
