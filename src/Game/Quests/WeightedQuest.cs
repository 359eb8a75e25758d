namespace Bravonauts.Quests;

/// <summary>One of several quests to choose from.</summary>
[Authored]
public sealed class WeightedQuest
{
    /// <summary>Any component of the object that carries the quest.</summary>
    [Required] public Component? quest;

    /// <summary>Twice the weight, twice as often.</summary>
    public float weight = 1;

    public IActorQuest Quest => quest!.Get<IActorQuest>()!;

    public float Weight => weight;
}
