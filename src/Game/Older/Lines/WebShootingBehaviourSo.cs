using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Slings a line at a point, with one hand and then with the other, and tells what it stuck to. To pull a thing in take
/// <see cref="ShootWebAndPullBehaviour"/>, to hold one <see cref="TargetedEphemeralWebGrabBehaviourSo"/>.
/// </summary>
public sealed class WebShootingBehaviourSo : BehaviourSo<WebShootingBehaviour, WebShootingBehaviourSo>
{
    public AnimationTriggerVo shootRight = new();
    public AnimationTriggerVo shootLeft = new();

    /// <summary>Units a second. The faster it is, the sooner a hand is ready again.</summary>
    public float shootingVelocity = 10;

    protected override void Register(IActor actor, WebShootingBehaviour behaviour) => actor.AddBehaviour<ILineShotBehaviour>(behaviour);
}

public sealed class WebShootingBehaviour(IActor actor, WebShootingBehaviourSo settings)
    : RunningBehaviour<WebShootingBehaviourSo>(actor, settings), ILineShotBehaviour
{
    private const int Lines = 5;

    /// <summary>For the time in which a line gets this far.</summary>
    private const float DistanceOfRest = 15;

    /// <summary>One has to see where it has stuck.</summary>
    private const float SecondsToStick = 0.4f;

    private static readonly AnimatorName JumpInstantly = "JumpInstantly";

    private readonly Subject<Unit> stopped = new();
    private readonly Dictionary<HandSide, float> lastShots = [];
    private HandSide handUsedLastTime = HandSide.Left;

    /// <summary>Whenever any of the hero's lines touches something, whoever has asked for it.</summary>
    public DesignerEvent<(WebThreadProjectile Line, Hit Hit)> OnHit { get; } = new();

    private SlungLines Slung => field ??= new SlungLines(Actor, Lines, made => made.OnConnected.Listen(OnHit.Raise));

    /// <summary>
    /// Answers once: what it sticks to, or nothing if it is stopped before. A shot that misses ends without a word, and a hand that is not yet
    /// ready shoots nothing.
    /// </summary>
    public Observable<WebHitData?> Activate(Vector3 target) => Run(cleanUp =>
    {
        HandSide hand = (HandHolding() ?? handUsedLastTime) == HandSide.Left ? HandSide.Right : HandSide.Left;
        if (lastShots.TryGetValue(hand, out float last) && Time.Now - last <= DistanceOfRest / Settings.shootingVelocity)
        {
            Log.Info("Cooling Down..");
            return Observable.Empty<WebHitData?>();
        }

        (lastShots[hand], handUsedLastTime) = (Time.Now, hand);
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        anchoring.Face((target - anchoring.GetPosition("base")) with { Y = 0 });
        Need<IAnimatorComponent>().Animator.SetTrigger(JumpInstantly);
        Need<IAnimatorComponent>().TriggerAnimation(hand == HandSide.Right ? Settings.shootRight : Settings.shootLeft).WhenOver()
            .Until(Actor.OnDestroyed).Subscribe();

        Transform wrist = hand.Of(Actor);
        WebThreadProjectile line = Slung.Next();
        var connected = new Subject<Hit>();
        line.OnConnected.Listen(connection => connected.OnNext(connection.Hit)).AddTo(cleanUp);
        line.Shoot(wrist, (target - wrist.Position).Normalized() * Settings.shootingVelocity);
        Actor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(SoundIds.LineShot);
        return connected.Where(hit => hit.Collider.Get<IActor>() != Actor).Take(1).Select(WebHitData? (hit) =>
        {
            Stick(line, wrist, hit);
            return new WebHitData(Actor, line, hit, hand);
        }).Merge(stopped.Select(static WebHitData? (_) => null)).Take(1).Until(After.Seconds(line.maxLength / Settings.shootingVelocity));
    });

    public override void Stop()
    {
        stopped.OnNext(Unit.Default);
        base.Stop();
    }

    private void Stick(WebThreadProjectile line, Transform wrist, Hit hit)
    {
        Vector3 place = hit.Collider.Transform.ToLocalPoint(hit.Point);
        line.Stop();
        Every.LateFrame.Until(After.Seconds(SecondsToStick).Merge(Actor.OnDestroyed.AsUnitObservable())).TakeWhile(_ => hit.Collider.Exists())
            .Subscribe(_ => line.SetPositions(wrist.Position, hit.Collider.Transform.ToWorldPoint(place)),
                _ => line.OrNull()?.SetRendererEnabled(false));
    }

    /// <summary>Who holds a villain with one hand shoots with the other.</summary>
    private HandSide? HandHolding() =>
        Actor.GetActorBehaviours<IHoldOnLineBehaviour>().OfType<HoldCacklorWithWebBehaviour>()
            .FirstOrDefault() is { ActiveWebConnections: [var only] } ? only.HandSide : null;
}

internal static class Wrists
{
    public static Transform Of(this HandSide hand, IActor actor)
    {
        PrefabReferences parts = actor.GetActorComponent<PrefabReferences>()!;
        return (hand == HandSide.Right ? parts.RightHandAnchor : parts.LeftHandAnchor)!;
    }
}
