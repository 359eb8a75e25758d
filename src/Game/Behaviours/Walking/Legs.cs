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

    private static readonly AnimatorName WalkSpeed = "walkSpeed";

    public Trait? walkingTrait;

    private IActor actor = null!;
    private IAnchoringComponent anchoring = null!;
    private Animator animator = null!;
    private FadingSpeed speed;
    private float shownSpeed;
    private Vector3 previousPlace;
    private float size = 1;
    private bool isGrounded;

    protected override void OnStart()
    {
        actor = Get<IActor>()!;
        anchoring = Get<IAnchoringComponent>()!;
        PrefabReferences references = Get<PrefabReferences>()!;
        animator = references.Animator!;

        // Short legs take more steps.
        size = references.View!.LocalScale.Y;
        previousPlace = Transform.Position;
        anchoring.IsGrounded().Subscribe(isNow => isGrounded = isNow).AddTo(this);
    }

    protected override void OnLateUpdate()
    {
        Vector3 step = (Transform.Position - previousPlace) with { Y = 0 };
        previousPlace = Transform.Position;
        if (!isGrounded || anchoring.IsPegged() || step.LengthSquared() > LongestStep * LongestStep)
        {
            speed.Stop();
        }
        else
        {
            speed.Add(step);
            Turn(step);
        }

        // Only changes, so that somebody else may let it run on the spot.
        if (speed.Value != shownSpeed)
        {
            shownSpeed = speed.Value;
            animator.SetFloat(WalkSpeed, shownSpeed / size);
        }

        actor.Set(walkingTrait, speed.Value > 0);
    }

    private void Turn(Vector3 step)
    {
        if (Time.Delta > 0 && step.Length() > SlowestTurn * Time.Delta)
        {
            Transform.Rotation = Rotations.TurnToward(Transform.Rotation, Rotations.Look(step), DegreesPerSecond * Time.Delta);
        }
    }
}
