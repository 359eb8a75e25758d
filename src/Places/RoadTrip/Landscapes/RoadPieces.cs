namespace Bravonauts.Places.RoadTrip;

/// <summary>Builds pieces of road: the road itself, which runs from left to right, and all that lies on both sides of it.</summary>
internal static class RoadPieces
{
    public const float Width = 15;

    /// <summary>Where the road begins and ends, seen from the child.</summary>
    public const float RoadFront = 0.8f;

    /// <inheritdoc cref="RoadFront"/>
    public const float RoadBack = 9.2f;

    private const float Front = -14;
    private const float Back = 52;

    /// <summary>Just road, and what grows there.</summary>
    /// <param name="isFree">Where something may stand, by x and z; everywhere beside the road if left out.</param>
    public static SceneObject Make(RoadLandscape land, int seed, Func<Vector2, bool>? isFree = null)
    {
        SceneObject piece = land.Piece.Make();

        // Whatever stands on it comes along with it, and is no part of the ground on which one walks.
        piece.Add<Body>(body => body.isKinematic = true);
        var dice = new RandomSource(seed);
        Model far = land.Far[seed % land.Far.Length];
        far.Make(piece.Transform, new Vector3(dice.Range(-2f, 2f), 0, dice.Range(30f, 38f)), 0, dice.Range(0.9f, 1.15f))
            .Get<MeshRenderer>()!.castsShadow = false;
        Scatter(land.Tall, 3, 16.5f, 24, 0.14f);
        Scatter(land.Middle, 3, 12.6f, 16, 0.16f);
        Scatter(land.Small, 5, 10f, 12.2f, 0.2f);
        Scatter(land.Small, 2, -1.2f, 0.2f, 0.15f);
        return piece;

        void Scatter(Model[] models, int count, float near, float behind, float spread)
        {
            for (int i = 0; i < count; i++)
            {
                var place = new Vector2((i + dice.Range(0.15f, 0.85f)) / count * Width - Width / 2, dice.Range(near, behind));
                Model model = models[dice.Range(0, models.Length)];
                float turn = dice.Range(-30f, 30f);
                float size = dice.Range(1 - spread, 1 + spread);
                if (isFree?.Invoke(place) != false)
                {
                    Enliven(model.Make(piece.Transform, new Vector3(place.X, 0, place.Y), turn, size), land.Rustle);
                }
            }
        }
    }

    /// <summary>It answers a finger, but is no obstacle to anybody.</summary>
    private static void Enliven(SceneObject thing, string sound)
    {
        Bounds shape = thing.Get<MeshRenderer>()!.mesh!.Bounds;
        thing.AddTouchBox(shape.Center, shape.Size with { Z = 0.3f });
        if (thing.Find("Face") is { } face)
        {
            thing.Add<TicklishCactus>(it =>
                (it.face, it.arm, it.flower) = (face.Transform, thing.Find("Arm")!.Transform, thing.Find("Flower")!.Transform));
        }
        else
        {
            thing.AnswerTouch(sound, swing: 4);
        }
    }

    /// <summary>Where one landscape ends and the next one begins.</summary>
    public static SceneObject MakeBorder(RoadLandscape from, RoadLandscape to)
    {
        SceneObject piece = new Model("Border", make =>
        {
            AddGround(make, from, static _ => -Width / 2, Seam);
            AddGround(make, to, Seam, static _ => Width / 2);
        }).Make();
        piece.Add<Body>(body => body.isKinematic = true);
        return piece;

        static float Seam(float z) => 1.4f * MathF.Sin(z * 0.7f) + 0.5f * MathF.Sin(z * 1.9f);
    }

    /// <summary>All pieces of a landscape lie on the same ground.</summary>
    public static Model Ground(RoadLandscape land) => new("Road", make =>
    {
        AddGround(make, land, static _ => -Width / 2, static _ => Width / 2);
        AddLines(make, land);
    });

    /// <param name="left">Where it begins, by its depth.</param>
    /// <param name="right">Where it ends.</param>
    private static void AddGround(ModelBuilder make, RoadLandscape land, Func<float, float> left, Func<float, float> right)
    {
        make.Finish = Finish.Dull;
        (make.IsOffGround, make.CastsShadow, make.TakesShade) = (true, false, false);
        Strip(Front, Back, 0, land.Ground);
        Strip(RoadFront - 0.35f, RoadBack + 0.35f, 0.006f, Color.Lerp(land.Ground, land.Line, 0.45f));
        Strip(RoadFront, RoadBack, 0.012f, land.Road);
        foreach (float z in (ReadOnlySpan<float>)[RoadFront + 0.3f, RoadBack - 0.3f])
        {
            Strip(z - 0.06f, z + 0.06f, 0.018f, land.Line);
        }

        void Strip(float near, float far, float height, Color color)
        {
            int rows = Math.Max(1, (int)((far - near) * 1.5f));
            make.Sheet(at => float.Lerp(near, far, at.Y) is var z
                ? new Vector3(float.Lerp(left(z), right(z), at.X), height, z) : default, 1, rows, color);
        }
    }

    private static void AddLines(ModelBuilder make, RoadLandscape land)
    {
        const float dash = 3.75f;
        for (float x = -Width / 2 + dash / 4; x < Width / 2; x += dash)
        {
            float left = x;
            make.Sheet(at => new Vector3(left + at.X * dash / 2, 0.018f, 5 + at.Y * 0.16f), 1, 1, land.Line);
        }

        // Stones with pegs, as at the edge of a toy road.
        for (int i = 0; i < 8; i++)
        {
            float x = (i + 0.5f) / 8 * Width - Width / 2;
            make.Block(new Vector3(0.5f, 0.09f, 0.2f), new Vector3(x, 0, RoadBack + 0.18f),
                i % 2 == 0 ? land.Line : Color.Lerp(land.Road, land.Line, 0.4f), round: 0.03f);
        }
    }
}
