/*
 * Keeps the weighted sum of squared distances to planes as the ten distinct entries of a symmetric
 * 4×4 matrix, so neither its room nor the cost of asking grows with the planes. MeshThinner fills
 * one for each point and adds them up as points merge.
 */
using System.Numerics;

namespace Engine.Desktop;

/// <summary>Sums up planes, and tells how far a point lies off them on average.</summary>
internal struct Quadric
{
    private double xx, xy, xz, xw, yy, yz, yw, zz, zw, ww;
    private double weight;

    public void AddPlane(Vector3 normal, Vector3 point, double share)
    {
        (double x, double y, double z) = (normal.X, normal.Y, normal.Z);
        // With a normal of length one, x, y, z and w then give any point's signed distance, 0 on
        // the plane.
        double w = -(x * point.X + y * point.Y + z * point.Z);
        xx += share * x * x;
        xy += share * x * y;
        xz += share * x * z;
        xw += share * x * w;
        yy += share * y * y;
        yz += share * y * z;
        yw += share * y * w;
        zz += share * z * z;
        zw += share * z * w;
        ww += share * w * w;
        weight += share;
    }

    public void Add(in Quadric other)
    {
        xx += other.xx;
        xy += other.xy;
        xz += other.xz;
        xw += other.xw;
        yy += other.yy;
        yz += other.yz;
        yw += other.yw;
        zz += other.zz;
        zw += other.zw;
        ww += other.ww;
        weight += other.weight;
    }

    public readonly float DistanceTo(Vector3 point)
    {
        (double x, double y, double z) = (point.X, point.Y, point.Z);
        double sum = x * (xx * x + 2 * (xy * y + xz * z + xw)) + y * (yy * y + 2 * (yz * z + yw)) + z * (zz * z + 2 * zw) + ww;
        // Planes x = 0 and y = 0 of share 1 give (3, 4, 0) the sum 25, so √(25 / 2) ≈ 3.54.
        // Rounding may push a sum below zero, whose root would be NaN.
        return weight > 0 ? (float)Math.Sqrt(Math.Max(0, sum) / weight) : 0;
    }
}
