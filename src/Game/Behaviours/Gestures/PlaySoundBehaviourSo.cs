/*
 * Plays one sound through the actor's sound component on activation; the end is marked by a count
 * of frames, not by the length of the sound.
 */
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Says something, and is done a frame later.</summary>
public sealed class PlaySoundBehaviourSo : BehaviourSo<PlaySoundBehaviour, PlaySoundBehaviourSo>
{
    public SoundId? soundId;

    protected override void Register(IActor actor, PlaySoundBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class PlaySoundBehaviour(IActor actor, PlaySoundBehaviourSo settings)
    : RunningBehaviour<PlaySoundBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    public Observable<Unit> Activate() => Run(_ =>
    {
        Need<ISoundComponent>().PlayOwn(Settings.soundId);
        return After.Frames();
    });

    /// <summary>
    /// Replaces the base method with nothing, so a stop does not cut off the sound.
    /// </summary>
    public override void Stop() { }
}
