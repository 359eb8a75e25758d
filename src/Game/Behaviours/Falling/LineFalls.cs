/*
 * Lets an actor fall on a line in three parts: down, up again, and on to the ground.
 * EphemeralWebFlipFallBehaviour does it once per call with heights worked out from the world,
 * KippoFwishFall at each loss of ground while it is on, with heights that depend on the picture.
 * Both take a LifeLine through Catch(), PullUp() after the first part, LetGo() after the second
 * and Dispose() at the end; Bounces.Bounce() moves the actor and its part numbers trigger the two
 * middle steps. Dispose() undoes traits, sounds and animator flag, so it must run however the fall
 * ends.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Comes down on a line from above the picture, is tugged up again, lets go with a cheer and drops the rest.
/// </summary>
public sealed class EphemeralWebFlipFallSo : BehaviourSo<EphemeralWebFlipFallBehaviour, EphemeralWebFlipFallSo>
{
    public Trait? fallingTrait = Traits.Falling;
    public Trait? inAirTrait = Traits.InAir;
    public SoundId? landSoundId = SoundIds.Thump;
    public SoundId? yaySoundId = SoundIds.Yay;
    public SoundId? descentSoundId = SoundIds.LongWayDown;
    public SoundId? webShootSoundId = SoundIds.LineShot;

    /// <summary>Ceilings under which it stays.</summary>
    public int layerMask;

    protected override void Register(IActor actor, EphemeralWebFlipFallBehaviour behaviour)
    {
        actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
        actor.AddBehaviour<IAimedBehaviour>(behaviour);
    }
}

public sealed class EphemeralWebFlipFallBehaviour(IActor actor, EphemeralWebFlipFallSo settings)
    : RunningBehaviour<EphemeralWebFlipFallSo>(actor, settings), IPlayOnceBehaviour, IAimedBehaviour
{
    private const float FarthestGround = 200;
    private const float FarthestCeiling = 10;
    private const float RoomUnderCeiling = 2;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IAnchoringComponent anchoring = null!;
    private ISoundComponent sounds = null!;

    /// <summary>To the ground below, as soon as it is in the air.</summary>
    public Observable<Unit> Activate() => Run(cleanUp => anchoring.GetGroundedStream("base", FarthestGround)
        .Where(static report => !report.IsGrounded)
        .Take(1)
        .SelectMany(report => Fall(report.Ground.Or(anchoring.GetPosition("base")), cleanUp)));

    public Observable<Unit> Activate(Vector3 target) => Run(cleanUp => Fall(target, cleanUp));

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        sounds = Need<ISoundComponent>();
    }

    private Observable<Unit> Fall(Vector3 target, CompositeDisposable cleanUp)
    {
        var line = new LifeLine(this, Actor, mainCamera, 1.5f, Settings.inAirTrait, Settings.fallingTrait,
            Settings.descentSoundId, Settings.webShootSoundId);
        // Here for a stop in mid-fall. After a landing the line is disposed of again, and isOver
        // makes that second call return at once.
        cleanUp.Add(line);
        // Set from the start here, since LifeLine sets it only in PullUp().
        Actor.Set(Settings.fallingTrait, true);
        line.Catch();
        float start = anchoring.GetPosition("base").Y;
        // Two fifths of the height above the target, but at most 5: from 10 above it the low point
        // is at 4, from 20 at 5 rather than 8.
        float low = target.Y + MathF.Min(0.4f * MathF.Abs(start - target.Y), 5);
        return anchoring.Bounce(target with { Y = low }, target with { Y = ReboundFrom(start, low) }, target, step =>
        {
            if (step == 0)
            {
                line.PullUp();
            }
            else if (step == 1)
            {
                line.LetGo();
                sounds.PlayOwn(Settings.yaySoundId);
            }
        }).Do(_ =>
        {
            line.Dispose();
            sounds.PlayOwn(Settings.landSoundId);
        });
    }

    private float ReboundFrom(float start, float low)
    {
        // A tenth above the start, unless that is more than 3 from the low point. Start 10 and low
        // 4 give 11, which is cut to 7; start 2 and low 0.8 give 2.2, which stays.
        float high = 1.1f * start;
        high = MathF.Abs(high - low) > 3 ? low + 3 : high;
        // Asked before the fall moves the feet. A ceiling at 3 would bring that 2.2 down to 1.
        var up = new Ray(anchoring.GetPosition("base"), Vector3.UnitY);
        return mainCamera.Stage.Get<PhysicsWorld>().Raycast(up, out Hit ceiling, FarthestCeiling, Settings.layerMask)
            ? MathF.Min(high, ceiling.Point.Y - RoomUnderCeiling)
            : high;
    }
}

/// <summary>
/// The same for who is always ready for it: whenever the hero loses its ground while this is on. It bounces by what the child sees.
/// </summary>
public sealed class KippoFwishFall : SwitchedComponent, ISimpleBehaviour
{
    private static readonly AnimatorName StopWebFalling = "StopWebFalling";

    public PrefabReferences? prefabReferences;
    public Trait? inAirTrait = Traits.InAir;
    public Trait? fallingTrait = Traits.Falling;
    public SoundId? yaySoundId = SoundIds.Yay;
    public SoundId? landedSoundId = SoundIds.Thump;
    public SoundId? descentSoundId = SoundIds.LongWayDown;
    public SoundId? webShootSoundId = SoundIds.LineShot;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private readonly SerialDisposable fall = new();

    public override IReadOnlySet<IBehaviourTag> Tags { get; } =
        new HashSet<IBehaviourTag> { StandardBehaviourTags.Fall, StandardBehaviourTags.Air, StandardBehaviourTags.FwishWeb };

    public bool Activate() => SwitchOn();

    protected override void OnStart()
    {
        ISoundComponent sounds = Get<ISoundComponent>()!;
        Animator animator = (prefabReferences ?? Get<PrefabReferences>())!.Animator!;
        // One bounce serves all falls, so its steps read this variable anew to reach the line of
        // the current one.
        LifeLine? line = null;
        var bounce = new BouncyFall(Anchoring, mainCamera, step =>
        {
            if (step == 0)
            {
                line?.PullUp();
            }
            else if (step == 1)
            {
                line?.LetGo();
                sounds.PlayOwn(yaySoundId);
            }
        });

        // Nobody has landed before the first fall.
        new FallBehaviourInAirValueStream(IsActive, Anchoring, bounce).InAirValueStream.SkipWhile(static isInAir => !isInAir).Subscribe(isInAir =>
        {
            // Ends the former line before a new one catches, as its Dispose() would otherwise take
            // away the new fall's traits. On landing, this is what clears the marks of the fall.
            fall.Disposable = null;
            if (isInAir)
            {
                fall.Disposable = line = MakeLine();
                line.Catch();
            }
            else
            {
                sounds.PlayOwn(landedSoundId);
            }
        }).AddTo(this);
        fall.AddTo(this);
        // The animator may be gone already when this turns off. MakeLine() below gives a line
        // whose isOver is still false, so its Dispose() goes through the whole clean-up without a
        // Catch().
        IsActive.Where(isOn => !isOn && animator.Exists()).Subscribe(_ =>
        {
            // Takes all marks of a fall off the hero, also at the start, and whoever has set them.
            MakeLine().Dispose();
            animator.SetTrigger(StopWebFalling);
        }).AddTo(this);
    }

    private LifeLine MakeLine() => new(this, Actor, mainCamera, 1.2f, inAirTrait, fallingTrait, descentSoundId, webShootSoundId);

    /// <summary>Down, up again to where the child sees it well, and to the ground.</summary>
    public sealed class BouncyFall(IAnchoringComponent anchoringComponent, Camera mainCamera, Action<int> fallStepCallback) : IFallStrategy
    {
        private const float Lowest = 0.3f;

        public Observable<bool> Fall(Vector3 fallTarget) => Cold.Defer(() =>
        {
            Vector3 feet = anchoringComponent.GetPosition("base");
            Vector3 seen = mainCamera.WorldToViewport(feet);
            // Feet between 0.6 and 1 of the picture's height rebound to a tenth above their own
            // height; others go to 0.7 of the picture. Feet at height 5, seen at 0.8, rebound to
            // 5.5.
            float high = seen.Y is > 0.6f and < 1 ? feet.Y * 1.1f : At(0.7f).Y;
            // From above the picture it comes down to 0.3 of it, otherwise to 0.4 of the feet's
            // height: from 5 to 2.
            Vector3 low = seen.Y >= 1 ? At(0.3f) : fallTarget with { Y = 0.4f * feet.Y };
            // Too near the floor there is no way down: 0.5 gives 0.2, below Lowest, so the low
            // point stays at 0.5.
            low.Y = low.Y < Lowest ? feet.Y : low.Y;
            return anchoringComponent.Bounce(low, fallTarget with { Y = high }, fallTarget, fallStepCallback)
                .Select(static _ => false).StartWith(true);

            Vector3 At(float height) => mainCamera.ViewportToWorld(seen with { Y = height });
        });
    }
}

/// <summary>The line from the right hand that saves somebody who falls. When it is disposed of, all is as if there had never been one.</summary>
/// <param name="owner">Who falls again and again uses the same line.</param>
internal sealed class LifeLine(object owner, IActor actor, Camera camera, float heightOnScreen, Trait? inAirTrait, Trait? fallingTrait,
    SoundId? descent, SoundId? shot) : IDisposable
{
    private static readonly AnimatorName FallingFromWeb = "isFallingFromWeb";

    private readonly IWebController? lines = actor.GetActorComponent<IWebController>();
    private readonly ISoundComponent? sounds = actor.GetActorComponent<ISoundComponent>();
    private readonly Animator animator = actor.GetActorComponent<IAnimatorComponent>()!.Animator;
    private readonly SerialDisposable line = new();
    /// <summary>
    /// Lets Dispose() work only once, so that a second call can't strip the traits of a later fall.
    /// </summary>
    private bool isOver;

    public void Catch()
    {
        sounds?.PlayOwn(descent);
        sounds?.PlayOwn(shot);
        // Keeps the actor's place across the picture and its depth and changes only the height. 1
        // is the upper edge, so the line starts out of sight at 1.2 or 1.5.
        Vector3 above = camera.ViewportToWorld(camera.WorldToViewport(actor.Place("default")) with { Y = heightOnScreen });
        line.Disposable = lines?.FireWeb(owner, above, "rightHand").Subscribe();
        actor.SwitchWalkingOff();
        actor.Set(inAirTrait, true);
        animator.SetBool(FallingFromWeb, true);
    }

    public void PullUp()
    {
        animator.SetBool(FallingFromWeb, false);
        actor.Set(fallingTrait, true);
    }

    public void LetGo() => line.Disposable = lines?.ReleaseWeb(owner).Subscribe();

    public void Dispose()
    {
        if (isOver)
        {
            return;
        }

        isOver = true;
        line.Dispose();
        if (!actor.Exists())
        {
            return;
        }

        Silence(descent);
        Silence(shot);
        animator.SetBool(FallingFromWeb, false);
        lines?.Stop();
        actor.Set(fallingTrait, false);
        actor.Set(inAirTrait, false);
    }

    private void Silence(SoundId? sound)
    {
        if (sound != null)
        {
            sounds?.Stop(sound);
        }
    }
}

internal static class Bounces
{
    private const float Moment = 0.001f;

    /// <summary>Down, up again and to the ground. Tells the number of each part when it is over, and answers once at the end.</summary>
    public static Observable<Unit> Bounce(this IAnchoringComponent anchoring, Vector3 low, Vector3 high, Vector3 ground, Action<int> partEnded)
    {
        // Each part waits for the one before and measures its way only then. Feet at 10 with low
        // 4, high 7 and ground 0 take 6 / 4 = 1.5, 3 / 5 = 0.6 and 7 / 10 = 0.7 seconds.
        return Part(0, low, 4, Ease.InQuad).SelectMany(_ => Part(1, high, 5, Ease.InOutQuad)).SelectMany(_ => Part(2, ground, 10, Ease.InCubic));

        Observable<Unit> Part(int number, Vector3 to, float unitsPerSecond, Ease ease) => Cold.Defer(() =>
        {
            float seconds = Vector3.Distance(anchoring.GetPosition("base"), to) / unitsPerSecond;
            if (seconds > Moment)
            {
                return anchoring.MoveAnchorTo(to, seconds, ease, speedBased: false, "base", PathType.Linear, lookAhead: false);
            }

            // With next to no way to go, the feet are just placed there, and the part still
            // answers, so that the next one starts.
            anchoring.SetPosition(to, "base");
            return After.Frames();
        }).Take(1).Do(_ => partEnded(number));
    }
}
