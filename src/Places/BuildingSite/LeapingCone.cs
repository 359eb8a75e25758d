/*
 * Lets a tapped cone leap onto the nearest suitable head, ride there and return to where it
 * started. OnStart remembers that place and turn and lets a tap start the Leap routine. Leap asks
 * NearestHead for a wearer, follows the face frame by frame, then jumps home. isBusy is set for
 * the whole routine, so taps in between are dropped.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// A traffic cone that would rather be a hat. A tap, and it leaps onto the nearest head, whose owner gropes about until it plops off.
/// </summary>
internal sealed class LeapingCone : Component
{
    private const float SecondsOfLeap = 0.45f;
    private const float SecondsAsHat = 3.2f;
    private const float HeightOfLeap = 1.4f;

    /// <summary>Farther off nobody's head is worth it, and it just hops.</summary>
    private const float FarthestHead = 9;

    /// <summary>From the face to the brim.</summary>
    private static readonly Vector3 OnHead = new(0, 0.02f, 0);

    /// <summary>
    /// Holds one suggestion at a time: assigning the next disposes the one before.
    /// </summary>
    private readonly SerialDisposable groping = new();
    private Vector3 home;
    private Quaternion upright;
    private bool isBusy;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public static void AddTo(Scene scene, float x, float z)
    {
        SceneObject cone = SiteThings.Cone.AddTo(scene, new Vector3(x, 0, z), turn: x * 40);
        cone.AddTouchBox(new Vector3(0, 0.34f, 0), new Vector3(0.6f, 0.75f, 0.6f));
        cone.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_boing_small");
        cone.Add<LeapingCone>();
    }

    protected override void OnStart()
    {
        Own(groping);
        (home, upright) = (Transform.Position, Transform.Rotation);
        GetInChildren<ITouchInputComponent>()!.OnPointerClick.Where(_ => !isBusy).Subscribe(_ => StartRoutine(Leap())).AddTo(this);
    }

    private IEnumerator Leap()
    {
        isBusy = true;
        // Without a wearer the jump home below becomes a hop on the spot.
        if (NearestHead() is { } wearer)
        {
            yield return Transform.JumpTo(PlaceOn(wearer), HeightOfLeap, SecondsOfLeap);
            Transform.PlaySound("sfx_cone_plops");
            groping.Disposable = Can.LoseBalance.Suggest(castingService, wearer).Subscribe();
            // The wearer may vanish during the ride, which ends it before his face is asked for
            // again.
            for (float until = Time.Now + SecondsAsHat; Time.Now < until && wearer.Exists();)
            {
                // Set anew each frame, as the wearer may move. The sine tilts it by up to 5 either
                // way, one full sway in about 0.7 seconds (2π / 9).
                Transform.SetPositionAndRotation(PlaceOn(wearer),
                    wearer.GetActorComponent<IAnchoringComponent>()!.GetRotation("face")
                        * Rotations.FromEuler(0, 0, MathF.Sin(Time.Now * 9) * 5));
                yield return null;
            }

            Transform.PlaySound("sfx_cone_plops");
        }

        Transform.Rotation = upright;
        yield return Transform.JumpTo(home, HeightOfLeap, SecondsOfLeap);
        yield return Transform.PunchScale(new Vector3(0.15f, -0.25f, 0.15f), 0.35f, vibrato: 5);
        isBusy = false;
    }

    private static Vector3 PlaceOn(IActor wearer) => wearer.Place("face") + OnHead;

    /// <summary>
    /// Null if nobody qualifies. The distance is taken from the actor's place, not his face, and
    /// exactly 9 is already too far.
    /// </summary>
    private IActor? NearestHead() => castingService.AllActors
        .Where(actor => actor.Has(Traits.Humanoid) && !actor.Has(Traits.Villain) && !actor.Has(Traits.Dragged) && !actor.Has(Traits.HoldingPlinth)
            && Vector3.Distance(actor.Place(), Transform.Position) < FarthestHead && mainCamera.Sees(actor.Place("face")))
        .MinBy(actor => Vector3.Distance(actor.Place(), Transform.Position));
}
