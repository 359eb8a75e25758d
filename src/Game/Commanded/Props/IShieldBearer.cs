namespace Bravonauts.Commanded;

/// <summary>Somebody with a round shield: on his arm, on his back, or in the air.</summary>
public interface IShieldBearer
{
    Animator Animator { get; }

    /// <summary>Whether he has one at all.</summary>
    bool HasShield { get; }

    /// <summary>It is on his arm.</summary>
    bool IsHoldingShield { get; }

    /// <summary>The one in the air; hidden while it doesn't fly.</summary>
    Transform FlyingShield { get; }
}
