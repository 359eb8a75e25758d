using Bravonauts.Casting;

namespace Bravonauts.Content.Animation;

/// <summary>
/// Something that a figure does when it is asked: a state of the shared controller with an id of its own,
/// a trigger that starts it and one that ends it early. Assets refer to it by <see cref="Trigger"/>.
/// </summary>
public sealed class Move
{
    /// <summary>Ends whatever a figure shows or says with its body.</summary>
    public const string StopEmotions = "StopAllEmotions";

    public Move(Clip clip, string start, string stop = StopEmotions)
    {
        Clip = clip;
        Id = new AnimatorStateId { Name = clip.Name };
        Start = start;
        Stop = stop;
    }

    public AnimatorStateId Id { get; }

    public Clip Clip { get; }

    public string Start { get; }

    public string Stop { get; }

    /// <summary>How game code plays it.</summary>
    public AnimationTriggerVo Trigger => new() { animatorStateId = Id, startTrigger = Start, stopTrigger = Stop };

    /// <summary>The normalised time of a marked moment, for what waits for it.</summary>
    public float When(string mark) => Clip.MarksNamed(mark) is [var moment, ..] ? moment : throw new ArgumentException($"{Clip} has no mark '{mark}'.");
}
