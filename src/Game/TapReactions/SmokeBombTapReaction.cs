/*
 * Plays a move-to behaviour aimed at the actor's own place, while the base class keeps track of
 * the run and calls back for the two sounds once it is over.
 */
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Throws something at its own feet, with a bang and a threat afterwards.</summary>
public sealed class SmokeBombTapReaction : PlayedTapReaction
{
    public SoundMapSo? smokeBombSoundMap;
    public SoundMapSo? threatenSoundMap;

    protected override bool CanPlay(IActor actor) => behaviourDescriptor.Run<IMoveToBehaviour>(actor).Behaviour != null;

    protected override Observable<Unit> Play(IActor actor) => behaviourDescriptor.MoveTo(actor, actor.Place());

    /// <summary>
    /// Called from Stop in the base class, so the sounds also come when the reaction is cut short.
    /// Both start in the same call; a missing map or sound component just leaves them out.
    /// </summary>
    protected override void OnPlayed(IActor actor)
    {
        ISoundComponent? sounds = actor.GetActorComponent<ISoundComponent>();
        Play(smokeBombSoundMap);
        Play(threatenSoundMap);

        void Play(SoundMapSo? sound)
        {
            if (sound != null)
            {
                sounds?.PlaySoundOnSelf(sound);
            }
        }
    }
}
