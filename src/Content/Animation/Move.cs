namespace Bravonauts.Content.Animation;

/// <summary>
/// Something that a figure does when it is asked: a state of the shared controller, a trigger that starts it
/// and one that ends it early.
/// </summary>
public sealed record Move(Clip Clip, string Start, string Stop = Move.StopEmotions)
{
    /// <summary>Ends whatever a figure shows with its body.</summary>
    public const string StopEmotions = "StopAllEmotions";

    /// <summary>The normalised time of a marked moment, for what waits for it.</summary>
    public float When(string mark) => Clip.MarksNamed(mark) is [var moment, ..] ? moment : throw new ArgumentException($"{Clip} has no mark '{mark}'.");
}
