using System.Numerics;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>What all faces of a kind have in common. Places and sizes are shares of half the face's width.</summary>
public sealed record FaceStyle(string Name)
{
    public static readonly FaceStyle Person = new("Person");

    public static readonly FaceStyle Hero = Person with { Name = "Hero", Iris = Color.FromHex("2C8C7C"), Freckles = Color.FromHex("C9794B") };

    public static readonly FaceStyle Dreamer =
        Person with
        {
            Name = "Dreamer",
            Iris = Color.FromHex("7A4FA8"),
            Brow = Color.FromHex("5A2F52"),
            EyeSize = new Vector2(0.2f, 0.24f)
        };

    public static readonly FaceStyle Heroine =
        Person with { Name = "Heroine", Iris = Color.FromHex("2F78C8"), Lashes = 0.11f, Lips = Color.FromHex("D2565C") };

    public static readonly FaceStyle Lady = Person with { Name = "Lady", Lashes = 0.1f };

    public static readonly FaceStyle Villain = new("Villain")
    {
        Iris = Color.FromHex("8FB81E"),
        EyeWhite = Color.FromHex("FFF6C8"),
        Brow = Color.FromHex("4A1A38"),
        BrowWidth = 0.12f,
        BrowSlant = 14,
        EyeSize = new Vector2(0.21f, 0.22f),
        Blush = Color.FromHex("C9568C").WithAlpha(0.4f),
        HasFang = true,
    };

    public static readonly FaceStyle Cat = new("Cat")
    {
        Iris = Color.FromHex("9FD13A"),
        PupilWidth = 0.62f,
        EyeSize = new Vector2(0.23f, 0.25f),
        EyePlace = new Vector2(0.38f, 0.1f),
        BrowWidth = 0,
        Blush = Color.FromHex("FF8FA0").WithAlpha(0.5f),
        Muzzle = Color.FromHex("FFF4E2"),
        MouthPlace = new Vector2(0, -0.42f),
        MouthSize = 0.72f,
    };

    public static readonly FaceStyle Dog = Cat with { Name = "Dog", Iris = Color.FromHex("7A4A22"), PupilWidth = 1 };

    public static readonly FaceStyle Rabbit = Dog with { Name = "Rabbit", Iris = Color.FromHex("C0507A"), Muzzle = Color.FromHex("FFE3E8") };

    public static readonly FaceStyle Lion = Dog with { Name = "Lion", Iris = Color.FromHex("3C9A5A") };

    /// <summary>Smiles beside the trunk, which curls to the other side.</summary>
    public static readonly FaceStyle Elephant =
        Dog with { Name = "Elephant", Muzzle = null, MouthPlace = new Vector2(0.2f, -0.52f), EyePlace = new Vector2(0.42f, 0.14f) };

    /// <summary>Leaves room for a beak between the eyes and a small mouth.</summary>
    public static readonly FaceStyle Bird =
        new("Bird")
        {
            Iris = Color.FromHex("3A2A24"),
            BrowWidth = 0,
            EyePlace = new Vector2(0.42f, 0.12f),
            EyeSize = new Vector2(0.19f,
            0.23f),
            MouthPlace = new Vector2(0, -0.5f),
            MouthSize = 0.75f
        };

    public Color Line { get; init; } = Color.FromHex("33222E");

    public Color EyeWhite { get; init; } = Color.FromHex("FFFFFF");

    public Color Iris { get; init; } = Color.FromHex("7A4A22");

    public Color Brow { get; init; } = Color.FromHex("4B2E22");

    public Color Blush { get; init; } = Color.FromHex("FF6F6A").WithAlpha(0.38f);

    public Color? Freckles { get; init; }

    public Color? Lips { get; init; }

    /// <summary>A light field round nose and mouth, with whiskers beside it.</summary>
    public Color? Muzzle { get; init; }

    public bool HasFang { get; init; }

    /// <summary>How far the lashes stand out.</summary>
    public float Lashes { get; init; }

    public float BrowWidth { get; init; } = 0.085f;

    /// <summary>Degrees that the brows always fall towards the nose.</summary>
    public float BrowSlant { get; init; }

    /// <summary>Of the eye at the figure's left; the other one mirrors it.</summary>
    public Vector2 EyePlace { get; init; } = new(0.35f, 0.06f);

    public Vector2 EyeSize { get; init; } = new(0.19f, 0.25f);

    /// <summary>1 for a round pupil.</summary>
    public float PupilWidth { get; init; } = 1;

    public Vector2 MouthPlace { get; init; } = new(0, -0.45f);

    public float MouthSize { get; init; } = 1;
}
