/*
 * Drives the villain during the fight through one replaceable routine. Begin opens with a taunt
 * and a glide and then roams without end; React replaces the current routine with reactions and
 * more roaming; End stops everything. Do is the way in for each new routine, so two of them never
 * run at once. The glide is a separate tween which survives such a change, and a second routine
 * watches whether he is still in the picture. DunegritActivity calls Begin after the rise and must
 * call End before he is moved by anything else.
 */
using System.Collections;
using Bravonauts.Older;
using quillory.utils;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// What the villain does between his rise and his fall: he glides from place to place, teases, and most of the time conjures a ball of sand
/// and throws it at the strong hero.
/// </summary>
public sealed class DunegritMoves : Component
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsAfterTaunt = 0.3f;
    private const float SecondsAfterAction = 0.4f;
    private const float RoomToThrow = 2;

    // Of the ball of sand, and of each of the two gestures.
    private const float WeightOfBoulder = 20;
    /// <summary>
    /// With room to throw, the ball has 20 of 22 parts, about nine times in ten. Without room its
    /// weight is 0 and only the gestures are left.
    /// </summary>
    private const float WeightOfGesture = 1;

    /// <summary>
    /// A mask with the bit of the default layer, so rays and casts notice nothing on other layers.
    /// </summary>
    private static readonly int Ground = 1 << Layers.Default;

    [Required] public SandcastleBody? body;
    [Required] public SandBoulder? sandBoulder;

    /// <summary>Whom he looks at, and throws at.</summary>
    [Required] public MonoActor? thuddActor;
    [Required] public List<MoveTargetRaycastPointMapping> moveTargetMappings = [];
    public BehaviourDescriptor provokeBehaviourDescriptor = Can.Taunt;
    public BehaviourDescriptor threatenBehaviourDescriptor = Can.Threaten;
    public BehaviourDescriptor materializePropBehaviourDescriptor = Can.Do("MaterializeProp");
    public BehaviourDescriptor throwPropBehaviourDescriptor = Can.Do("ThrowProp");

    /// <summary>Units per second.</summary>
    public float movementSpeed = 1.5f;
    public float minDunegritHeight = 0.75f;
    public float maxDunegritHeight = 5;

    /// <summary>Above the ground.</summary>
    public float offsetHeight = 0.25f;
    public float materializeDurationSec = 0.9f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private MoveTargets moveTargets = null!;
    /// <summary>
    /// What he is doing now; replaced only through Do.
    /// </summary>
    private Routine? doing;
    /// <summary>
    /// Also serves as the sign that the fight is on: while it is set, he keeps facing the hero.
    /// </summary>
    private Routine? watch;
    /// <summary>
    /// Kept apart from the routine, so that a hit interrupts what he does but not his way.
    /// </summary>
    private Tween? glide;

    public void Begin()
    {
        watch = StartRoutine(StayInPicture());
        Do(Open());
    }

    /// <summary>Shows that he was hit, or liked it, and goes on elsewhere. If he is on his way somewhere, he glides on.</summary>
    public void React(params BehaviourDescriptor[] reactions) => Do(ReactAndRoam(reactions));

    /// <summary>
    /// The glide has to be killed here, because stopping the routine leaves it running and it would
    /// work against the fall that follows.
    /// </summary>
    public void End()
    {
        watch?.Stop();
        watch = null;
        doing?.Stop();
        glide?.Kill();
        sandBoulder!.Drop();
    }

    /// <summary>
    /// Has to be ready before Begin, as every routine asks it for places.
    /// </summary>
    protected override void OnWake() => moveTargets = new MoveTargets(moveTargetMappings);

    protected override void OnLateUpdate()
    {
        if (watch != null)
        {
            body!.Face(thuddActor!);
        }
    }

    private void Do(IEnumerator next)
    {
        // A stopped routine can't clean up its ball of sand, so the ball is dropped here before
        // the next one starts.
        doing?.Stop();
        sandBoulder!.Drop();
        doing = StartRoutine(next);
    }

    private IEnumerator Open()
    {
        // Chosen before the taunt, from where he came out of the ground.
        MoveTargetRaycastPointMapping first = moveTargets.Nearest(body!.Feet);
        yield return Wait.ForEnd(body.Perform(provokeBehaviourDescriptor));
        yield return GlideTo(first, body.Feet);
        yield return Wait.ForEnd(body.Perform(provokeBehaviourDescriptor));
        moveTargets.Record(first);
        yield return Roam();
    }

    private IEnumerator ReactAndRoam(BehaviourDescriptor[] reactions)
    {
        foreach (BehaviourDescriptor reaction in reactions)
        {
            yield return Wait.ForEnd(body!.Perform(reaction));
        }

        // Roam records a place only on arrival, and a hit may have come before that. The place
        // nearest to his feet stands in for it.
        moveTargets.Record(moveTargets.Nearest(body!.Feet));
        yield return Roam();
    }

    private IEnumerator Roam()
    {
        while (true)
        {
            Vector3 start = body!.Anchoring.GetPosition(SandCorner.Middle);
            // No suitable place now is no reason to give up: the camera may show one at the next
            // look. The pause also keeps this loop from spinning.
            if (moveTargets.Choose(start, place => mainCamera.Sees(place), GroundBelow) is not { } next)
            {
                yield return Wait.Seconds(SecondsBetweenLooks);
                continue;
            }

            yield return GlideTo(next, start);
            moveTargets.Record(next);
            yield return Wait.ForEnd(body.Perform(provokeBehaviourDescriptor));
            yield return Wait.Seconds(SecondsAfterTaunt);
            yield return Act();
            yield return Wait.Seconds(SecondsAfterAction);
        }
    }

    /// <summary>
    /// Returns something to yield on, either a wait or a whole routine, hence the loose type.
    /// </summary>
    private object Act()
    {
        float boulder = HasRoomToThrow() ? WeightOfBoulder : 0;
        return new[] { 0, 1, 2 }.GetWeightedRandomValue(action => action < 2 ? WeightOfGesture : boulder) switch
        {
            0 => Wait.ForEnd(body!.Perform(provokeBehaviourDescriptor)),
            1 => Wait.ForEnd(body!.Perform(threatenBehaviourDescriptor)),
            _ => ThrowSand(),
        };
    }

    private Tween GlideTo(MoveTargetRaycastPointMapping target, Vector3 from)
    {
        // Ground at 0 gives 0.25, raised to 0.75; ground at 2 gives 2.25; ground at 6 is cut to 5.
        float height = Math.Clamp(GroundBelow(target) + offsetHeight, minDunegritHeight, maxDunegritHeight);
        Vector3 end = target.MoveTarget.Position with { Y = height };
        // Only one glide at a time may move him.
        glide?.Kill();
        // The starting point serves only to find the duration: 3 units at 1.5 take 2 seconds. The
        // easing makes that speed an average.
        return glide = body!.Transform.MoveTo(end, Vector3.Distance(from, end) / movementSpeed).Ease(Ease.InOutSine);
    }

    /// <summary>
    /// Looks straight down from the raycast point of the target; where nothing is hit, the ground
    /// counts as 0.
    /// </summary>
    private float GroundBelow(MoveTargetRaycastPointMapping target) =>
        Stage.Get<PhysicsWorld>().Raycast(new Ray(target.RaycastPoint.Position, -Vector3.UnitY), out Hit hit, mask: Ground) ? hit.Point.Y : 0;

    /// <summary>
    /// Sends a sphere forward from just ahead of his hand. Anything on the ground layer within
    /// reach means that the ball would have no free way.
    /// </summary>
    private bool HasRoomToThrow()
    {
        Vector3 way = body!.Anchoring.GetDirectionForward("base");
        return !Stage.Get<PhysicsWorld>().Cast(Solid.Sphere(body.Anchoring.GetPosition("hold") + way, 1), way, out Hit _, RoomToThrow, Ground);
    }

    private IEnumerator ThrowSand()
    {
        // Both behaviours must be there before the ball starts to grow; otherwise he does nothing
        // this time and roams on.
        if (materializePropBehaviourDescriptor.Run<IStagedWorkBehaviour>(body!.Actor).Behaviour is { } conjure
            && throwPropBehaviourDescriptor.Run<IStagedBehaviour>(body.Actor).Behaviour is { } throwProp)
        {
            sandBoulder!.Grow(materializeDurationSec);
            yield return Wait.ForEnd(conjure.Once(body.Actor, Traits.Conjuring));
            // The ball leaves in the middle of the gesture. The hero's place is read at that
            // moment, so it flies to where he stands then, not to where he was when the ball began
            // to grow.
            yield return Wait.ForEnd(throwProp.Once(body.Actor, Traits.Throwing)
                .Where(static stage => stage == AnimationEmission.MidAnimation).Do(_ => sandBoulder.FlyTo(thuddActor!.Place())));
        }
    }

    /// <summary>The camera may have moved on.</summary>
    private IEnumerator StayInPicture()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            // While he glides he may be out of sight for a moment, so only a resting villain is
            // checked.
            if (glide is not { IsPlaying: true } && !mainCamera.Sees(body!.Feet))
            {
                if (moveTargets.IsEmpty)
                {
                    // The opening can be cut off here before it has recorded its first place.
                    moveTargets.Record(moveTargets.Nearest(body.Feet));
                }

                // Breaks off whatever he is doing, even a throw, to find a place that can be seen.
                Do(Roam());
            }
        }
    }
}
