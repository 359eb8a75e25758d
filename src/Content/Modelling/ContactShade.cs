using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>Darkens corners where forms meet, and what is close to the ground, once and for all.</summary>
public sealed class ContactShade
{
    private const float Darkest = 0.66f;
    private const float Reach = 0.42f;

    /// <summary>
    /// So deep something lies inside another form, or below ground, before it is hidden. It is no round number, as places are: of what lies right
    /// on the border one machine would see what another doesn't.
    /// </summary>
    private const float Skin = 0.01037f;
    private const float Deep = 0.01537f;

    private static readonly float[] Steps = [0.06f, 0.18f, Reach];

    private readonly List<Box> boxes = [];

    /// <summary>Forms are taken for boxes with round edges: near enough for a shade.</summary>
    /// <param name="roundness">From 0 for a box to 1 for a ball.</param>
    /// <param name="isTrue">It really has that shape, and hides what lies inside.</param>
    public void Add(Mesh form, Matrix4x4 place, float roundness, bool isTrue)
    {
        var axes = new Vector3(
            new Vector3(place.M11, place.M12, place.M13).Length(),
            new Vector3(place.M21, place.M22, place.M23).Length(),
            new Vector3(place.M31, place.M32, place.M33).Length());
        Matrix4x4 upright = Matrix4x4.CreateScale(Vector3.One / axes) * place;
        upright.Translation = Vector3.Transform(form.Bounds.Center, place);
        Matrix4x4.Invert(upright, out Matrix4x4 back);
        Vector3 half = form.Bounds.Extents * axes;
        float round = roundness * MathF.Min(half.X, MathF.Min(half.Y, half.Z));
        boxes.Add(new Box(back, half, round, form.Bounds.Transformed(place), isTrue));
    }

    /// <summary>What lies near enough to a form to darken it.</summary>
    public int[] Neighbours(int of)
    {
        Bounds wide = Bounds.FromCenter(boxes[of].Around.Center, boxes[of].Around.Size + new Vector3(2 * Reach));
        return [.. Enumerable.Range(0, boxes.Count).Where(other => other != of && boxes[other].Around.Intersects(wide))];
    }

    /// <summary>One form alone hides all three places, so it hides all between them.</summary>
    public bool Hides(Vector3 a, Vector3 b, Vector3 c, int[] neighbours, bool hasGround)
    {
        if (hasGround && MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) < -Skin)
        {
            return true;
        }

        foreach (int other in neighbours)
        {
            if (boxes[other].Hides(a) && boxes[other].Hides(b) && boxes[other].Hides(c))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>1 in the open.</summary>
    public float At(Vector3 place, Vector3 normal, int[] neighbours, bool hasGround)
    {
        // Hidden corners would draw their darkness out over long parts.
        if (DistanceAt(place, neighbours, hasGround: false) < -Deep)
        {
            return 0.94f;
        }

        float covered = 0;
        foreach (float step in Steps)
        {
            covered += Math.Clamp(1 - DistanceAt(place + normal * step, neighbours, hasGround) / step, 0, 1);
        }

        return float.Lerp(1, Darkest, covered / Steps.Length);
    }

    private float DistanceAt(Vector3 place, int[] neighbours, bool hasGround)
    {
        float distance = hasGround ? Math.Max(place.Y, 0) : Reach;
        foreach (int other in neighbours)
        {
            distance = Math.Min(distance, boxes[other].DistanceTo(place));
        }

        return distance;
    }

    private readonly record struct Box(Matrix4x4 Back, Vector3 Half, float Round, Bounds Around, bool IsTrue)
    {
        private bool IsBall => Round >= 0.85f * MathF.Min(Half.X, MathF.Min(Half.Y, Half.Z));

        public bool Hides(Vector3 place) => IsTrue && Around.Contains(place)
            && (IsBall ? (Vector3.Transform(place, Back) / (Half - new Vector3(Skin))).LengthSquared() < 0.96f : DistanceTo(place) < -Skin);

        public float DistanceTo(Vector3 place)
        {
            Vector3 outside = Vector3.Abs(Vector3.Transform(place, Back)) - Half + new Vector3(Round);
            return Vector3.Max(outside, Vector3.Zero).Length() + Math.Min(MathF.Max(outside.X, MathF.Max(outside.Y, outside.Z)), 0) - Round;
        }
    }
}
