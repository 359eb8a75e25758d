using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Walks back to its place whenever it has stood still elsewhere for a while, and looks the way it belongs.</summary>
public sealed class BackToBase : SwitchedComponent, ITargetedBehaviour<(Vector3 Target, Vector3 Direction, float GraceTime), bool>
{
    private readonly Subject<(Vector3 Target, Vector3 Direction, float GraceTime)> targetStream = new();

    public override IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.BackToBase };

    public bool Activate((Vector3 Target, Vector3 Direction, float GraceTime) target)
    {
        SwitchOn();
        targetStream.OnNext(target);
        return true;
    }

    protected override void OnActive(CompositeDisposable work) => targetStream.Select(GoHome).Switch().Subscribe(Anchoring.Face).AddTo(work);

    /// <summary>Answers after each walk with the direction to look, also if it did not arrive.</summary>
    private Observable<Vector3> GoHome((Vector3 Target, Vector3 Direction, float GraceTime) home) => Every.LateFrame
        .Select(_ => Anchoring.GetPosition("base"))
        .DistinctUntilChanged()
        .Debounce(home.GraceTime)
        .Select(_ => Movement?.WalkTo(home.Target) ?? Observable.Empty<bool>())
        .Switch()
        .Select(_ => home.Direction);
}
