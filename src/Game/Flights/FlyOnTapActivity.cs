using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.InView;
using Bravonauts.Navigation;
using R3;

namespace Bravonauts.Flights;

/// <summary>
/// A touch on the sky, the sea or a backdrop sends somebody there who can fly. As long as the finger stays down, the flyer comes after it.
/// </summary>
public sealed class FlyOnTapActivity : Activity
{
    /// <summary>What can be touched.</summary>
    public List<TouchInputComponent> detectors = [];
    public int touchInputLayers = Layers.DefaultMask;

    /// <summary>Its length counts: so far before the touched thing the flight ends.</summary>
    public Vector3 flyToOffset;
    public Trait? canFlyTrait = Traits.Flyer;
    public BehaviourDescriptor lookAtBehaviour = Can.Do("LookAt");
    public BehaviourDescriptor flyToBehaviourDescriptor = Can.Do("FlyAfter");
    public BehaviourDescriptor flyFXBehaviourDescriptor = Can.Do("FlightShow");

    private readonly Dictionary<IActor, ObservableValue<Vector3>> goals = [];
    private readonly SerialDisposable steering = new();

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private WayIntoView way = null!;

    public override bool SuggestBehaviour(IActor actor, INonEphemeralBehaviourSuggestion behaviour, bool activate)
    {
        Log.Info($"<color=cyan><b>>>> FlyOnTap received: {(activate ? "Activate" : "Stop")}</b></color>");
        behaviour.Accept(activate);
        return true;
    }

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        way = new WayIntoView(mainCamera);
        steering.AddTo(this);
        Observable.Merge(detectors.Select(static detector => detector.OnPointerDown)).Subscribe(Press).AddTo(this);
    }

    /// <summary>The newest finger steers. Who points at nothing calls nobody, and leaves a flyer on its way.</summary>
    private void Press(PointerData finger)
    {
        if (PlaceOf(finger) is not { } place || ChooseFlyer() is not { } flyer || !goals.TryGetValue(flyer, out ObservableValue<Vector3>? goal))
        {
            return;
        }

        goal.Value = place;
        steering.Disposable = finger.WhileDown(Stage).Where(_ => goals.GetValueOrDefault(flyer) == goal)
            .Subscribe(_ => goal.Value = PlaceOf(finger) ?? goal.Value);
    }

    /// <summary>Where the picture can follow no farther, the whole flyer stays in it.</summary>
    private Vector3? PlaceOf(PointerData finger) =>
        finger.PlaceInFrontOf(touchInputLayers, flyToOffset.Length()) is { } place ? mainCamera.StayBelowEdge(place + way.StepInside(place)) : null;

    /// <summary>Who is on its way already, then the child's own hero, then whoever comes.</summary>
    private IActor? ChooseFlyer()
    {
        List<IActor> flyers = [.. CastingService.AllActors.Where(actor => actor.Has(canFlyTrait))];
        return flyers.Find(goals.ContainsKey)
            ?? flyers.OrderByDescending(actor => actor == activityTracker.LastActiveActor()).FirstOrDefault(TakeOff);
    }

    /// <summary>Answers whether it came.</summary>
    private bool TakeOff(IActor flyer)
    {
        if (flyToBehaviourDescriptor.Run<IFlyAfterBehaviour>(flyer).Behaviour is not { } flyAfter || Borrow(flyer) is not { } stay)
        {
            return false;
        }

        var goal = new ObservableValue<Vector3>(flyer.Place("default"));
        goals.Add(flyer, goal);
        stay.Undo(() => goals.Remove(flyer));
        flyer.SwitchWalkingOff();
        if (flyFXBehaviourDescriptor.Run<ISimpleBehaviour>(flyer).Behaviour is { } show)
        {
            PersistentBehaviours.AddBehaviour(flyer, this, show);
            show.Activate();
        }

        if (lookAtBehaviour.Run<ILookAtTargetBehaviour>(flyer).Behaviour is { } look && look.Activate(goal))
        {
            stay.Undo(look.Stop);
        }

        // Where nobody flies any more, nobody is driven on either.
        stay.Undo(flyAfter.Stop);
        flyAfter.Activate((goal.Skip(1), _ => stay.Free()));
        return true;
    }
}
