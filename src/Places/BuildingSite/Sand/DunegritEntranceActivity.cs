using System.Collections;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// What everybody does while the villain rises: people near the place run out of the way, and heroes lose what they hold, threaten the
/// shaking ground and roar at him. Until he is there, nobody can take them from it.
/// </summary>
public sealed class DunegritEntranceActivity : Activity, ITraitQueryable
{
    private const float SpawnRadius = 4;
    private const float SafeDistance = 4.2f;
    private const float SecondsBetweenAsking = 0.25f;

    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor roarBehaviourDescriptor = Can.Do(Emotions.Roar);
    public BehaviourDescriptor threatenBehaviourDescriptor = Can.Threaten;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>On for everybody who is taken, until he is free.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivator = new();
    public Trait heroTrait = Traits.Hero;
    public Trait civilianTrait = Traits.Humanoid;
    public List<Trait> blockTraits = [Traits.InAir, Traits.Dragged, Traits.Villain];

    private readonly ActivityTraits activityTraits = new() { traits = [SandTraits.Fight] };
    private readonly List<Stay> stays = [];
    private readonly ObservableValue<EntrancePhase> entrancePhase = new(EntrancePhase.Ended);
    private Routine? asking;

    public enum EntrancePhase
    {
        Earthquake = 0,
        Emergence = 1,
        Ended = 2,
    }

    public void DunegritSpawning(Vector3 spawnPoint)
    {
        entrancePhase.Value = EntrancePhase.Earthquake;
        asking?.Stop();
        asking = StartRoutine(TakeEverybody(spawnPoint));
    }

    public void EarthquakeEnded() => entrancePhase.Value = EntrancePhase.Emergence;

    /// <summary>Whom nobody else wants is free again.</summary>
    public void DunegritEmerged()
    {
        entrancePhase.Value = EntrancePhase.Ended;
        asking?.Stop();
        stays.ToList().ForEach(static stay => stay.Free());
    }

    /// <summary>Only what he has to give up: no finger takes anything from him.</summary>
    public override bool CanActorReleaseProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => !isManual;

    /// <summary>Who works in a place of his own can keep out of it.</summary>
    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => entrancePhase.Value == EntrancePhase.Ended;

    /// <summary>Again and again: who is still in the air comes as soon as he has landed.</summary>
    private IEnumerator TakeEverybody(Vector3 place)
    {
        while (true)
        {
            foreach (IActor actor in CastingService.AllActors.ToArray())
            {
                if (Concerns(actor, place) && Borrow(actor, UrgencyLevel.High) is { } stay)
                {
                    stays.Add(stay);
                    stay.Undo(() => stays.Remove(stay));
                    stay.Activate(simpleBehavioursActivator);
                    stay.Undo(StartRoutine(actor.Has(heroTrait) ? Threaten(stay, place) : GetAway(stay, place)).Stop);
                }
            }

            yield return Wait.Seconds(SecondsBetweenAsking);
        }
    }

    private bool Concerns(IActor actor, Vector3 place) =>
        !actor.HasAny(blockTraits) && !Has(actor) && (actor.Has(heroTrait) || (actor.Has(civilianTrait) && IsNear(actor, place)));

    private static bool IsNear(IActor actor, Vector3 place) => Vector3.Distance(actor.Place(), place) <= SpawnRadius;

    private IEnumerator GetAway(Stay stay, Vector3 place)
    {
        yield return Wait.ForEnd(WalkAway(stay.Actor, place));
        stay.Free();
    }

    /// <summary>To the side on which he is, as far from the child as before.</summary>
    private Observable<bool> WalkAway(IActor actor, Vector3 place)
    {
        Vector3 start = actor.Place();
        return goToBehaviourDescriptor.Arrive(actor, start with { X = place.X + SafeDistance * (start.X < place.X ? -1 : 1) }, 0);
    }

    private IEnumerator Threaten(Stay stay, Vector3 place)
    {
        IActor hero = stay.Actor;
        Observable<EntrancePhase> isOver = entrancePhase.Where(static phase => phase != EntrancePhase.Earthquake);
        foreach (IActor thing in hero.Held().Where(static thing => thing.Has(Traits.Thing)).ToArray())
        {
            thing.DestroyIt();
        }

        hero.PutDownAllBut(static _ => false, this);
        if (IsNear(hero, place))
        {
            yield return Wait.ForEnd(WalkAway(hero, place).Until(isOver));
        }

        yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(hero, place));
        while (entrancePhase.Value == EntrancePhase.Earthquake)
        {
            yield return Wait.ForEnd(threatenBehaviourDescriptor.Play(hero).Until(isOver));
            yield return null;
        }

        yield return Wait.ForEnd(roarBehaviourDescriptor.Play(hero));
    }
}
