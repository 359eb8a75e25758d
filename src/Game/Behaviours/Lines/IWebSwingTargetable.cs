using System.Numerics;

namespace Bravonauts.Behaviours;

public enum UseHandPolicy
{
    Either = 0,
    Right = 1,
    Left = 2,
}

/// <summary>Where somebody swings to on a line or a long arm.</summary>
public interface IWebSwingTargetable
{
    /// <summary>Where the anchor ends up.</summary>
    Vector3 ActorDestination { get; }

    /// <summary>What the hand aims at.</summary>
    Vector3 WebAttachPoint { get; }

    UseHandPolicy UseHandPolicy { get; }

    /// <summary>The anchor of the actor that is swung to the destination.</summary>
    string Anchor { get; }

    /// <summary>Whether the destination gives way to what stands there.</summary>
    bool CheckCollisionAtSwingEnd { get; }

    bool IsManual { get; }
}
