using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// The ground of what heroes do around the rink. These activities hand them on to one another and to nobody else, so that no game is torn
/// apart.
/// </summary>
public abstract class HockeyActivity : Activity, ITraitQueryable
{
    private const float ArrivalRadius = 1;

    /// <summary>By them the others know whom to give their heroes to.</summary>
    public ActivityTraits activityTraits = new();
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor jumpToBehaviour = Can.JumpTo;

    /// <summary>Who carries it gets whoever is here.</summary>
    protected virtual Trait? Takers => null;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        Takers is { } takers && CastingService.GetActivityTraits(asker).Has(takers);

    /// <summary>Looks there first. Who doesn't get there is free again.</summary>
    protected void Walk(Stay stay, Vector3 place, Action whenThere) => turnToBehaviour.Turn(stay.Actor, place)
        .SelectMany(_ => goToBehaviour.Arrive(stay.Actor, place, ArrivalRadius)).Take(1)
        .Subscribe(hasArrived => (hasArrived ? whenThere : stay.Free)()).AddTo(stay);

    protected void Jump(Stay stay, Vector3 place, Action whenThere) =>
        jumpToBehaviour.MoveTo(stay.Actor, place).Subscribe(_ => whenThere()).AddTo(stay);
}
