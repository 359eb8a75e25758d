using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Keeps heroes on a record. They run against its turning, as fast as it turns, and face about when it turns back. Touched, they show
/// what they think of it.
/// </summary>
public sealed class HeroesOnTurntableActivity : BusyActivity
{
    private const float SecondsBetweenReactions = 2;

    [Required] public List<MonoActor> actors = [];

    /// <summary>A touch of one of these speaks to all heroes.</summary>
    public List<TouchInputComponent> additionalTouchInputs = [];
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor tapReactionBehaviourDescriptor = Can.Happy;

    /// <summary>In units a second for a property of 1.</summary>
    public float propertyToSpeedMultiplier = 2.1f;
    [Required] public SceneObject? mixerControllerObject;

    /// <summary>How fast the record turns; below 0 it turns back.</summary>
    [Required] public MixerPropertyId? propertyId;

    protected override void OnStart()
    {
        if (mixerControllerObject!.FindMixerProperty(propertyId!) is not { } property)
        {
            return;
        }

        Observable<PointerData> extraTaps = Observable.Merge(additionalTouchInputs.Select(static touch => touch.OnPointerDown)).Share();
        foreach (MonoActor hero in actors)
        {
            LetRun(TakeIn(hero), property.CurrentValue, extraTaps);
        }
    }

    private static int Direction(int before, float speed) => Scalars.AreNear(speed, 0) ? before : MathF.Sign(speed);

    private void LetRun(Stay stay, Observable<float> speed, Observable<PointerData> extraTaps)
    {
        IActor hero = stay.Actor;
        hero.SwitchWalkingOff();
        stay.Mark(Traits.Resident);
        IAnimatorComponent legs = hero.GetActorComponent<IAnimatorComponent>()!;
        Observable<PointerData> taps = hero.GetActorComponent<ITouchInputComponent>()!.OnPointerDown.Merge(extraTaps);
        var isTurning = new ObservableValue<bool>();
        var isReacting = new ObservableValue<bool>();

        Vector3 facing = hero.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("default");
        speed.Scan(1, Direction).DistinctUntilChanged().Skip(1).Select(_ =>
        {
            facing = -facing;
            isTurning.Value = true;
            return turnToBehaviourDescriptor.Turn(hero, hero.Place() + facing);
        }).Switch().Subscribe(_ => isTurning.Value = false).AddTo(stay);

        isTurning.Select(turns =>
        {
            isReacting.Value = false;
            return turns ? Observable.Empty<Unit>() : taps.ThrottleFirst(SecondsBetweenReactions).Select(_ =>
            {
                isReacting.Value = true;
                return tapReactionBehaviourDescriptor.Play(hero);
            }).Switch();
        }).Switch().Subscribe(_ => isReacting.Value = false).AddTo(stay);

        isTurning.CombineLatest(isReacting, static (turns, reacts) => turns || reacts).DistinctUntilChanged()
            .Select(isBusy => isBusy ? Observable.Return(0f) : speed.Select(now => MathF.Abs(now) * propertyToSpeedMultiplier))
            .Switch()
            .Subscribe(pace => legs.SetFloat("walkSpeed", pace))
            .AddTo(stay);
    }
}
