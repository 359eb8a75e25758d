/*
 * Carries the boulders that DiggingActivity drops. The digger asks HasRoom and IsBelow before it
 * calls Load, which hands the boulder to a Bounce routine of its own, so several can fall at once.
 * The third to come to rest starts Deliver: the truck celebrates, leaves, empties itself out of
 * sight and runs BackIn. The first BackIn has to come from outside, as the truck starts at
 * goAwaySpot and takes nothing until it has parked.
 */
using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Takes three boulders, drives off with them while everybody cheers, and backs in again.</summary>
public sealed class DumpTruck : Component
{
    private const int MostBoulders = 3;
    private const float Gravity = 9.8f;
    private const float WildestSpin = 45;
    private const float SecondsBeforeLeaving = 0.7f;
    /// <summary>
    /// Measured on the ground plane, without height, from the resting place of the second path. The
    /// list of paths therefore needs at least two entries.
    /// </summary>
    private const float Reach = 1.7f;

    [Required] public Transform? parkSpot;

    /// <summary>Out of the picture. It waits there until it is called.</summary>
    [Required] public Transform? goAwaySpot;

    /// <summary>One for each boulder, in the order in which they come.</summary>
    [Required] public List<DropPath> pathes = [];

    /// <summary>Units per second.</summary>
    public float speed = 3;
    public List<Trait> cannotHaveTraitsForCelebration = [Traits.Sleeping, Traits.InAir, Traits.Dragged, Traits.Villain];
    public BehaviourDescriptor celebrationBehaviourDescriptor = Can.Cheer;
    public SceneEvent? truckFilledSceneEvent;
    [Required] public Animator? truckDriver;
    [Required] public FlashingLights? lights;
    [Required] public ParticleSystem? dustParticles;

    private readonly List<SceneObject> allSpawnedBoulders = [];
    /// <summary>
    /// Boulders at rest, not those loaded: allSpawnedBoulders already counts one that is still
    /// falling.
    /// </summary>
    private int landed;
    /// <summary>
    /// True only from the end of BackIn to the start of Deliver.
    /// </summary>
    private bool truckParked;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Both halves are needed. The count stops a fourth boulder while the third still falls, and
    /// the flag keeps boulders out while the truck is away with its list already cleared.
    /// </summary>
    public bool HasRoom => truckParked && allSpawnedBoulders.Count < MostBoulders;

    /// <summary>Whether something that falls from there falls in.</summary>
    public bool IsBelow(Vector3 place) => Vector2.Distance(place.XZ(), pathes[1].finalTarget!.Position.XZ()) < Reach;

    /// <summary>
    /// Takes over the boulder, which is destroyed with the rest of the load in Deliver. Callers
    /// check HasRoom first, as nothing is refused here.
    /// </summary>
    public void Load(SceneObject boulder)
    {
        // The path is chosen before the boulder is added, so the first gets index 0. If there are
        // fewer paths than boulders, the last path is used again.
        DropPath path = pathes[Math.Min(allSpawnedBoulders.Count, pathes.Count - 1)];
        allSpawnedBoulders.Add(boulder);
        // The boulder may still be growing from its pick-up; this brings it to full size before it
        // falls.
        boulder.Transform.CompleteTweens();
        boulder.Transform.SetParent(path.bounceTarget);
        StartRoutine(Bounce(boulder.Transform, path));
    }

    public IEnumerator BackIn()
    {
        audioService.TriggerCustomEvent("truck_reverse_beep", Transform);
        yield return GoTo(parkSpot!);
        truckParked = true;
    }

    protected override void OnStart() => Transform.Position = goAwaySpot!.Position;

    /// <summary>
    /// SpeedBased makes the second argument units per second instead of a duration, so the time
    /// grows with the distance.
    /// </summary>
    private Tween GoTo(Transform spot) => Transform.MoveTo(spot.Position, speed).SpeedBased();

    /// <summary>As it would fall by itself, and hop once.</summary>
    private IEnumerator Bounce(Transform agent, DropPath path)
    {
        (float bottom, float top, float rest) = (path.bounceTarget!.Position.Y, path.upTarget!.Position.Y, path.finalTarget!.Position.Y);
        // A fall of 1.225 units takes the root of 2 * 1.225 / 9.8, which is 0.5 seconds.
        float down = FallTime(agent.Position.Y - bottom);
        // The hop never rises for longer than the fall took, so a boulder let go from low down
        // does not float up slowly.
        float up = MathF.Min(down, FallTime(bottom - top));
        float again = FallTime(top - rest);
        Vector3 first = agent.EulerAngles + Spin();
        // Runs beside the moves below and shares their times: one turn until the first landing,
        // another through the hop until it rests.
        new TweenSequence()
            .Append(agent.RotateTo(first, down).Ease(Ease.Linear))
            .Append(agent.RotateTo(first + Spin(), up + again));
        // InQuad speeds up evenly from rest as a falling thing does; OutQuad below slows down in
        // the same way towards the top of the hop.
        yield return agent.MoveTo(path.bounceTarget.Position, down).Ease(Ease.InQuad);
        audioService.TriggerCustomEvent("Boulder_Drop_Truck", agent);
        dustParticles!.Transform.Position = agent.Position;
        dustParticles.Emit(20);
        SceneObject.Find("Tub")!.Transform.PunchPosition(new Vector3(0, -0.12f, 0), 0.5f, vibrato: 4);
        yield return agent.MoveTo(path.upTarget.Position, up).Ease(Ease.OutQuad);
        yield return agent.MoveTo(path.finalTarget.Position, again).Ease(Ease.InQuad);
        // Counted after the last move, so the truck does not leave under a boulder that is still
        // in the air.
        if (++landed == MostBoulders)
        {
            landed = 0;
            StartRoutine(Deliver());
        }
    }

    private static float FallTime(float height) => MathF.Sqrt(2 * MathF.Abs(height) / Gravity);

    private static Vector3 Spin() =>
        new(Rng.Range(-WildestSpin, WildestSpin), Rng.Range(-WildestSpin, WildestSpin), Rng.Range(-WildestSpin, WildestSpin));

    private IEnumerator Deliver()
    {
        // Comes first and stays false until BackIn ends, or HasRoom would be true again as soon as
        // the list is cleared.
        truckParked = false;
        lights!.TurnOn();
        audioService.TriggerCustomEvent("CrowdCheerMix", Transform);
        sceneEventsController.OneShot(truckFilledSceneEvent!);
        Celebrate();
        yield return Wait.Seconds(SecondsBeforeLeaving);
        audioService.TriggerCustomEvent("Truck_Skid", Transform);
        yield return GoTo(goAwaySpot!);
        lights.TurnOff();
        // Only after the drive, when the load is out of the picture. The list must be cleared too,
        // or HasRoom would stay false for good.
        allSpawnedBoulders.ForEach(static boulder => boulder.Destroy());
        allSpawnedBoulders.Clear();
        yield return StartRoutine(BackIn());
    }

    private void Celebrate()
    {
        // Works on a copy, so the loop holds even if a suggestion changes the cast.
        foreach (IActor actor in castingService.AllActors.ToArray())
        {
            if (!actor.HasAny(cannotHaveTraitsForCelebration) && actor.IsSeenBy(mainCamera, "base"))
            {
                celebrationBehaviourDescriptor.Suggest(castingService, actor)
                    .Until(castingService.WhenOwnershipChanged(actor)).Subscribe().AddTo(this);
            }
        }
    }
}

/// <summary>How a boulder falls into the truck: where it lands first, how high it hops, and where it comes to rest.</summary>
[Authored]
public sealed class DropPath
{
    [Required] public Transform? bounceTarget;
    [Required] public Transform? upTarget;
    [Required] public Transform? finalTarget;
}

/// <summary>Turns about itself as long as it is on.</summary>
public sealed class FlashingLights : Component
{
    private const float DegreesPerSecond = 540;

    private bool isOn;

    public void TurnOn() => isOn = true;

    public void TurnOff() => isOn = false;

    protected override void OnUpdate()
    {
        if (isOn)
        {
            // Scaled by the frame time, so the speed does not depend on the frame rate: one and a
            // half turns a second, or 9 degrees in a frame of 1/60 second.
            Transform.LocalRotation *= Rotations.About(Vector3.UnitY, DegreesPerSecond * Time.Delta);
        }
    }
}
