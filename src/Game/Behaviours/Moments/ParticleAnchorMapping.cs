using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;

namespace Bravonauts.Behaviours;

/// <summary>A burst of particles at one of an actor's anchors. It stays where it began.</summary>
[Authored]
public sealed class ParticleAnchorMapping
{
    public ParticleSystem? particle;
    public string anchor = "base";

    /// <summary>Along the axes of the world.</summary>
    public Vector3 offset;

    /// <summary>Lets it out the way the anchor looks.</summary>
    public bool useAnchorRotation;

    public void Spawn(IAnchoringComponent anchoring)
    {
        Quaternion rotation = useAnchorRotation ? Rotations.Look(anchoring.GetDirectionForward(anchor)) : Quaternion.Identity;
        particle?.Burst(anchoring.GetPosition(anchor) + offset, rotation);
    }
}
