/*
 * Connects authored lists of traits, sound groups and particles to a state that can be switched on
 * and off. Begin builds one ComposedState, which places the particles right away; OnActive only
 * begins that state, and ending its work stops it.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>A state made of traits, sounds and particles.</summary>
public sealed class ComposableSimpleBehaviourSo : BehaviourSo<ComposableSimpleBehaviour, ComposableSimpleBehaviourSo>
{
    public List<Trait> traits = [];
    public List<string> soundGroups = [];
    public List<ComposableSimpleBehaviour.ParticleAnchorMapping> particles = [];

    protected override void Register(IActor actor, ComposableSimpleBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class ComposableSimpleBehaviour(IActor actor, ComposableSimpleBehaviourSo settings)
    : SimpleBehaviour<ComposableSimpleBehaviourSo>(actor, settings)
{
    [Inject]
    private readonly IAudioService audioService = null!;

    private ComposedState state = null!;

    public enum StopMode
    {
        StopEmitting = 0,
        StopEmittingAndClear = 1,
    }

    /// <summary>
    /// Needs the injected audio service and the actor's anchoring component, which the state looks
    /// up while it is constructed.
    /// </summary>
    protected internal override void Begin() =>
        state = new ComposedState(Actor, audioService, Settings.traits, Settings.soundGroups, Settings.particles);

    protected override void OnActive(CompositeDisposable work) => state.Begin(work);

    /// <summary>Particles that stay at an anchor of the actor and play as long as the state lasts.</summary>
    [Authored]
    public sealed class ParticleAnchorMapping
    {
        /// <summary>
        /// A mapping without one is skipped when the state is built.
        /// </summary>
        public ParticleSystem? particleSystem;
        /// <summary>
        /// Applies to stopping and, where that is chosen, to clearing as well.
        /// </summary>
        public bool stopChildParticles = true;
        /// <summary>
        /// Left unset it is StopEmitting: no new particles appear, while those in the air live out
        /// their time.
        /// </summary>
        public StopMode particleSystemStopBehaviour;
        public string anchor = "";

        /// <summary>Along the axes of the world.</summary>
        public Vector3 offset;
        public Vector3 rotation;
    }
}
