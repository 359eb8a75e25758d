using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Lets a character's legs go as fast as it really comes forward, and turns it that way, whoever moves it.
/// So no activity has to think of it. An activity that wants another walk switches on one of the walking behaviours: the legs leave it to that one.
/// </summary>
public sealed class Legs : Component
{
    /// <summary>Units a second: below it a character may be pushed aside without turning.</summary>
    private const float SlowestTurn = 0.4f;
    private const float DegreesPerSecond = 720;

    /// <summary>In one frame: who comes farther was put there.</summary>
    private const float LongestStep = 0.3f;

    public Trait? walkingTrait = Traits.Walking;

    private WalkAnimationHandler walk = null!;
    private IAnchoringComponent anchoring = null!;
    private int othersWalking;

    /// <summary>Until the work ends, somebody else walks the character.</summary>
    internal void LeaveTo(CompositeDisposable work)
    {
        Stand();
        othersWalking++;
        work.Add(Disposable.Create(() => othersWalking--));
    }

    protected override void OnStart()
    {
        walk = new WalkAnimationHandler(Get<IActor>()!, Get<IAnimatorComponent>()!, walkingTrait, "walkSpeed") { Size = Get<PrefabReferences>()!.View!.LocalScale.Y };
        anchoring = Get<IAnchoringComponent>()!;
        var ground = new GroundedDeltaStreamGetter(Get<IActor>()!);
        ground.GroundedDeltaStream.Subscribe(Step).AddTo(this);
        ground.IsGrounded.Where(static isGrounded => !isGrounded).Subscribe(_ => Stand()).AddTo(this);
    }

    private void Step(Vector3 way)
    {
        way.Y = 0;
        if (anchoring.IsPegged() || way.LengthSquared() > LongestStep * LongestStep)
        {
            Stand();
        }
        else if (othersWalking == 0)
        {
            walk.Step(way);
            Turn(way);
        }
    }

    private void Stand()
    {
        if (othersWalking == 0)
        {
            walk.Stand();
        }
    }

    private void Turn(Vector3 way)
    {
        if (Time.Delta > 0 && way.Length() > SlowestTurn * Time.Delta)
        {
            Transform.Rotation = Rotations.TurnToward(Transform.Rotation, Rotations.Look(way), DegreesPerSecond * Time.Delta);
        }
    }
}
