/*
 * Moves the villain in and out of the scene as coroutines that another component yields on, one
 * after the other. Shake runs the quake at the chosen place, Rise lifts him from below it,
 * FallAndFlee brings him down and off to an exit, and PutAway parks him at a far location.
 * DunegritActivity calls them in that order, and PutAway once more at the start, so that the first
 * round begins like the later ones. The steps share the body, which they move both through its
 * transform and through its "base" anchor, so nothing else may move him while one of them runs.
 */
using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>How the villain comes out of the ground, and how he leaves on foot when he is beaten.</summary>
public sealed class ComingsAndGoings : Component
{
    private const string EarthquakeSoundEvent = "rubble_vortex_01";
    private const string EmergenceSoundEvent = "rubble_vortex_02";

    private const float SecondsOfTotter = 1;
    /// <summary>
    /// Shorter than SecondsOfTotter, so the leap is cut off while he is still in the air and the
    /// drop takes over from there.
    /// </summary>
    private const float LongestTotter = 0.7f;
    private const float HeightOfTotter = 2.5f;
    private const float BackOfTotter = 0.5f;
    private const float SpeedOfFall = 10;
    private const float SecondsOfBump = 0.65f;
    private const float StrengthOfBump = 0.25f;
    private const float SecondsOnGround = 1;
    private const float SpeedOfFlight = 3.6f;

    [Required] public SandcastleBody? body;
    [Required] public FlagInSand? herald;

    /// <summary>Where he is when he is not here.</summary>
    [Required] public Transform? defeatedTeleportToLocation;

    /// <summary>Outside the picture.</summary>
    [Required] public List<Transform> exitPoints = [];
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor loseBalanceBehaviourDescriptor = Can.LoseBalance;
    public BehaviourDescriptor fallInPlaceBehaviourDescriptor = Can.FallOver;
    public BehaviourDescriptor dizzyBehaviourDescriptor = Can.Do(Emotions.Dizzy);
    public BehaviourDescriptor flailArmsBehaviourDescriptor = Can.Do(Emotions.FlailArms);

    /// <summary>On from when he lies on the ground until he is put away.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivator = new();

    /// <summary>Of the earthquake.</summary>
    public float cameraShakeDuration = SandCorner.SecondsOfQuake;
    /// <summary>
    /// Shared by the quake and the rise; the bump at the end of the fall has a strength of its own.
    /// </summary>
    public float cameraShakeForce = 0.07f;

    /// <summary>Units per second.</summary>
    public float growthSpeed = 2.6f;
    /// <summary>
    /// A fraction, not a percentage: 0.5 is half of what is left of the picture's height once his
    /// own size is taken off.
    /// </summary>
    public float growthHeightPercentOfScreen = 0.5f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    private Transform Villain => body!.Transform;

    /// <summary>
    /// Ends only when the camera has stopped shaking, so cameraShakeDuration also decides how long
    /// the caller waits before it lets him rise.
    /// </summary>
    public IEnumerator Shake(Vector3 place)
    {
        SandEffects.Fountains.Spawn(place, Quaternion.Identity);
        herald!.Circle(place, cameraShakeDuration);
        audioService.TriggerCustomEvent(EarthquakeSoundEvent, herald.Transform);
        yield return Wait.ForEnd(cameraShaker.ShakeCameraStream(cameraShakeDuration, cameraShakeForce, fadeOut: false, Ease.Unset));
    }

    /// <summary>Laughing, to half the height of the picture.</summary>
    public IEnumerator Rise(Vector3 place)
    {
        // His size is measured from the feet up to the "drag" anchor.
        float size = body!.Anchoring.GetPosition("drag").Y - body.Feet.Y;
        // The upper edge of a perspective picture lies at another height for each distance, so it
        // is taken at the depth of the place along the camera's view.
        float depth = Vector3.Dot(place - mainCamera.Transform.Position, mainCamera.Transform.Forward);
        float top = mainCamera.ViewportToWorld(new Vector3(0, 1, depth)).Y;
        // With the edge at 8 and a size of 2, he rises to 0.5 * (8 - 2) = 3.
        Vector3 goal = place with { Y = growthHeightPercentOfScreen * (top - size) };
        // Starts him his own size below the place, so that he comes out of the ground instead of
        // appearing on it.
        body.Anchoring.SetPosition(place - new Vector3(0, size, 0), "base");
        body.RideWhirlwind();
        herald!.Burst();
        SandEffects.Burst.Spawn(place, Quaternion.Identity);
        SandEffects.Clods.Spawn(place, Quaternion.Identity);
        audioService.TriggerCustomEvent(EmergenceSoundEvent, herald.Transform);
        // Counts the height above zero only, not the stretch below the ground: a goal of 2.6 takes
        // one second. The camera shakes for the same time, so both stop together.
        float seconds = goal.Y / growthSpeed;
        cameraShaker.ShakeCamera(seconds, cameraShakeForce, fadeOut: false, Ease.Unset);
        // The laugh lasts as long as its subscription, which ends with the movement.
        using (body.Perform(laughBehaviourDescriptor).Subscribe())
        {
            yield return Villain.MoveTo(goal, seconds).Ease(Ease.InQuad);
        }
    }

    /// <summary>The whirlwind is gone: he leaps up, drops like a stone, comes down flat on his nose, and runs for it.</summary>
    public IEnumerator FallAndFlee()
    {
        body!.StandUp();
        body.EndWhirlwind();
        SandEffects.Burst.Spawn(body.Feet, Quaternion.Identity);
        Tween leap = Villain.JumpTo(Villain.Position + new Vector3(0, 0, BackOfTotter), HeightOfTotter, SecondsOfTotter).Ease(Ease.InOutSine);
        using (body.Perform(loseBalanceBehaviourDescriptor).Subscribe())
        {
            yield return Wait.Seconds(LongestTotter);
        }

        // The rest of the leap has to go before the drop begins, or two tweens would pull at the
        // same transform.
        leap.Kill();
        // The ground is taken to be at height zero here, whatever lies below him.
        Vector3 ground = Villain.Position with { Y = 0 };
        body.Actor.AddTrait(Traits.InAir);
        // Height divided by speed gives the time: from 3 units up he falls for 0.3 seconds.
        yield return Villain.MoveTo(ground, Villain.Position.Y / SpeedOfFall).Ease(Ease.Linear);
        body.Actor.RemoveTrait(Traits.InAir);
        SandEffects.Burst.Spawn(ground, Quaternion.Identity);
        cameraShaker.ShakeCamera(SecondsOfBump, StrengthOfBump, fadeOut: true, Ease.Unset);
        yield return Wait.ForEnd(body.Perform(fallInPlaceBehaviourDescriptor));
        // Stays on through the dizziness and the flight; PutAway switches it off again.
        simpleBehavioursActivator.ActivateBehaviours(body.Actor, true);
        using (body.Perform(dizzyBehaviourDescriptor).Subscribe())
        {
            yield return Wait.Seconds(SecondsOnGround);
        }

        yield return RunOff();
    }

    /// <summary>
    /// Also runs before he has ever appeared, so it must not rely on a fall having come first.
    /// </summary>
    public void PutAway()
    {
        body!.Actor.SwitchWalkingOff();
        simpleBehavioursActivator.ActivateBehaviours(body.Actor, false);
        body.Anchoring.SetPosition(defeatedTeleportToLocation!.Position, "base");
    }

    /// <summary>Straight out of the picture: the ground on which one walks ends before.</summary>
    private IEnumerator RunOff()
    {
        // The exit nearest to his feet. The list needs at least one point, since there is no other
        // way out to fall back on.
        Vector3 exit = exitPoints.MinBy(point => Vector3.DistanceSquared(point.Position, body!.Feet))!.Position;
        using IDisposable flailing = body!.Perform(flailArmsBehaviourDescriptor)
            .SelectMany(_ => body.Perform(flailArmsBehaviourDescriptor)).Subscribe();
        // The speed is in units per second, so a farther exit takes longer. The flailing starts
        // anew with each emission and stops when this method ends.
        yield return Wait.ForEnd(body.Anchoring.MoveAnchorOnPath([exit], SpeedOfFlight, Ease.InOutSine, speedBased: true, "base",
            PathType.Linear, lookAhead: true));

        // The child may have gone there, too.
        SandEffects.Burst.Spawn(body.Feet, Quaternion.Identity);
    }
}
