namespace Bravonauts.Commanded;

/// <summary>Something that is held in one hand.</summary>
public interface ISingleHandHeldItem
{
    Transform Transform { get; }

    /// <summary>The point that the hand holds.</summary>
    Transform HoldingRefTransform { get; }

    /// <summary>How far the arm is raised to hold it, for the animator.</summary>
    float HandAngle { get; }
}
