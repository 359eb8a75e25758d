using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Sets;

/// <summary>
/// The world behind a stage, for one kind of play-set. All that a new scene needs to begin with is
/// <c>Landscape.Meadow.AddTo(scene, width: 40, seed: 3)</c> and <c>Landscape.Meadow.Plant(scene, width: 40, seed: 3)</c>.
/// </summary>
public sealed partial record Landscape
{
    private const float CloudDepth = 36;

    /// <summary>Little light falls there, as <see cref="SetFloor"/> has it.</summary>
    private static readonly Color InFront = new(0.8f, 0.8f, 0.8f);

    /// <summary>In tall windows one sees the ground from here on.</summary>
    private const float Front = -20;

    /// <summary>How much wider and deeper than high a hill is.</summary>
    private static readonly Vector3 HillShape = new(2.1f, 1, 0.9f);

    public required Color Ground { get; init; }

    /// <summary>With slabs.</summary>
    public bool IsPaved { get; init; }

    /// <summary>How far the ground reaches. Nearer than usual for a roof or a quay.</summary>
    public float Back { get; init; } = 46;

    /// <summary>Behind the stage, where the ground ends, for a coast or a harbour. Its boats are the skyline.</summary>
    public Color? Water { get; init; }

    /// <summary>From the nearest row to the farthest.</summary>
    public required Color[] Hills { get; init; }

    public Model[] OnHills { get; init; } = [];

    /// <summary>A row on level ground before the hills.</summary>
    public Model[] Skyline { get; init; } = [];

    /// <summary>What <see cref="Plant"/> puts close behind the stage, the tallest farthest away.</summary>
    public Model[] Tall { get; init; } = [];

    public Model[] Middle { get; init; } = [];

    public Model[] Small { get; init; } = [];

    /// <summary>What shows at the front what the ground is.</summary>
    public FrontEdge Edge { get; init; } = FrontEdge.Plates;

    /// <summary>Who lives at the front edge.</summary>
    public Model[] OnPegs { get; init; } = [];

    /// <summary>Sun, sky and air: <see cref="Lights"/> has eight.</summary>
    public SetLight Light { get; init; } = Lights.Day;

    /// <summary>Light, sky, ground and all that is far.</summary>
    /// <param name="width">Of the stage; the landscape reaches beyond it as far as a camera at its ends can see.</param>
    /// <returns>The ground. Its collider is where one can stand.</returns>
    public SceneObject AddTo(Scene scene, float width, int seed)
    {
        Light.AddTo(scene, width);
        var dice = new RandomSource(seed);
        float half = width / 2 + 26;
        SceneObject ground = MakeGround(half * 2, width + 12).AddTo(scene, default);
        for (int row = 0; row < Hills.Length; row++)
        {
            AddHills(scene, row, half + row * 8, dice);
        }

        if (Water is { } water)
        {
            MakeWater(half * 2, water).AddTo(scene, default);
        }

        AddSkyline(scene, half, dice);
        AddEdge(scene, width / 2 + 4, new RandomSource(seed + 5));
        for (int i = 0; i < Light.CloudCount; i++)
        {
            float x = float.Lerp(-half, half, (i + dice.Range(0.2f, 0.8f)) / Light.CloudCount);
            SceneObject cloud = Skies.Clouds[i % Skies.Clouds.Length]
                .AddTo(scene, new Vector3(x, dice.Range(8f, 10.2f), CloudDepth), 0, dice.Range(1.3f, 2.1f));
            cloud.Get<MeshRenderer>()!.Overrides.SetColor("_Color", Light.Clouds);
            cloud.AddTouchBox(new Vector3(0, 0.5f, 0), new Vector3(3.4f, 1.5f, 0.4f));
            cloud.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_balloon_rub", new Vector3(0.16f, -0.24f, 0.1f)));
        }

        return ground;
    }

    /// <summary>Puts what grows or lies about close behind the stage, from z 4 on.</summary>
    /// <param name="isFree">Where it may stand, for x and z; everywhere if left out.</param>
    /// <returns>All of it, so that it can answer a finger.</returns>
    public IReadOnlyList<SceneObject> Plant(Scene scene, float width, int seed, Func<Vector2, bool>? isFree = null)
    {
        float half = width / 2 + 8;
        MakeGroundPattern(half, new RandomSource(seed)).AddTo(scene, default);
        return
        [
            .. Scatter(Tall, 8.5f, 12, 0.35f, seed),
            .. Scatter(Middle, 6.2f, 7.6f, 0.4f, seed + 1),
            .. Scatter(Small, 4, 5.6f, 0.6f, seed + 2),
        ];

        IEnumerable<SceneObject> Scatter(Model[] models, float near, float far, float density, int dice) =>
            models.Length == 0 ? [] : Rows.Scatter(scene, new Vector2(-half, near), new Vector2(half, far),
                (int)(half * 2 * density), dice, models, isFree);
    }

    private Model MakeGround(float width, float walkable) => new("Ground", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        SetFloor.Add(make, -width / 2, width / 2, Front, Back, Ground);
        make.Obstacle(new Vector3(walkable, 2, 18), new Vector3(0, -2, 0));
    });

    /// <summary>Brighter towards the horizon, with a line of foam on the beach and sunlight on its waves.</summary>
    private Model MakeWater(float width, Color color) => new("Sea", make =>
    {
        const float shore = 11;
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.TakesShade = false;
        make.Sheet(at => new Vector3((at.X - 0.5f) * width, 0.006f, float.Lerp(Shore(at.X) - 0.4f, shore + 2, at.Y)), 160, 1, Calm.Cloud);
        make.Sheet(at => new Vector3((at.X - 0.5f) * width, 0.01f, float.Lerp(Shore(at.X), Back, at.Y)), 160, 1, color);
        for (int i = 0; i < width; i++)
        {
            float away = i * 7 % 23 / 23f;
            var middle = new Vector3((i / width - 0.5f) * width, 0.014f, shore + 1.6f + away * away * 24);
            var size = new Vector2(0.5f + away * 1.6f, 0.03f + away * 0.1f);
            make.Sheet(at => middle + new Vector3((at.X - 0.5f) * size.X * 2, 0, (at.Y - 0.5f) * 2 * size.Y * MathF.Sin(at.X * MathF.PI)),
                6, 1, Color.Lerp(color, Color.White, 0.45f));
        }

        float Shore(float share) => shore + 0.5f * MathF.Sin(share * width * 0.5f) + 0.3f * MathF.Sin(share * width * 0.23f);
    });

    /// <summary>Softly lighter and darker places, or the joints between slabs.</summary>
    private Model MakeGroundPattern(float half, RandomSource dice) => new("Ground pattern", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        if (IsPaved)
        {
            AddJoints(make, half);
            return;
        }

        int count = (int)(half / 1.6f);
        for (int i = 0; i < count; i++)
        {
            Color color = i % 2 == 0 ? Color.Lerp(Ground, Color.White, 0.1f) : Color.Lerp(Ground, Hills is [var near, ..] ? near : Color.White, 0.2f);
            var size = new Vector3(dice.Range(1.4f, 3.2f), 0, dice.Range(0.5f, 1.1f));

            // Neighbours lie one above the other, and all of them below any path.
            var center = new Vector3(float.Lerp(-half, half, (i + dice.Value) / count), 0.002f + i % 6 * 0.0003f, dice.Range(-3.5f, 6f));
            make.Sheet(at => center + size * (0.01f + at.Y) * new Vector3(MathF.Cos(at.X * MathF.Tau), 0, -MathF.Sin(at.X * MathF.Tau)),
                24, 1, color);
        }
    });

    private void AddJoints(ModelBuilder make, float half)
    {
        const float slab = 2;
        const float back = 12;
        Color color = Color.Lerp(Ground, Bright.Ink, 0.14f);
        for (float x = -half; x < half; x += slab)
        {
            make.Sheet(at => new Vector3(x + at.X * 0.05f, 0.003f, float.Lerp(Front, back, at.Y)), 1, 1, color);
        }

        for (float z = Front; z < back; z += slab)
        {
            make.Sheet(at => new Vector3(-half + at.X * 2 * half, 0.003f, z + at.Y * 0.05f), 1, 1, color);
        }
    }

    private void AddHills(Scene scene, int row, float half, RandomSource dice)
    {
        Color color = Hills[row];
        var hill = new Model("Hill", make =>
        {
            make.Finish = Finish.Far;
            make.IsOffGround = true;
            make.CastsShadow = false;
            make.UnseenSide = Vector3.UnitZ;
            make.Sheet(OnHill, 16, 6, color, low: Color.Lerp(color, Light.Haze, 0.08f));
        });

        // Towers need room for their feet before the first hill.
        float depth = (Skyline.Length > 0 ? 23 : 18.5f) + row * 11;
        int count = (int)(half / (5 + row * 1.5f));
        for (int i = 0; i < count; i++)
        {
            float x = float.Lerp(-half, half, (i + dice.Range(0.2f, 0.8f)) / count);
            float size = dice.Range(4f, 6f) + row * 2.8f;

            // Every other one stands behind its neighbours. Side by side they would meet in a wall.
            var center = new Vector3(x, -size * 0.5f, depth + i % 2 * 4);
            hill.AddTo(scene, center, 0, size);
            if (row < 2 && OnHills.Length > 0)
            {
                AddTrees(scene, center, size, row, dice);
            }
        }
    }

    /// <summary>The part of a ball that one sees of a hill: above the ground, and a little way down behind its crest.</summary>
    private static Vector3 OnHill(Vector2 at)
    {
        (float up, float along) = MathF.SinCos(float.Lerp(0.84f, 0.16f, at.X) * MathF.PI);
        (float height, float forward) = MathF.SinCos(float.Lerp(0.14f, 0.65f, at.Y) * MathF.PI);
        return new Vector3(along, up * height, -up * forward) * HillShape;
    }

    /// <summary>So low and so near to the child that it hides nobody.</summary>
    private void AddEdge(Scene scene, float half, RandomSource dice)
    {
        List<Vector3>[] places = new List<Vector3>[Edge.Variants];
        Model[] pieces = [.. Enumerable.Range(0, Edge.Variants).Select(kind => new Model("Front edge", make =>
        {
            make.Finish = Finish.Dull;
            make.IsOffGround = true;
            make.CastsShadow = false;
            places[kind] = [.. Edge.Draw(make, Ground, kind)];
        }))];
        for (float x = -half; x < half; x += dice.Range(3.6f, 6.4f))
        {
            float front = MathF.Round(dice.Range(-4.5f, -4.1f) / BrickGrid.Stud) * BrickGrid.Stud;
            int kind = dice.Range(0, pieces.Length);
            SceneObject piece = pieces[kind].AddTo(scene, new Vector3(x, 0.015f, front));

            // Not on each, or they would stand there like fence posts.
            if (OnPegs.Length > 0 && dice.Value < 0.8f)
            {
                Settle(OnPegs[dice.Range(0, OnPegs.Length)], piece, places[kind], dice);
            }
        }

        // Only tall windows show the ground so far to the front.
        for (float x = -half; x < half; x += dice.Range(4.4f, 7f))
        {
            pieces[dice.Range(0, pieces.Length)].AddTo(scene, new Vector3(x, 0.015f, dice.Range(-8, -7f)))
                .Get<MeshRenderer>()!.Overrides.SetColor("_Color", InFront);
        }
    }

    private static void Settle(Model creature, SceneObject piece, List<Vector3> places, RandomSource dice)
    {
        SceneObject made = creature.Make(piece.Transform, places[dice.Range(0, places.Count)], turn: dice.Range(-40f, 40f));
        made.AddTouchBox(new Vector3(0, 0.2f, 0), new Vector3(0.6f));
        made.Add<HopsOverPegs>(it => it.pegs = places);
    }

    /// <summary>A few along the brow of a hill.</summary>
    private void AddTrees(Scene scene, Vector3 hill, float size, int row, RandomSource dice)
    {
        int count = dice.Range(1, 4);
        for (int i = 0; i < count; i++)
        {
            float along = dice.Range(-0.7f, 0.7f);
            const float before = -0.12f;
            float height = MathF.Sqrt(1 - along * along - before * before / (HillShape.Z * HillShape.Z));
            Vector3 place = hill + new Vector3(along * HillShape.X, height, before) * size - new Vector3(0, 0.2f, 0);
            PutFar(OnHills[dice.Range(0, OnHills.Length)].AddTo(scene, place, 0, dice.Range(0.6f, 0.8f) + row * 0.1f));
        }
    }

    private void AddSkyline(Scene scene, float half, RandomSource dice)
    {
        // What is wider than a tower needs more room.
        const float tower = 3;
        float room = Water == null ? 1 : 2.2f;
        int last = -1;
        for (float x = -half; Skyline.Length > 0 && x < half;)
        {
            // Never twins side by side.
            int drawn = dice.Range(0, Skyline.Length);
            last = drawn == last ? (drawn + 1) % Skyline.Length : drawn;
            Model next = Skyline[last];
            float depth = dice.Range(13.5f, 15.5f) + (Water == null ? 0 : dice.Range(1f, 12f));
            PutFar(next.AddTo(scene, new Vector3(x, 0, depth), 0, dice.Range(0.75f, 0.95f)));
            x += dice.Range(2.6f, 4.4f) * MathF.Max(1, next.Bounds.Size.X / tower) * room;
        }
    }

    /// <summary>Nobody misses the shadows of what is far, and they cost as much as those of the things in front.</summary>
    private static void PutFar(SceneObject thing) => thing.Get<MeshRenderer>()!.castsShadow = false;
}
