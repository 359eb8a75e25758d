namespace Bravonauts.Places.RoadTrip;

/// <summary>White mountains with blue shadows.</summary>
internal static class SnowThings
{
    private const int Sides = 12;

    public static readonly Model[] Mountains = Model.Variants("Snowy mountain", 3, static (make, dice) =>
    {
        (make.Finish, make.CastsShadow, make.UnseenSide, make.Detail) = (Finish.Far, false, Vector3.UnitZ, 0.55f);
        for (int i = 0; i < 3; i++)
        {
            float height = dice.Range(7f, 10.5f) * (i == 1 ? 1.15f : 0.78f);
            float radius = height * 0.62f;
            var foot = new Vector3((i - 1) * 5.2f, -0.2f, i == 1 ? 1.5f : 0);
            AddSlope(make, foot, [new(radius, 0), new(radius * 0.5f, height * 0.5f), new(0.15f, height)], Color.FromHex("B4CBEF"), Color.FromHex("CFE0F8"));
            AddSlope(make, foot + new Vector3(0, height * 0.49f, 0), [new(radius * 0.56f, 0), new(radius * 0.3f, height * 0.24f), new(0.18f, height * 0.53f)], Calm.Snow, Calm.Snow);
        }
    });

    /// <summary>A cone with edges. The sun leaves its right side, down from the ridge in the middle, in blue shade.</summary>
    private static void AddSlope(ModelBuilder make, Vector3 foot, Vector2[] outline, Color high, Color low)
    {
        const int shaded = Sides / 4;
        make.Turned([new(0, 0), .. outline, new(0, outline[^1].Y)], foot, high, round: 0, sides: Sides, low: low);
        Color shade = Color.FromHex("7F97D0");
        make.Sheet(
            at =>
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * (at.X * shaded - shaded) / Sides);
                float row = at.Y * (outline.Length - 1);
                int below = Math.Min((int)row, outline.Length - 2);
                Vector2 edge = Vector2.Lerp(outline[below], outline[below + 1], row - below);
                return foot + new Vector3(cosine * (edge.X + 0.03f), edge.Y, sine * (edge.X + 0.03f));
            },
            shaded,
            outline.Length - 1,
            Color.Lerp(high, shade, 0.5f),
            low: Color.Lerp(low, shade, 0.35f));
    }
}
