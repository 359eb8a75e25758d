using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>A stack onto which one block after the other flies by itself. What a child stacks up with its own hands is in <c>Bricks</c>.</summary>
public sealed class VisualBuilding : Component
{
    private const float SecondsOfRise = 0.2f;
    private const float SecondsOfDrop = 0.2f;
    private const float HeightOfArc = 1;

    private static readonly Vector3 Facing = new(0, 90, 0);

    public Curve xCurve = Curve.Linear(0, 0, 1, 1);
    public Curve zCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>For the way down onto the stack.</summary>
    public Curve yCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>Each with the place where the next one stands.</summary>
    private readonly List<(AnchoringComponent Block, Vector3 Top)> blocks = [];

    public bool IsEmpty => blocks.Count == 0;

    /// <summary>Sends a block with the anchors "base" and "top" onto the stack. Answers when it stands there.</summary>
    public Observable<Unit> Add(AnchoringComponent block) => Cold.Defer(() =>
    {
        Vector3 ground = IsEmpty ? Transform.Position : blocks[^1].Top;
        Vector3 foot = OffsetOf("base");
        blocks.Add((block, ground + OffsetOf("top") - foot));
        Vector3 place = ground - foot;
        Transform mover = block.Transform;
        return Join.AllEnded([
            mover.RotateTo(Rotations.FromEuler(Facing), SecondsOfRise).Ease(Ease.Linear).ToObservable(emitOnKill: true),
            mover.MoveXTo(place.X, SecondsOfRise).Ease(xCurve).ToObservable(emitOnKill: true),
            mover.MoveZTo(place.Z, SecondsOfRise).Ease(zCurve).ToObservable(emitOnKill: true),
            mover.MoveYTo(MathF.Max(foot.Y, ground.Y) + HeightOfArc, SecondsOfRise).Ease(Ease.OutCubic).ToObservable(emitOnKill: true)
                .SelectMany(_ => mover.Exists()
                    ? mover.MoveYTo(place.Y, SecondsOfDrop).Ease(yCurve).ToObservable(emitOnKill: true) : Observable.Empty<Tween>()),
        ]);

        Vector3 OffsetOf(string anchor) => Vector3.Transform(block.Transform.ToLocalPoint(block.GetPosition(anchor)), Rotations.FromEuler(Facing));
    });

    public void Clear()
    {
        foreach ((AnchoringComponent block, _) in blocks)
        {
            if (block.Exists())
            {
                block.SceneObject.Destroy();
            }
        }

        blocks.Clear();
    }
}
