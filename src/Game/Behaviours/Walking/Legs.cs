using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Lets a character's legs go as fast as it really comes forward, and turns it that way, whoever moves it.
/// So no activity has to think of it. What carries it along isn't its own way: who stands on a rolling road stands still.
/// An activity that wants another walk switches on one of the walking behaviours: the legs leave it to that one.
/// </summary>
public sealed class Legs : Component
{
    /// <summary>Units a second: below it a character may be pushed aside without turning.</summary>
    private const float SlowestTurn = 0.4f;
    private const float DegreesPerSecond = 720;
    private const float FastestRun = 6;

    /// <summary>In one frame: who comes farther was put there.</summary>
    private const float LongestStep = 0.3f;

    public Trait? walkingTrait = Traits.Walking;

    /// <summary>None before the start. Others may already move a character that is still hidden.</summary>
    private WalkAnimationHandler? walk;
    private IAnchoringComponent anchoring = null!;
    private int othersWalking;
    private Transform? carrier;
    private Vector3 placeOnCarrier;
    private Vector3 lastWay;

    /// <summary>Until the answer is disposed, the legs stand still, or somebody else moves them.</summary>
    public IDisposable Rest()
    {
        Stand();
        othersWalking++;
        return Disposable.Create(() => othersWalking--);
    }

    protected override void OnStart()
    {
        walk = new WalkAnimationHandler(Get<IActor>()!, Get<IAnimatorComponent>()!, walkingTrait, "walkSpeed")
        {
            Size = Get<PrefabReferences>()!.View!.LocalScale.Y,
            Fastest = FastestRun,
        };
        anchoring = Get<IAnchoringComponent>()!;
        var ground = new GroundedDeltaStreamGetter(Get<IActor>()!);
        ground.GroundedDeltaStream.Subscribe(Step).AddTo(this);
        ground.IsGrounded.Where(static isGrounded => !isGrounded).Subscribe(_ => Stand()).AddTo(this);
    }

    private void Step(Vector3 way)
    {
        if (Transform.Parent is { } parent)
        {
            way = WayOn(parent);
        }

        way.Y = 0;
        if (anchoring.IsPegged() || way.LengthSquared() > LongestStep * LongestStep)
        {
            Stand();
        }
        else if (othersWalking == 0)
        {
            walk!.Step(way);
            Turn(way);
        }
    }

    private Vector3 WayOn(Transform parent)
    {
        Vector3 from = carrier == parent ? parent.ToWorldPoint(placeOnCarrier) : Transform.Position;
        (carrier, placeOnCarrier) = (parent, Transform.LocalPosition);
        return Transform.Position - from;
    }

    private void Stand()
    {
        if (othersWalking == 0)
        {
            walk?.Stand();
        }
    }

    /// <summary>Who squeezes past others or along an edge is pushed to and fro from frame to frame: between the two lies his way.</summary>
    private void Turn(Vector3 way)
    {
        Vector3 course = (lastWay + way) / 2;
        lastWay = way;
        if (Time.Delta > 0 && course.Length() > SlowestTurn * Time.Delta)
        {
            Transform.Rotation = Rotations.TurnToward(Transform.Rotation, Rotations.Look(course), DegreesPerSecond * Time.Delta);
        }
    }
}
