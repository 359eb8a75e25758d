/*
 * Keeps the villain's actor for itself and leads him through each round: quake, rise, fight,
 * defeat and retreat. DunegritSpawning starts Appear, which yields on ComingsAndGoings and then
 * hands him to DunegritMoves. From then on Feel judges what touches the hit area, and Hurt ends
 * the round when his health runs out, after which Leave takes him away. The four observables tell
 * listeners how far the round has come, and isFighting decides whether a touch counts.
 */
using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Older;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Has the villain for itself, and counts what flies into him. He stays until enough has hit him.
/// </summary>
public sealed class DunegritActivity : Activity, IStory
{
    /// <summary>
    /// The end of the quake is announced this much later, when Rise has already begun.
    /// </summary>
    private const float SecondsToNoticeEnd = 0.04f;
    private const float SecondsOfHitShake = 0.65f;
    private const float StrengthOfHitShake = 0.25f;

    [Required] public MonoActor? dunegritActor;
    [Required] public IntegerAttribute? dunegritHealth;
    [Required] public ComingsAndGoings? ways;
    [Required] public DunegritMoves? moves;

    /// <summary>Larger than he is: what was thrown at him hits him though he glides on.</summary>
    [Required] public Collider? hitArea;
    public Trait propDamagesDunegritTrait = SandTraits.Boulder;
    public Trait propHealsDunegritTrait = SandTraits.SandCake;
    public BehaviourDescriptor loseBalanceBehaviourDescriptor = Can.LoseBalance;
    public BehaviourDescriptor receiveHitBehaviourDescriptor = Can.Hit;
    public BehaviourDescriptor provokeBehaviourDescriptor = Can.Taunt;
    public BehaviourDescriptor threatenBehaviourDescriptor = Can.Threaten;

    private readonly Subject<Unit> earthquakeEnded = new();
    private readonly Subject<Unit> dunegritEmerged = new();
    private readonly Subject<Unit> dunegritDefeated = new();
    private readonly Subject<Unit> dunegritLeft = new();

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    /// <summary>
    /// True from the end of the rise until the last hit. Outside that time touches are ignored and
    /// there is no progress to report.
    /// </summary>
    private bool isFighting;

    public Observable<Unit> EarthquakeEnded => earthquakeEnded;

    public Observable<Unit> DunegritEmerged => dunegritEmerged;

    public Observable<Unit> DunegritDefeated => dunegritDefeated;

    public Observable<Unit> DunegritLeft => dunegritLeft;

    /// <summary>He is nowhere to be seen.</summary>
    public bool IsAway { get; private set; } = true;

    object? IStory.Progress => isFighting ? dunegritHealth!.Value : null;

    IEnumerable<object?>? IStory.Toys => [dunegritActor];

    /// <summary>Only when he is away.</summary>
    public void DunegritSpawning(Vector3 spawnPoint)
    {
        // Set before the routine starts, so whoever waits for IsAway sees at once that he is
        // taken. Nothing here refuses a second call; the caller has to look at IsAway first.
        IsAway = false;
        StartRoutine(Appear(spawnPoint));
    }

    /// <summary>
    /// Refuses every asker at any urgency, so he stays in this activity even while he is away.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => false;

    protected override void OnStart()
    {
        TakeIn(dunegritActor!).Mark(Traits.Resident);
        // Puts him where IsAway already says he is.
        ways!.PutAway();
        hitArea!.TriggerEnter.Subscribe(Feel).AddTo(this);
    }

    private IEnumerator Appear(Vector3 place)
    {
        yield return ways!.Shake(place);
        After.Seconds(SecondsToNoticeEnd).Subscribe(earthquakeEnded.OnNext).AddTo(this);
        // Full health for each round, set before hits begin to count.
        dunegritHealth!.Value = dunegritHealth.MaxValue;
        yield return ways.Rise(place);
        // Goes first, because listeners run inside OnNext. They start the heroes' fight there, and
        // only afterwards does he make his first move.
        isFighting = true;
        dunegritEmerged.OnNext(Unit.Default);
        moves!.Begin();
    }

    /// <summary>What somebody only holds, or what lies where he glides, does nothing to him.</summary>
    private void Feel(Collider other)
    {
        if (!isFighting || other.Get<IActor>() is not { } thing || !thing.Has(SandTraits.Thrown))
        {
            return;
        }

        // Damage is asked first: a thing with both traits hurts him.
        if (thing.Has(propDamagesDunegritTrait))
        {
            Hurt();
        }
        else if (thing.Has(propHealsDunegritTrait))
        {
            // Healing stops at the maximum: at 5 of 5 he stays at 5, but still taunts.
            dunegritHealth!.Value = Math.Min(dunegritHealth.Value + 1, dunegritHealth.MaxValue);
            moves!.React(provokeBehaviourDescriptor);
        }
    }

    private void Hurt()
    {
        cameraShaker.ShakeCamera(SecondsOfHitShake, StrengthOfHitShake, fadeOut: false, Ease.Unset);
        dunegritHealth!.Value--;
        // From 2 he goes to 1 and reacts; from 1 he goes to 0 and is beaten.
        if (dunegritHealth.Value < 1)
        {
            // Closed before anything else happens, so that another boulder in flight can't defeat
            // him a second time.
            isFighting = false;
            // His own moves must stop before Leave starts, as both move the same body.
            moves!.End();
            dunegritDefeated.OnNext(Unit.Default);
            StartRoutine(Leave());
        }
        else
        {
            // One of two ways to take the hit, chosen at random, and then always the threat, since
            // React plays them in order.
            moves!.React(Rng.Range(0, 2) == 1 ? receiveHitBehaviourDescriptor : loseBalanceBehaviourDescriptor, threatenBehaviourDescriptor);
        }
    }

    private IEnumerator Leave()
    {
        yield return ways!.FallAndFlee();
        // He is out of sight before IsAway allows the next round, so he is never called back while
        // still running.
        ways.PutAway();
        IsAway = true;
        dunegritLeft.OnNext(Unit.Default);
    }
}
