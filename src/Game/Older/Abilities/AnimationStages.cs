namespace Bravonauts.Older;

/// <summary>
/// What throwing, eating and drinking tell of themselves. New behaviours tell any moment, as a <see cref="Behaviours.BehaviourEmission"/>.
/// </summary>
public enum AnimationEmission
{
    /// <summary>The hand lets go; a bite is taken.</summary>
    MidAnimation = 0,
    AnimationEnded = 1,
}

/// <summary>What lifting and conjuring tell of themselves.</summary>
public enum AnimationEmitterStage
{
    /// <summary>It is over, and nothing came of it.</summary>
    EndedEarly = 0,
    MidAnimation = 1,
    FinalEmission = 2,
}

/// <summary>What smashing the ground tells of itself, with the place.</summary>
public enum SmashEmission
{
    SmashedGround = 0,
    Ended = 1,
}
