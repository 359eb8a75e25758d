using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One point of a line or trail as it is drawn.</summary>
public readonly record struct StripPoint(Vector3 Position, float Width, Color Color);

/// <summary>What lines and trails share: a band along points in the world.</summary>
public abstract class StripRenderer : Renderer
{
    /// <summary>Lies in its object's own plane instead of facing the camera, as footprints and roads do.</summary>
    public bool liesFlat;

    /// <summary>How often the texture repeats along the line; 0 stretches it once over the whole length.</summary>
    public float textureRepeatsPerUnit;

    /// <summary>Brightens what is behind instead of covering it.</summary>
    public bool addsLight;

    private readonly List<StripPoint> strip = [];

    protected StripRenderer() => castsShadow = false;

    public override Bounds Bounds
    {
        get
        {
            ReadOnlySpan<StripPoint> points = DrawnPoints;
            if (points.Length == 0)
            {
                return new Bounds(Transform.Position, Transform.Position);
            }

            var box = new Bounds(points[0].Position, points[0].Position);
            foreach (StripPoint point in points)
            {
                var half = new Vector3(point.Width / 2);
                box = box.Including(point.Position - half).Including(point.Position + half);
            }

            return box;
        }
    }

    /// <summary>The points in the world, as they are now.</summary>
    public ReadOnlySpan<StripPoint> DrawnPoints
    {
        get
        {
            strip.Clear();
            CollectPoints(strip);
            return CollectionsMarshal.AsSpan(strip);
        }
    }

    public override void Paint(Painting painting, Camera camera)
    {
        ReadOnlySpan<StripPoint> points = DrawnPoints;
        if (points.Length < 2)
        {
            return;
        }

        painting.Use(new PaintLook(SharedMaterial?.MainTexture, SharedMaterial, AddsLight: addsLight));
        float repeats = textureRepeatsPerUnit > 0 ? textureRepeatsPerUnit : 1 / Math.Max(1e-6f, LengthOf(points));
        float way = 0;
        (PaintCorner left, PaintCorner right) = Edges(points, 0, 0, camera);
        for (int i = 1; i < points.Length; i++)
        {
            way += Vector3.Distance(points[i - 1].Position, points[i].Position);
            (PaintCorner nextLeft, PaintCorner nextRight) = Edges(points, i, way * repeats, camera);
            painting.AddQuad(left, nextLeft, nextRight, right);
            (left, right) = (nextLeft, nextRight);
        }
    }

    /// <summary>Writes the band of a line that lies flat into a mesh, in places of the world. So it can be stood on and touched.</summary>
    public void Bake(Mesh mesh)
    {
        ReadOnlySpan<StripPoint> points = DrawnPoints;
        var positions = new Vector3[points.Length * 2];
        var triangles = new int[Math.Max(0, points.Length - 1) * 6];
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 side = SideOf(points, i, Transform.Forward);
            (positions[2 * i], positions[2 * i + 1]) = (points[i].Position + side, points[i].Position - side);
            if (i > 0)
            {
                int left = 2 * i - 2;
                ((ReadOnlySpan<int>)[left, left + 2, left + 3, left, left + 3, left + 1]).CopyTo(triangles.AsSpan(6 * (i - 1)));
            }
        }

        (mesh.Positions, mesh.Triangles) = (positions, triangles);
        mesh.Normals = [.. Enumerable.Repeat(-Transform.Forward, positions.Length)];
        mesh.MarkChanged();
    }

    private static float LengthOf(ReadOnlySpan<StripPoint> points)
    {
        float length = 0;
        for (int i = 1; i < points.Length; i++)
        {
            length += Vector3.Distance(points[i - 1].Position, points[i].Position);
        }

        return length;
    }

    /// <summary>The two sides of the band at a point, square to the way that leads through it.</summary>
    private (PaintCorner Left, PaintCorner Right) Edges(ReadOnlySpan<StripPoint> points, int at, float place, Camera camera)
    {
        StripPoint point = points[at];
        Vector3 facing = liesFlat ? Transform.Forward
            : camera.orthographic ? camera.Transform.Forward
            : point.Position - camera.Transform.Position;
        Vector3 side = SideOf(points, at, facing);
        return (new PaintCorner(point.Position + side, new Vector2(place, 1), point.Color),
            new PaintCorner(point.Position - side, new Vector2(place, 0), point.Color));
    }

    private static Vector3 SideOf(ReadOnlySpan<StripPoint> points, int at, Vector3 facing)
    {
        Vector3 along = points[Math.Min(at + 1, points.Length - 1)].Position - points[Math.Max(at - 1, 0)].Position;
        return Vector3.Cross(facing, along).Normalized() * (points[at].Width / 2);
    }

    protected abstract void CollectPoints(List<StripPoint> points);
}
