/*
 * Keeps an actor asleep while the behaviour is on: a snore plays, a trait is set, and a particle
 * effect is played at the face. Begin fetches the components and clears the trait, so it must run
 * before OnActive. OnActive then ties the trait, the animation subscription and the silencing to
 * work, and disposing work undoes them together.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Sleeps, snores, and breathes out something at a moment of each breath.</summary>
public sealed class SimpleSleepBehaviourSo : BehaviourSo<SimpleSleepBehaviour, SimpleSleepBehaviourSo>
{
    public Trait? sleepingTrait = Traits.Sleeping;
    public ParticleSystem? sleepParticlePrefab;

    /// <summary>When in each round of the sleeping state, from 0 to 1.</summary>
    public float particleEmissionNormalizedTime;
    public AnimatorStateId? sleepStateId;
    public SoundId? sleepSoundId = SoundIds.Snore;

    protected override void Register(IActor actor, SimpleSleepBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleSleepBehaviour(IActor actor, SimpleSleepBehaviourSo settings) : SimpleBehaviour<SimpleSleepBehaviourSo>(actor, settings)
{
    private ISoundComponent sounds = null!;
    private IAnchoringComponent anchoring = null!;
    private ParticleSystem? breath;

    protected internal override void Begin()
    {
        sounds = Need<ISoundComponent>();
        anchoring = Need<IAnchoringComponent>();
        Actor.Set(Settings.sleepingTrait, false);
        // The effect does not exist yet here, so the callback reads the field when it runs; if no
        // breath was spawned, nothing happens.
        Disposable.Create(() => breath.OrNull()?.SceneObject.Destroy()).AddTo(Lifetime);
    }

    protected override void OnActive(CompositeDisposable work)
    {
        sounds.PlayOwn(Settings.sleepSoundId);
        Actor.Mark(Settings.sleepingTrait, work);
        Need<IAnimatorComponent>().AnimationEmittedStream
            .Subscribe(new LoopMoments(Settings.sleepStateId, [Settings.particleEmissionNormalizedTime], BreatheOut).Hear)
            .AddTo(work);
        work.Add(Disposable.Create(FallSilent));
    }

    private void BreatheOut()
    {
        if (Settings.sleepParticlePrefab is not { } template)
        {
            return;
        }

        // One copy is spawned at the first breath and reused, so it must not destroy itself in
        // between.
        breath = breath.OrNull() ?? template.Spawn(Vector3.Zero, Quaternion.Identity, prepare: static copy => copy.destroysItself = false);
        breath.Transform.Position = anchoring.GetPosition("face");
        breath.Stop();
        breath.Play();
    }

    private void FallSilent()
    {
        breath.OrNull()?.Stop();
        // The effect is stopped even when the actor is gone, the sound only while it exists.
        if (Settings.sleepSoundId != null && Actor.Exists())
        {
            sounds.Stop(Settings.sleepSoundId);
        }
    }
}
