/*
 * Starts and ends the parts of a lasting state together. The constructor spawns each particle
 * effect once at its anchor. Begin adds the traits, starts the sounds, plays the effects and puts
 * End into the caller's work, so disposing that work ends them. The same effects serve again at
 * the next Begin.
 */
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Traits, sounds and particles that an actor has as long as a state lasts.</summary>
internal sealed class ComposedState(IActor actor, IAudioService audioService, List<Trait> traits, List<string> soundGroups,
    List<ComposableSimpleBehaviour.ParticleAnchorMapping> particles)
{
    /// <summary>
    /// The same transform is given to start and to stop a sound group, so the two calls match. The
    /// cast needs an anchoring component that is itself a Component.
    /// </summary>
    private readonly Transform body = ((Component)actor.GetActorComponent<IAnchoringComponent>()!).Transform;
    private readonly (ParticleSystem Particles, ComposableSimpleBehaviour.ParticleAnchorMapping Settings)[] placed =
        [.. particles.Where(static it => it.particleSystem != null).Select(it => (Place(it, actor), it))];

    public void Begin(CompositeDisposable work)
    {
        actor.AddTraits(traits);
        soundGroups.ForEach(group => audioService.PlaySoundGroup(group, body, follow: true));
        Array.ForEach(placed, static effect => effect.Particles.Play());
        work.Add(Disposable.Create(End));
    }

    private static ParticleSystem Place(ComposableSimpleBehaviour.ParticleAnchorMapping settings, IActor actor)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        // The offset is added unrotated: an anchor at (1, 2, 0) with the offset (0, 1, 0) gives
        // (1, 3, 0), however the anchor is turned. With both flags off, the effect waits for Begin
        // to play it and is still there for the next time after it stops.
        ParticleSystem effect = settings.particleSystem!.Spawn(
            anchoring.GetPosition(settings.anchor) + settings.offset,
            Rotations.FromEuler(settings.rotation),
            prepare: static copy => (copy.playsOnEnable, copy.destroysItself) = (false, false));
        anchoring.SetChild(effect.Transform, settings.anchor);
        return effect;
    }

    private void End()
    {
        actor.RemoveTraits(traits);
        soundGroups.ForEach(group => audioService.StopSoundGroup(group, body));
        foreach ((ParticleSystem effect, ComposableSimpleBehaviour.ParticleAnchorMapping settings) in placed)
        {
            // An effect can be destroyed before the state ends; it is passed over so that the
            // others are still stopped.
            if (!effect.Exists())
            {
                continue;
            }

            effect.Stop(settings.stopChildParticles);
            if (settings.particleSystemStopBehaviour == ComposableSimpleBehaviour.StopMode.StopEmittingAndClear)
            {
                effect.Clear(settings.stopChildParticles);
            }
        }
    }
}
