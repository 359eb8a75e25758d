using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Figures;

/// <summary>How somebody looks: a kind of face, and the parts of which the body is put together.</summary>
/// <param name="Name">Without spaces: objects, sounds and reports carry it.</param>
/// <param name="Parts">From the folder of that name. All that hang on one bone become one piece.</param>
public sealed record Figure(string Name, params IReadOnlyList<Action<FigureBuilder>> Parts)
{
    /// <summary>On how many legs it goes, and how it moves.</summary>
    public BodyPlan Body { get; init; } = BodyPlan.Upright;

    public Color Skin { get; init; } = Skins.Peach;

    public FaceStyle Face { get; init; } = FaceStyle.Person;

    /// <summary>The face it has when nothing happens.</summary>
    public FacialExpressionPresetSo Mood { get; init; } = Expressions.Neutral;

    /// <summary>1 for a grown-up.</summary>
    public float Size { get; init; } = 1;

    /// <summary>Of the head alone: the younger, the larger.</summary>
    public float HeadSize { get; init; } = 1.14f;

    /// <summary>How it jumps, swings and falls.</summary>
    public Manner Manner { get; init; }

    /// <summary>How much farther out than usual its arms begin.</summary>
    public float Shoulders { get; init; }

    /// <summary>What moves by itself or can be exchanged, put on the finished doll: wings, an arm that stretches.</summary>
    public IReadOnlyList<Action<Doll>> Gear { get; init; } = [];

    /// <summary>Of the lines that it slings, if it does.</summary>
    public Color Yarn { get; init; } = Bright.Tangerine;

    /// <summary>What it is, for those who look for somebody.</summary>
    public IReadOnlyList<Trait> Traits { get; init; } = [];

    public SoundMapCollectionSo Voice { get; init; } = Voices.Man;
}
