using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>
/// The world behind a stage: light, sky, ground, hills and what grows on them, for one kind of play-set.
/// <c>Landscape.Meadow.AddTo(scene, width: 40, seed: 3)</c> is all that a new scene needs to begin with.
/// </summary>
public sealed record Landscape
{
    public static readonly Landscape Meadow = new()
    {
        Ground = Calm.Lawn,
        Hills = [Color.FromHex("8CCB72"), Color.FromHex("97D08B"), Color.FromHex("A6D8B8")],
        Trees = [.. Sets.Trees.Leafy, .. Sets.Trees.Poplars],
    };

    public static readonly Landscape Winter = new()
    {
        Ground = Calm.Snow,
        Hills = [Color.FromHex("E6F0FB"), Color.FromHex("D5E6F7"), Color.FromHex("C2DAF2")],
        Trees = Sets.Trees.SnowyPines,
        SkyTop = Color.FromHex("7DBDEB"),
        SkyBottom = Color.FromHex("F3F7FF"),
        Haze = Color.FromHex("E3EFFB"),
    };

    public static readonly Landscape Evening = new()
    {
        Ground = Color.FromHex("6E9C7C"),
        Hills = [Color.FromHex("6A8F8C"), Color.FromHex("74819F"), Color.FromHex("8C7FAE")],
        Trees = Sets.Trees.Autumnal,
        SkyTop = Color.FromHex("4B4A8F"),
        SkyBottom = Color.FromHex("FFB98A"),
        Haze = Color.FromHex("D99AA6"),
        Sun = new Color(1, 0.78f, 0.6f),
        Shade = Color.FromHex("AFA6DC"),
        CloudCount = 3,
    };

    /// <summary>Sand and far towers: building sites and harbours.</summary>
    public static readonly Landscape Sand = new()
    {
        Ground = Calm.Sand,
        Hills = [Color.FromHex("E6CE9C"), Color.FromHex("E3D3B0"), Color.FromHex("D5DBC9")],
        Trees = Houses.FarTowers,
    };

    /// <summary>Pavement with a skyline.</summary>
    public static readonly Landscape Town = new()
    {
        Ground = Color.FromHex("D3D6DC"),
        Hills = [Color.FromHex("9CCB8C"), Color.FromHex("A9D2AE"), Color.FromHex("B5DCCB")],
        Trees = Houses.FarTowers,
    };

    public required Color Ground { get; init; }

    /// <summary>From the nearest row to the farthest.</summary>
    public required Color[] Hills { get; init; }

    /// <summary>What stands on the hills.</summary>
    public required Model[] Trees { get; init; }

    public Color SkyTop { get; init; } = Color.FromHex("4FB2F2");

    public Color SkyBottom { get; init; } = Color.FromHex("DDF4FF");

    public Color Haze { get; init; } = Color.FromHex("CFECFA");

    public Color Sun { get; init; } = new(1, 0.96f, 0.88f);

    /// <summary>The light where the sun does not reach.</summary>
    public Color Shade { get; init; } = Color.FromHex("C6DCF2");

    public int CloudCount { get; init; } = 6;

    /// <param name="width">Of the stage; the landscape reaches beyond it as far as a camera at its ends can see.</param>
    public void AddTo(Scene scene, float width, int seed)
    {
        scene.Create("Sky").Add<SceneLook>(look =>
        {
            (look.skyTop, look.skyBottom, look.fogColor, look.ambientTop) = (SkyTop, SkyBottom, Haze, Shade);
            look.fogRange = new Vector2(22, 95);
        });
        scene.Create("Sun").Add<Light>(light => light.color = Sun).Transform.LocalEulerAngles = new Vector3(46, 32, 0);

        var dice = new RandomSource(seed);
        float half = width / 2 + 26;
        MakeGround(half * 2, width + 12).AddTo(scene, default);
        for (int row = 0; row < Hills.Length; row++)
        {
            AddHills(scene, row, half + row * 8, dice);
        }

        for (int i = 0; i < CloudCount; i++)
        {
            float x = float.Lerp(-half, half, (i + dice.Range(0.2f, 0.8f)) / CloudCount);
            Skies.Clouds[i % Skies.Clouds.Length].AddTo(scene, new Vector3(x, dice.Range(9f, 11.5f), 46), 0, dice.Range(1.6f, 2.6f));
        }
    }

    private Model MakeGround(float width, float walkable) => new("Ground", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Sheet(at => new Vector3((at.X - 0.5f) * width, 0, -14 + at.Y * 60), 1, 1, Ground);
        make.Obstacle(new Vector3(walkable, 2, 18), new Vector3(0, -2, 0));
    });

    private void AddHills(Scene scene, int row, float half, RandomSource dice)
    {
        Color color = Hills[row];
        var hill = new Model("Hill", make =>
        {
            make.Finish = Finish.Dull;
            make.IsOffGround = true;
            make.CastsShadow = false;
            make.Ball(new Vector3(1.6f, 1, 0.8f), default, color, low: Color.Lerp(color, Haze, 0.2f));
        });
        float depth = 15 + row * 11;
        int count = (int)(half / (4.5f + row * 1.5f));
        for (int i = 0; i < count; i++)
        {
            float x = float.Lerp(-half, half, (i + dice.Range(0.2f, 0.8f)) / count);
            float size = dice.Range(3.4f, 5.2f) + row * 2.6f;
            float sunk = size * 0.42f;
            hill.AddTo(scene, new Vector3(x, -sunk, depth), 0, size);
            if (row < 2)
            {
                AddTrees(scene, new Vector3(x, -sunk, depth), size, row, dice);
            }
        }
    }

    /// <summary>Two or three along the brow of a hill.</summary>
    private void AddTrees(Scene scene, Vector3 hill, float size, int row, RandomSource dice)
    {
        int count = dice.Range(1, 4);
        for (int i = 0; i < count; i++)
        {
            float along = dice.Range(-0.75f, 0.75f);
            float height = MathF.Sqrt(1 - along * along * 0.95f - 0.04f) * size;
            SceneObject tree = Trees[dice.Range(0, Trees.Length)].AddTo(scene, hill + new Vector3(along * size * 1.6f, height - 0.15f, -0.15f * size), 0, dice.Range(0.6f, 0.8f) + row * 0.1f);

            // Nobody misses their shadows, and they cost as much as those of the things in front.
            tree.Get<MeshRenderer>()!.castsShadow = false;
        }
    }
}
