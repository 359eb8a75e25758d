using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Makes coarser forms of a mesh for when it is small in the picture, by merging each time the point that will be missed least
/// into a neighbour. Corners stay as they are, so all forms share them. It takes many times the mesh's own room, and uses that again for
/// the next one.
/// </summary>
internal sealed class MeshThinner : IDisposable
{
    /// <summary>A mesh that may lie off by less than this share of its size isn't worth thinning.</summary>
    public const float FinestStep = 0.0007f;

    public const int MostLevels = 8 * FormsInStep;

    /// <summary>The closer they follow each other, the less is drawn in vain: always the next finer one than would do.</summary>
    private const int FormsInStep = 3;

    /// <summary>How much farther a mesh may lie off from step to step.</summary>
    private const float Growth = 2.25f;

    /// <summary>Neighbours that differ more have a line between them.</summary>
    private const float SmallestColorGap = 0.1f;

    private static readonly Step[] Steps =
    [
        new(FinestStep, Agreement: 0.98f, Bend: 0.15f, SmallestColorGap),
        new(0.0016f, 0.97f, 0.15f, 0.12f),
        new(0.0035f, 0.95f, 0.2f, 0.16f),
        new(0.008f, 0.92f, 0.25f, 0.2f),
        new(0.018f, 0.85f, 0.3f, 0.25f),
        new(0.04f, 0.6f, 0.6f, 0.3f),
        new(0.09f, 0.2f, 1.2f, 0.3f),
        new(0.2f, -1, 2, ColorGap: 2, IsOutline: true),
    ];

    /// <summary>A form must save at least this much of the one before it.</summary>
    private const float WorthKeeping = 0.8f;

    private const float ShareOfPart = 0.33f;

    private const float SmallestAgreement = 0.2f;

    private const float Flat = 0.995f;
    private const float CurvedAgreement = 0.4f;

    /// <summary>
    /// What is printed on a wall or a floor is nothing but its outline. Its surface, off which no merge ever lies, mustn't make up for
    /// that.
    /// </summary>
    private const float WeightOfPrint = 100;

    private readonly MergeQueue merges = new();
    private readonly List<int> vanishing = [];
    private readonly WorkRoom<int> pointOfCorner = new();
    private readonly WorkRoom<Vector3> places = new();

    /// <summary>Points whose places have the same hash lie on one chain.</summary>
    private readonly WorkRoom<int> firstWithHash = new();
    private readonly WorkRoom<int> nextWithHash = new();

    /// <summary>The corners of all triangles; a merged triangle's are negative.</summary>
    private readonly WorkRoom<int> slots = new();

    /// <summary>A chain for each point of the slots that lie on it.</summary>
    private readonly WorkRoom<int> firstSlot = new();
    private readonly WorkRoom<int> nextSlot = new();
    private readonly WorkRoom<Quadric> quadrics = new();
    private Mesh mesh = null!;
    private int pointCount;
    private int slotCount;
    private int triangleCount;
    private Step step = Steps[0];

    /// <summary>How far a merged point may lie off the mesh in this step.</summary>
    private float mostMissed;

    /// <summary>What errors are measured by. A mesh with bones is many small parts in one.</summary>
    public static float SizeOf(Mesh mesh) => mesh.Bounds.Size.Length() * (mesh.BoneWeights.Length > 0 ? ShareOfPart : 1);

    public List<DetailLevel> Thin(Mesh mesh)
    {
        float size = SizeOf(mesh);
        if (size <= 0)
        {
            return [];
        }

        this.mesh = mesh;
        Weld();
        Chain();
        Measure();
        return Run(size);
    }

    public void Dispose()
    {
        merges.Dispose();
        pointOfCorner.Dispose();
        places.Dispose();
        firstWithHash.Dispose();
        nextWithHash.Dispose();
        slots.Dispose();
        firstSlot.Dispose();
        nextSlot.Dispose();
        quadrics.Dispose();
    }

    private void Weld()
    {
        Vector3[] positions = mesh.Positions;
        pointOfCorner.Take(positions.Length);
        places.Take(positions.Length);
        nextWithHash.Take(positions.Length);
        int hashes = (int)BitOperations.RoundUpToPowerOf2((uint)positions.Length);
        firstWithHash.Take(hashes).Fill(-1);
        pointCount = 0;
        for (int i = 0; i < positions.Length; i++)
        {
            // Adding zero turns -0 into 0, which has another hash.
            Vector3 place = positions[i] + Vector3.Zero;
            ref int first = ref firstWithHash[place.GetHashCode() & (hashes - 1)];
            int point = first;
            while (point >= 0 && !places[point].Equals(place))
            {
                point = nextWithHash[point];
            }

            if (point < 0)
            {
                point = pointCount++;
                places[point] = place;
                nextWithHash[point] = first;
                first = point;
            }

            pointOfCorner[i] = point;
        }
    }

    private void Chain()
    {
        slotCount = mesh.Triangles.Length;
        triangleCount = slotCount / 3;
        nextSlot.Take(slotCount);
        firstSlot.Take(pointCount).Fill(-1);
        mesh.Triangles.CopyTo(slots.Take(slotCount));
        for (int slot = 0; slot < slotCount; slot++)
        {
            int point = PointAt(slot);
            nextSlot[slot] = firstSlot[point];
            firstSlot[point] = slot;
        }
    }

    private List<DetailLevel> Run(float size)
    {
        merges.Clear(pointCount);
        List<DetailLevel> levels = [];
        int keptCount = triangleCount;
        foreach (Step next in Steps)
        {
            step = next;
            mostMissed = step.Error * size;

            // What was refused before may be allowed now.
            for (int point = 0; point < pointCount; point++)
            {
                OfferBest(point);
            }

            for (int form = 1; form <= FormsInStep; form++)
            {
                float error = mostMissed * MathF.Pow(Growth, (float)form / FormsInStep - 1);
                MergeAll(error);
                if (triangleCount <= keptCount * WorthKeeping)
                {
                    keptCount = triangleCount;
                    levels.Add(Keep(error));
                }
            }
        }

        return levels;
    }

    private void Measure()
    {
        quadrics.Take(pointCount).Clear();
        for (int first = 0; first < slotCount; first += 3)
        {
            Vector3 across = Across(first, -1, default);
            float area = across.Length();
            if (area <= 0)
            {
                continue;
            }

            // Small triangles count for more than their size, or the mouth of a pipe would go for the sake of its long sides.
            float share = MathF.Sqrt(area);
            Vector3 normal = across / area;
            for (int i = 0; i < 3; i++)
            {
                (int a, int b) = (PointAt(first + i), PointAt(first + (i + 1) % 3));
                quadrics[a].AddPlane(normal, places[a], share);
                if (IsBorder(first + i, b))
                {
                    // It holds its line.
                    Vector3 along = places[b] - places[a];
                    Vector3 wall = Vector3.Cross(normal, along).Normalized();
                    float weight = along.Length() * (IsFlatAround(a, normal) && IsFlatAround(b, normal) ? WeightOfPrint : 1);
                    quadrics[a].AddPlane(wall, places[a], weight);
                    quadrics[b].AddPlane(wall, places[a], weight);
                }
            }
        }
    }

    /// <summary>Beyond the side that runs from this slot to the other point nothing goes on, or only in another colour.</summary>
    private bool IsBorder(int fromSlot, int to)
    {
        for (int slot = firstSlot[PointAt(fromSlot)]; slot >= 0; slot = nextSlot[slot])
        {
            if (slot != fromSlot && Contains(slot - slot % 3, to) && HaveLikeColors(slots[slot], slots[fromSlot], SmallestColorGap))
            {
                return false;
            }
        }

        return true;
    }

    private bool IsFlatAround(int point, Vector3 normal)
    {
        for (int slot = firstSlot[point]; slot >= 0; slot = nextSlot[slot])
        {
            Vector3 across = Across(slot - slot % 3, -1, default);
            if (Vector3.Dot(across, normal) < Flat * across.Length())
            {
                return false;
            }
        }

        return true;
    }

    private void MergeAll(float error)
    {
        while (merges.TryTake(error, out int from, out int to, out float missed))
        {
            if (MayMerge(from, to))
            {
                Merge(from, to);
            }
            else
            {
                OfferBest(from, missed, to);
            }
        }
    }

    /// <summary>Lists the point with the neighbour into which it would best be merged.</summary>
    /// <param name="refusedMiss">What was already refused. Neighbours that miss less were too.</param>
    private void OfferBest(int point, float refusedMiss = -1, int refused = -1)
    {
        for (int slot = firstSlot[point]; slot >= 0; slot = nextSlot[slot])
        {
            if (slots[slot] < 0)
            {
                continue;
            }

            int first = slot - slot % 3;
            for (int i = 0; i < 3; i++)
            {
                int other = PointAt(first + i);
                if (other != point
                    && quadrics[point].DistanceTo(places[other]) is float missed
                    && missed <= mostMissed
                    && (missed, other).CompareTo((refusedMiss, refused)) > 0)
                {
                    merges.Offer(point, other, missed);
                }
            }
        }
    }

    /// <summary>No triangle may turn over, and no colour may run into another.</summary>
    private bool MayMerge(int from, int to)
    {
        bool isNeighbour = false;
        for (int slot = firstSlot[from]; slot >= 0; slot = nextSlot[slot])
        {
            if (slots[slot] < 0)
            {
                continue;
            }

            int first = slot - slot % 3;
            if (Contains(first, to))
            {
                isNeighbour = true;
                continue;
            }

            Vector3 before = Across(first, -1, default);
            Vector3 after = Across(first, from, places[to]);
            if (Vector3.Dot(before, after) < SmallestAgreement * before.Length() * after.Length()
                || FindCorner(slot, to, before, after) < 0)
            {
                return false;
            }
        }

        return isNeighbour;
    }

    private void Merge(int from, int to)
    {
        int last = -1;
        vanishing.Clear();
        for (int slot = firstSlot[from]; slot >= 0; slot = nextSlot[slot])
        {
            last = slot;
            if (slots[slot] < 0)
            {
                continue;
            }

            int first = slot - slot % 3;
            if (Contains(first, to))
            {
                vanishing.Add(first);
            }
            else
            {
                slots[slot] = FindCorner(slot, to, Across(first, -1, default), Across(first, from, places[to]));
            }
        }

        foreach (int first in vanishing)
        {
            slots[first] = slots[first + 1] = slots[first + 2] = -1;
            triangleCount--;
        }

        if (last >= 0)
        {
            nextSlot[last] = firstSlot[to];
            firstSlot[to] = firstSlot[from];
            firstSlot[from] = -1;
        }

        quadrics[to].Add(quadrics[from]);
        merges.Remove(to);
        OfferBest(to);
        OfferToNeighbours(from, to);
    }

    /// <summary>After a merge. Neighbours that were to go into either of the points look around anew.</summary>
    private void OfferToNeighbours(int from, int to)
    {
        for (int slot = firstSlot[to]; slot >= 0; slot = nextSlot[slot])
        {
            if (slots[slot] < 0)
            {
                continue;
            }

            int first = slot - slot % 3;
            for (int i = 0; i < 3; i++)
            {
                int other = PointAt(first + i);
                if (other == to)
                {
                    continue;
                }

                int target = merges.TargetOf(other);
                if (target == from || target == to)
                {
                    merges.Remove(other);
                    OfferBest(other);
                }
                else if (quadrics[other].DistanceTo(places[to]) is float missed && missed <= mostMissed)
                {
                    merges.Offer(other, to, missed);
                }
            }
        }
    }

    /// <summary>
    /// The corner at a point that looks most like the one in this slot; none if all have another colour or don't suit the triangle.
    /// </summary>
    private int FindCorner(int slotOfLike, int point, Vector3 before, Vector3 after)
    {
        int like = slots[slotOfLike];
        float least = mesh.Normals.Length == 0 ? float.MinValue
            : (Vector3.Dot(mesh.Normals[like], before) > Flat * before.Length() ? step.Agreement : CurvedAgreement) * after.Length();
        int best = -1;
        float bestScore = float.MinValue;
        for (int slot = firstSlot[point]; slot >= 0; slot = nextSlot[slot])
        {
            int corner = slots[slot];
            if (corner < 0 || !HaveLikeColors(corner, like, step.ColorGap))
            {
                continue;
            }

            float score = 0;
            if (mesh.Normals.Length > 0)
            {
                if (Vector3.Dot(mesh.Normals[corner], after) < least || BendWith(corner, slotOfLike) > step.Bend)
                {
                    continue;
                }

                score = Vector3.Dot(mesh.Normals[corner], mesh.Normals[like]);
            }

            score -= mesh.TextureCoordinates.Length > 0 ? Vector2.Distance(mesh.TextureCoordinates[corner], mesh.TextureCoordinates[like]) * 0.1f : 0;
            if (score > bestScore)
            {
                (best, bestScore) = (corner, score);
            }
        }

        return best;
    }

    /// <summary>
    /// How far a triangle would seem to bend out of its surface with this corner in one of its slots. Along each side of a round surface
    /// the normals of both ends lean away from the middle alike.
    /// </summary>
    private float BendWith(int corner, int slot)
    {
        int first = slot - slot % 3;
        return MathF.Max(Bend(corner, slots[first + (slot + 1) % 3]), Bend(corner, slots[first + (slot + 2) % 3]));
    }

    private float Bend(int corner, int other) => MathF.Abs(Vector3.Dot((Vector3)mesh.Normals[corner] + mesh.Normals[other],
        (places[pointOfCorner[corner]] - places[pointOfCorner[other]]).Normalized()));

    private DetailLevel Keep(float error)
    {
        int[] triangles = new int[triangleCount * 3];
        int count = 0;
        int[] partStarts = new int[mesh.MaterialStarts.Length];
        int part = 0;
        for (int first = 0; first < slotCount; first += 3)
        {
            while (part < partStarts.Length && mesh.MaterialStarts[part] <= first)
            {
                partStarts[part++] = count;
            }

            if (slots[first] >= 0)
            {
                triangles[count++] = slots[first];
                triangles[count++] = slots[first + 1];
                triangles[count++] = slots[first + 2];
            }
        }

        Array.Fill(partStarts, count, part, partStarts.Length - part);
        return new DetailLevel(error, triangles, partStarts) { IsOutline = step.IsOutline };
    }

    private bool HaveLikeColors(int corner, int other, float gap) =>
        mesh.Colors.Length == 0 || Vector4.DistanceSquared(mesh.Colors[corner], mesh.Colors[other]) <= gap * gap;

    private int PointAt(int slot) => pointOfCorner[slots[slot]];

    private bool Contains(int first, int point) => PointAt(first) == point || PointAt(first + 1) == point || PointAt(first + 2) == point;

    /// <summary>Square to a triangle and twice its area long, with one of its points moved.</summary>
    private Vector3 Across(int first, int moved, Vector3 place)
    {
        Vector3 a = PointAt(first) == moved ? place : places[PointAt(first)];
        Vector3 b = PointAt(first + 1) == moved ? place : places[PointAt(first + 1)];
        Vector3 c = PointAt(first + 2) == moved ? place : places[PointAt(first + 2)];
        return Vector3.Cross(b - a, c - a);
    }

    /// <param name="Error">How far the form may lie off the full one, as a share of the mesh's size.</param>
    /// <param name="Agreement">
    /// How well the normals of a flat triangle must go on agreeing with it, or flat sides would look like cushions.
    /// The coarsest forms are seen so small that it hardly matters.
    /// </param>
    /// <param name="Bend">How unevenly the normals may lean along a side of a triangle, or light would fall on round surfaces in rags.</param>
    /// <param name="ColorGap">How different the colours of neighbours may be that are merged. Gradients may, patterns may not.</param>
    /// <param name="IsOutline">Colours no longer count, and light hardly: it only throws a shadow.</param>
    private sealed record Step(float Error, float Agreement, float Bend, float ColorGap, bool IsOutline = false);
}
