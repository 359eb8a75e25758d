/*
 * Makes a school of fourteen fish and the point that leads them. AddTo first hangs the fish under
 * the school's object, where LeadsShoal finds them at its start and moves them to a parent of
 * their own. From then on LeadsShoal moves the school's object, to where a finger has called or
 * else along a stroll around the camera, and the fish have to come after it by swimming.
 */
using Bravonauts.Behaviours;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>A school of fish that comes after every finger, and otherwise strolls about in the picture.</summary>
internal static class Shoal
{
    private const int Count = 14;

    private static readonly FlySettingsSo Darting = new()
    {
        Name = "Darting",
        flySettings = new()
        {
            moveSpeed = 0.35f,
            moveSmoothing = 0.6f,
            turnSmoothing = 0.55f,
            movementLerpMode = MoveMode.Lerp,
            rotationOffset = Vector3.Zero,
            leanAmount = 5,
            turnThreshold = 1,
            idleRotateBack = 1
        },
    };

    public static void AddTo(Scene scene)
    {
        SceneObject school = scene.Create("Shoal", new Vector3(4, 6, 1.6f));
        for (int i = 0; i < Count; i++)
        {
            Figure figure = Swimmers.Fish[i % Swimmers.Fish.Count];
            SceneObject fish = CastFigure.Make(figure with { Size = figure.Size * 1.2f, Traits = [.. figure.Traits, Traits.Resident] });
            // Spread like the seeds of a sunflower: the distance grows with the root of i, which
            // keeps the spacing even. Fish 0 is in the middle, and fish 13 is 0.62 * 3.6, about
            // 2.2, away from it before Y is flattened.
            Vector2 place = Sunflower.Way(i) * (0.62f * MathF.Sqrt(i));
            fish.Transform.SetParent(school.Transform, keepWorldPose: false);
            fish.Transform.LocalPosition = new Vector3(place.X, place.Y * 0.6f, (i % 3 - 1) * 0.35f);
            fish.Add<FlyComponent>(it => it.flySettings = Darting);
        }

        school.Add<TransformSchoolParameters>(it => it.avoidanceMaps =
        [
            new() { filter = scene.FilterFor(Traits.Humanoid).Get<TraitBasedActorFilter>(), avoidanceStrength = 0.06f },
        ]);
        school.Add<SchoolActivity>(it => (it.maxY, it.speed) = (52, 3));
        school.Add<LeadsShoal>();
    }
}

/// <summary>Goes ahead of the fish.</summary>
internal sealed class LeadsShoal : Component
{
    private const float Patience = 4;
    private const float SecondsOfRound = 17;
    private const float Lowest = 1.4f;

    /// <summary>A share of the way in each second.</summary>
    private const float Haste = 2.2f;

    /// <summary>How far from the middle of the picture they stroll.</summary>
    private static readonly Vector2 Stroll = new(4.6f, 1.3f);

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// The finger that was pressed last. A later press takes its place, even if this one is still
    /// held.
    /// </summary>
    private Pointer? finger;
    private Vector3 called;
    private float calledUntil;

    protected override void OnStart()
    {
        Stage.Get<Pointers>().Presses.Subscribe(Call).AddTo(this);

        // They swim by themselves, and are not carried along.
        Transform freely = SceneObject.Scene!.Create("Fish").Transform;
        SceneObject.GetAllInChildren<MonoActor>().ForEach(fish => fish.Transform.SetParent(freely));
    }

    protected override void OnUpdate()
    {
        if (finger is { IsHeld: true })
        {
            Call(finger);
        }

        // A held finger renews the call in each frame, so the shoal turns to strolling four
        // seconds after it was let go.
        Vector3 goal = Time.Now < calledUntil ? called : StrollingPlace();
        goal = goal with { Y = Math.Clamp(goal.Y, Lowest, SeaSurface.Height - 2.5f), Z = Transform.Position.Z };
        // The exponent makes the pace independent of the frame rate: towards a goal at rest it
        // covers 1 - e^-2.2, about 89 percent of the way, in one second, be it in 30 steps or 60.
        Transform.Position = Vector3.Lerp(Transform.Position, goal, 1 - MathF.Exp(-Haste * Time.Delta));
    }

    private Vector3 StrollingPlace()
    {
        // X swings once and Y twice in a round of 17 seconds, which draws a lying eight around a
        // point 0.9 above the eye. The depth of the result doesn't matter, as OnUpdate replaces
        // it.
        float round = Time.Now / SecondsOfRound * MathF.Tau;
        return mainCamera.Transform.Position + new Vector3(MathF.Sin(round) * Stroll.X, 0.9f + MathF.Sin(round * 2) * Stroll.Y, 0);
    }

    private void Call(Pointer by)
    {
        finger = by;
        // The depth at which to read the finger, so that the point lies in the shoal's own plane.
        // With the eye at -15 and the school at 1.6 it is 16.6.
        float distance = Transform.Position.Z - mainCamera.Transform.Position.Z;
        (called, calledUntil) = (mainCamera.ScreenToWorld(new Vector3(by.Position, distance)), Time.Now + Patience);
    }
}
