using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>Lets somebody move faster or slower while it has a trait. To switch a pose by a trait take <see cref="TraitToAnimatorMapSo"/>.</summary>
public sealed class TraitAnimationSpeed : Component, IActorComponent
{
    [Required] public MonoActor? actor;
    [Required] public Animator? actorAnimator;
    public float defaultSpeed = 1;

    /// <summary>What came or went last counts, whatever else it has.</summary>
    public List<TraitSpeed> traitSpeeds = [];

    protected override void OnStart()
    {
        foreach ((Trait trait, float speed) in traitSpeeds)
        {
            actor!.GetTrait(trait).SkipWhile(static hasIt => !hasIt)
                .Subscribe(hasIt => actorAnimator!.speed = hasIt ? speed : defaultSpeed).AddTo(this);
        }
    }
}

public readonly record struct TraitSpeed(Trait Trait, float Speed);

/// <summary>Lets particles play while the actor on this object has a trait.</summary>
public sealed class TraitBasedParticleActivator : Component
{
    public List<TraitToParticlesMapping> mappings = [];

    protected override void OnStart()
    {
        IActor actor = Get<IActor>()!;
        foreach (TraitToParticlesMapping mapping in mappings)
        {
            actor.GetTrait(mapping.trait!).Subscribe(hasIt => mapping.particles.ForEach(system =>
            {
                if (hasIt)
                {
                    system.Play();
                }
                else
                {
                    system.Stop();
                }
            })).AddTo(this);
        }
    }
}

[Authored]
public sealed class TraitToParticlesMapping
{
    [Required] public Trait? trait;
    public List<ParticleSystem> particles = [];
}
