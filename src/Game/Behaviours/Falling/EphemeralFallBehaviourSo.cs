using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;

namespace Bravonauts.Behaviours;

/// <summary>Falls to the ground below and lands there. Who stands on the ground already is done at once.</summary>
public sealed class EphemeralFallBehaviourSo : GroundFallSo<EphemeralFallBehaviour, EphemeralFallBehaviourSo>
{
    public List<ParticleSystem> optionalParticleSystems = [];
}

public sealed class EphemeralFallBehaviour(IActor actor, EphemeralFallBehaviourSo settings)
    : GroundFallBehaviour<EphemeralFallBehaviour, EphemeralFallBehaviourSo>(actor, settings)
{
    protected override float FarthestGround => 50;

    protected override void OnTouchDown()
    {
        foreach (ParticleSystem particles in Settings.optionalParticleSystems)
        {
            particles.Burst(Anchoring.GetPosition("default"), Quaternion.Identity);
        }
    }
}
