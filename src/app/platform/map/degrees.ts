/*
 * Converts by moving the origin, then nudging radius and angle by small waves. Each direction
 * takes its waves from its own input, so there and back gives nearly, not exactly, the same point.
 */
import type { MapPoint } from './map-provider';

// The map provider shifts its degrees (BD-09) against those of other map apps (GCJ-02).

const factor = (Math.PI * 3000) / 180;

/**
 * Takes BD-09 and gives GCJ-02; the shift comes off before the waves are computed.
 */
export function toOtherMaps(lng: number, lat: number): { longitude: number; latitude: number } {
  const x = lng - 0.0065;
  const y = lat - 0.006;
  const radius = Math.hypot(x, y) - 0.00002 * Math.sin(y * factor);
  const angle = Math.atan2(y, x) - 0.000003 * Math.cos(x * factor);
  return { longitude: radius * Math.cos(angle), latitude: radius * Math.sin(angle) };
}

export function fromOtherMaps(lng: number, lat: number): MapPoint {
  const radius = Math.hypot(lng, lat) + 0.00002 * Math.sin(lat * factor);
  const angle = Math.atan2(lat, lng) + 0.000003 * Math.cos(lng * factor);
  return { lng: radius * Math.cos(angle) + 0.0065, lat: radius * Math.sin(angle) + 0.006 };
}
