/*
 * Makes heroes run on the spot, driven by one mixer property. For each hero taken in, LetRun ties
 * three streams to the stay: one turns the hero when the property changes sign, one plays a
 * reaction to taps, and one sets the walking speed. They talk through two flags, isTurning and
 * isReacting: a turn cuts off a reaction, and either of them holds the speed at 0.
 */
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

        // Shared, so that the heroes listen through one subscription to the extra inputs and not
        // through one each.
        Observable<PointerData> extraTaps = Observable.Merge(additionalTouchInputs.Select(static touch => touch.OnPointerDown)).Share();
        foreach (MonoActor hero in actors)
        {
            LetRun(TakeIn(hero), property.CurrentValue, extraTaps);
        }
    }

    /// <summary>
    /// Near 0 the last direction holds, so a mere stop turns nobody: speeds 1, 0, 0.8 give 1, 1, 1,
    /// while 1, 0, -0.5 give 1, 1, -1.
    /// </summary>
    private static int Direction(int before, float speed) => Scalars.AreNear(speed, 0) ? before : MathF.Sign(speed);

    private void LetRun(Stay stay, Observable<float> speed, Observable<PointerData> extraTaps)
    {
        var hero = new CastedData(stay.Actor);
        hero.Actor.SwitchWalkingOff();
        stay.Mark(Traits.Resident);
        Observable<PointerData> taps = hero.Tapped.Merge(extraTaps);
        var isTurning = new ObservableValue<bool>();
        var isReacting = new ObservableValue<bool>();

        Vector3 facing = hero.ActorForward;
        // The first direction is skipped, as only a change should turn the hero. Facing is flipped
        // from its stored value and not read from the body, so a turn broken off halfway by the
        // next change still ends on the right line.
        speed.Scan(1, Direction).DistinctUntilChanged().Skip(1).Select(_ =>
        {
            facing = -facing;
            isTurning.Value = true;
            return turnToBehaviourDescriptor.Turn(hero.Actor, hero.ActorPosition + facing);
        }).Switch().Subscribe(_ => isTurning.Value = false).AddTo(stay);

        // A turn switches to an empty stream, which drops the running reaction and ignores taps
        // until it is over. The dropped reaction can't report its end, so isReacting is cleared
        // here by hand.
        isTurning.Select(turns =>
        {
            isReacting.Value = false;
            return turns ? Observable.Empty<Unit>() : taps.ThrottleFirst(SecondsBetweenReactions).Select(_ =>
            {
                isReacting.Value = true;
                return tapReactionBehaviourDescriptor.Play(hero.Actor);
            }).Switch();
        }).Switch().Subscribe(_ => isReacting.Value = false).AddTo(stay);

        // While busy the speed is a single 0, and afterwards the property is followed again. With
        // a factor of 2.1, a property of -0.5 gives 1.05: the sign goes into the turn, not into
        // the speed.
        isTurning.CombineLatest(isReacting, static (turns, reacts) => turns || reacts).DistinctUntilChanged()
            .Select(isBusy => isBusy ? Observable.Return(0f) : speed.Select(now => MathF.Abs(now) * propertyToSpeedMultiplier))
            .Switch()
            .Subscribe(hero.UpdateMoveSpeed)
            .AddTo(stay);
    }

    /// <summary>A hero on the record.</summary>
    private sealed class CastedData(IActor actor)
    {
        private readonly IAnimatorComponent animatorComponent = actor.GetActorComponent<IAnimatorComponent>()!;
        private readonly IAnchoringComponent anchoringComponent = actor.GetActorComponent<IAnchoringComponent>()!;

        public IActor Actor => actor;

        public Observable<PointerData> Tapped => actor.GetActorComponent<ITouchInputComponent>()!.OnPointerDown;

        public Vector3 ActorForward => anchoringComponent.GetDirectionForward("default");

        public Vector3 ActorPosition => anchoringComponent.GetPosition("default");

        /// <summary>
        /// Goes to the animator alone, so the legs run but the hero is not moved.
        /// </summary>
        public void UpdateMoveSpeed(float speed) => animatorComponent.SetFloat("walkSpeed", speed);
    }
}
