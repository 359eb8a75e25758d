using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Animation;

/// <summary>
/// Something that a figure does when it is asked: a state of the shared controller, a trigger that starts it
/// and one that ends it early. Behaviour assets refer to it by <see cref="Trigger"/>.
/// </summary>
public sealed record Move(Clip Clip, string Start, string Stop = Move.StopEmotions)
{
    /// <summary>Ends whatever a figure shows with its body.</summary>
    public const string StopEmotions = "StopAllEmotions";

    private const float SecondsOfPlainFace = 0.15f;

    /// <summary>By which activities ask for it: "Lose balance" is "LoseBalance".</summary>
    public string Tag { get; } = string.Concat(Clip.Name.Split(' ').Select(word => char.ToUpperInvariant(word[0]) + word[1..]));

    /// <summary>What those do who have a way of their own. Just as long as <see cref="Clip"/>, which has the marks.</summary>
    public IReadOnlyDictionary<Manner, Clip> Variants { get; init; } = new Dictionary<Manner, Clip>();

    public Motion Motion => Clip.Or(Variants);

    /// <summary>What a figure's face shows meanwhile, unless somebody orders another.</summary>
    public FacialExpressionPresetSo? Face { get; init; }

    /// <summary>From when until when, as normalised times. The face is itself again a little before the body is.</summary>
    public (float From, float Until) FaceTime { get; init; } = (0, Clip.Loops ? float.PositiveInfinity : 1 - SecondsOfPlainFace / Clip.Length);

    /// <summary>Other faces for moments of it, as normalised times.</summary>
    public IReadOnlyList<(FacialExpressionPresetSo Face, float From, float Until)> PassingFaces { get; init; } = [];

    /// <summary>What somebody says with it when the child can hear it.</summary>
    public SoundId? Sound { get; init; }

    /// <summary>How long it lingers when it is stopped early.</summary>
    public float SecondsToStop { get; init; } = 0.15f;

    /// <summary>What it goes on to do by itself, unless it is asked for something else.</summary>
    public Move? Next { get; init; }

    /// <summary>The state, as it reports on itself.</summary>
    public AnimatorStateId Id { get; } = new() { Name = Clip.Name };

    public AnimationTriggerVo Trigger => new() { animatorStateId = Id, startTrigger = Start, stopTrigger = Stop };

    /// <summary>The normalised time of a marked moment: of the first bite, of the throw's release.</summary>
    public float When(string mark) =>
        Clip.MarksNamed(mark) is [var moment, ..] ? moment : throw new ArgumentException($"{Clip} has no mark '{mark}'.");

    /// <summary>Waits for a marked moment.</summary>
    public AnimNormalizedTimeMapping Until(string mark) => new() { animTrigger = Trigger, normalizedTime = When(mark) };
}
