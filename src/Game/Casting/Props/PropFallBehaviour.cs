/*
 * Runs the fall while the behaviour is active and mirrors its in-air state in two traits, set and
 * cleared together. PropDestroyAfterIdleTimer reads the falling trait, so a prop's time there
 * starts only after landing.
 */
using Bravonauts.Behaviours;
using R3;

namespace Bravonauts.Casting;

/// <summary>A resting prop in the air falls to the ground.</summary>
public sealed class PropFallBehaviour : PropBehaviour
{
    public Trait? inAirTrait = Traits.InAir;
    public Trait? fallingTrait = Traits.Falling;
    public float fallSpeed = 10;

    protected override void OnStart()
    {
        IProp prop = Get<IProp>()!;
        new FallBehaviourInAirValueStream(IsActive, Get<IAnchoringComponent>()!, fallSpeed, linear: false).InAirValueStream
            .Subscribe(isInAir =>
            {
                prop.Set(inAirTrait, isInAir);
                prop.Set(fallingTrait, isInAir);
            })
            .AddTo(this);
    }
}
