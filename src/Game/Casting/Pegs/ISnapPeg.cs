using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>A kind of peg: seat, hand, hook … Two pegs are of one kind when they name the same asset.</summary>
public sealed class PegType : DataAsset;

/// <summary>A place that holds one actor or one prop at a time: a seat, a hand, a hook.</summary>
public interface ISnapPeg
{
    ReadOnlyObservableValue<IActor?> PeggedActors { get; }

    ReadOnlyObservableValue<IProp?> PeggedProps { get; }

    Observable<Unit> OnDestroyed { get; }

    Vector3 UnpegLocationForActors { get; }

    PegType? GetPegType { get; }

    bool AllowsActors();

    bool AllowsProps();

    /// <summary>Whether an item that is dragged there may snap on: near, and moving toward the peg.</summary>
    bool CanSnap(Vector3 pos, Vector3 movementDirection);

    /// <summary>Whether an item was pulled far enough away to come off.</summary>
    bool CanUnsnap(Vector3 pos, Vector3 movementDirection);

    bool PegActor(IActor actor, string anchor, bool matchRotation);

    bool PegProp(IProp prop, string anchor, bool matchRotation);

    void UnpegActor();

    void UnpegProp();

    /// <summary>Where an actor walks to before it gets onto the peg.</summary>
    Vector3 ApproachPosition();
}

public static class ISnapPegExtensions
{
    public static bool IsEmpty(this ISnapPeg snapPeg) => !snapPeg.PeggedActors.Value.Exists() && !snapPeg.PeggedProps.Value.Exists();
}
