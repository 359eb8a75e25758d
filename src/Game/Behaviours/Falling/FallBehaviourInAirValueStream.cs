using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>How a thing gets down to a place: true while it falls, false once it has landed.</summary>
public interface IFallStrategy
{
    Observable<bool> Fall(Vector3 fallTarget);
}

/// <summary>Simply drops it.</summary>
public sealed class DefaultFallStrategy(IAnchoringComponent anchoringComponent, bool linear, float fallSpeed) : IFallStrategy
{
    public Observable<bool> Fall(Vector3 fallTarget) =>
        anchoringComponent.Fall(fallTarget, fallSpeed, "base", linear).Select(_ => false).StartWith(true);
}

/// <summary>Makes a thing fall as soon as it has lost its ground, and tells whether it is in the air.</summary>
public sealed class FallBehaviourInAirValueStream
{
    private const float SmallestDrop = 0.01f;

    private readonly IAnchoringComponent anchoringComponent;
    private readonly IFallStrategy fallStrategy;

    public FallBehaviourInAirValueStream(ReadOnlyObservableValue<bool> active, IAnchoringComponent anchoringComponent, float fallSpeed, bool linear)
        : this(active, anchoringComponent, new DefaultFallStrategy(anchoringComponent, linear, fallSpeed))
    {
    }

    public FallBehaviourInAirValueStream(ReadOnlyObservableValue<bool> active, IAnchoringComponent anchoringComponent, IFallStrategy fallStrategy)
    {
        this.anchoringComponent = anchoringComponent;
        this.fallStrategy = fallStrategy;
        InAirValueStream = active.Select(isActive => isActive ? Falls() : Observable.Return(false)).Switch().DistinctUntilChanged().Share();
    }

    public Observable<bool> InAirValueStream { get; }

    public Observable<bool> Fall(Vector3 fallTarget) => fallStrategy.Fall(fallTarget);

    private Observable<bool> Falls() => anchoringComponent.Ground()
        .DistinctUntilChangedBy(report => report.IsGrounded)
        .Where(report => !report.IsGrounded)
        .Select(report => FallToTheGround(PlaceOn(report.Ground)))
        .Switch();

    /// <summary>What it was to land on may have been taken away meanwhile: then it falls on.</summary>
    private Observable<bool> FallToTheGround(Vector3 place) => Fall(place).SelectMany(isInAir => isInAir
        ? Observable.Return(true)
        : anchoringComponent.Ground().Take(1).Select(now => PlaceOn(now.Ground)).SelectMany(below => place.Y - below.Y > SmallestDrop
            ? FallToTheGround(below)
            : Observable.Return(false)));

    private Vector3 PlaceOn(Hit ground) => ground.Or(anchoringComponent.GetPosition("base"));
}
