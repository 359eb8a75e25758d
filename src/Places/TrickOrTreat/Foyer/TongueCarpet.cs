namespace Bravonauts.Places.TrickOrTreat;

/// <summary>The house's tongue: it comes out of the mouth that is the way out, and all play on it.</summary>
internal static class TongueCarpet
{
    private const int Steps = 40;
    private const int TasteBuds = 56;

    /// <summary>Where taste buds lie in turn, from one edge to the other.</summary>
    private static readonly float[] Across = [-0.7f, 0.34f, -0.28f, 0.72f, -0.5f, 0.52f];

    /// <summary>Along its middle, with half of its width there.</summary>
    private static readonly (Vector2 Place, float Half)[] Way =
        [(new(6.6f, 6.3f), 0.85f), (new(6.5f, 4.6f), 0.95f), (new(5.4f, 2.7f), 1.3f), (new(2.8f, 1), 2.05f), (new(-0.4f, 0.2f), 2.6f),
            (new(-3.2f, 0), 2.8f), (new(-6, 0), 2.7f)];

    /// <summary>From one edge to the other: where, how bright, how much it leans outwards.</summary>
    private static readonly (float Across, float Light, float Lean)[] Columns =
    [
        (-1, 0.55f, -1.6f), (-0.96f, 0.8f, -0.6f), (-0.84f, 0.95f, -0.2f), (-0.16f, 1.04f, 0.1f), (0, 0.78f, 0),
        (0.16f, 1.04f, -0.1f), (0.84f, 0.95f, 0.2f), (0.96f, 0.8f, 0.6f), (1, 0.55f, 1.6f),
    ];

    public static readonly Model Look = new("Tongue carpet", make =>
    {
        (make.IsOffGround, make.CastsShadow, make.TakesShade) = (true, false, false);
        var tongue = new MeshBuilder();
        for (int i = 0; i <= Steps; i++)
        {
            // Closer together towards its round tip.
            float along = 1 - MathF.Pow(1 - (float)i / Steps, 1.8f);
            (Vector2 middle, float half) = At(along);
            Vector2 ahead = Vector2.Normalize(At(along + 0.01f).Place - At(along - 0.01f).Place);
            var aside = new Vector2(-ahead.Y, ahead.X);
            foreach ((float across, float light, float lean) in Columns)
            {
                Vector2 place = middle + aside * (across * half);
                Vector3 normal = new(aside.X * lean, 1, aside.Y * lean);
                int corner = tongue.AddCorner(new Vector3(place.X, 0.038f * MathF.Min(1, 12 * (1 - MathF.Abs(across))), place.Y),
                    normal.Normalized(), color: new Color(light, light, light, 1));
                if (i > 0 && across > -1)
                {
                    tongue.AddQuad(corner - Columns.Length - 1, corner - Columns.Length, corner, corner - 1);
                }
            }
        }

        make.Add(tongue.Build("Tongue"), default, Color.FromHex("EE6F8A"));
        for (int i = 0; i < TasteBuds; i++)
        {
            float along = 0.24f + 0.7f * i / TasteBuds;
            (Vector2 middle, float half) = At(along);
            make.Lying(Outlines.Ellipse(0.1f, 0.08f, 10),
                new Vector3(middle.X, 0.042f, middle.Y + half * Across[i % Across.Length]), Color.FromHex("F996AA"));
        }
    });

    /// <summary>Softly from one point of the way to the next. Its tip is round.</summary>
    private static (Vector2 Place, float Half) At(float along)
    {
        float step = Math.Clamp(along, 0, 1) * (Way.Length - 1);
        int i = Math.Min((int)step, Way.Length - 2);
        (Vector2 before, Vector2 from, Vector2 to, Vector2 after) =
            (Way[Math.Max(i - 1, 0)].Place, Way[i].Place, Way[i + 1].Place, Way[Math.Min(i + 2, Way.Length - 1)].Place);
        float t = step - i;
        Vector2 place = 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
            + (3 * from - before - 3 * to + after) * t * t * t);
        float toTip = Math.Clamp((along - 0.84f) / 0.16f, 0, 1);
        return (place, float.Lerp(Way[i].Half, Way[i + 1].Half, t) * MathF.Sqrt(1 - toTip * toTip));
    }
}
