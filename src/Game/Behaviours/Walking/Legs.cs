using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Lets a character's legs go as fast as it really comes forward, and turns it that way, whoever moves it.
/// So no activity has to think of it.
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
    private Vector3 previousPlace;
    private bool isGrounded;

    protected override void OnStart()
    {
        walk = new WalkAnimationHandler(Get<IActor>()!, Get<IAnimatorComponent>()!, walkingTrait, "walkSpeed") { Size = Get<PrefabReferences>()!.View!.LocalScale.Y };
        anchoring = Get<IAnchoringComponent>()!;
        previousPlace = Transform.Position;
        anchoring.IsGrounded().Subscribe(isNow => isGrounded = isNow).AddTo(this);
    }

    protected override void OnLateUpdate()
    {
        Vector3 step = (Transform.Position - previousPlace) with { Y = 0 };
        previousPlace = Transform.Position;
        if (!isGrounded || anchoring.IsPegged() || step.LengthSquared() > LongestStep * LongestStep)
        {
            walk.Stand();
        }
        else
        {
            walk.Step(step);
            Turn(step);
        }
    }

    private void Turn(Vector3 step)
    {
        if (Time.Delta > 0 && step.Length() > SlowestTurn * Time.Delta)
        {
            Transform.Rotation = Rotations.TurnToward(Transform.Rotation, Rotations.Look(step), DegreesPerSecond * Time.Delta);
        }
    }
}
