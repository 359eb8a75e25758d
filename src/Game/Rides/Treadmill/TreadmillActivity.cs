using System.Numerics;
using Bravonauts.Belts;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Seats;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// A treadmill that starts when somebody is on it. A tap calls the nearest who has time; the child can also put somebody there.
/// Things that come onto the belt are left to it.
/// </summary>
public sealed class TreadmillActivity : Activity
{
    private const float SecondsToFallOff = 1;

    /// <summary>From the belt's middle, as a share of its length: there a thing has room behind the runner's feet.</summary>
    private const float RoomBehindRunner = 0.3f;

    [Required] public TouchInputComponent? touchComponent;
    [Required] public SimpleConveyorBelt? conveyorBelt;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who run.</summary>
    [Required] public SceneObject? initialActorFilterObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of things that may lie there.</summary>
    public SceneObject? nonHumanoidActorFilterObject;

    /// <summary>Tells which things come onto the belt, and which leave it.</summary>
    public MonoActorColliderTrigger? colliderTrigger;

    /// <summary>Carries the <see cref="IActorSource"/> of things that the child lets go before the belt. They are laid on it.</summary>
    public SceneObject? droppedThingsObject;
    public TreadmillSteps steps = new();

    /// <summary>Holds those whom the child puts on the belt. It shares the peg.</summary>
    [Required] public ComposablePeggedActivity? peggedActivity;
    public List<MeshRenderer> onOffLights = [];
    public Color offColor = new(0.4f, 0.4f, 0.45f);
    public Color onColor = new(0.6f, 1, 0.3f);
    public string treadmillOnSoundMap = "sfx_Zbv_va_foyer_treadmill_startup";
    public string treadmillLoopSoundMap = "sfx_Zbv_va_foyer_treadmill_loop";
    public BehaviourDescriptor runInPlaceBehaviourDescriptor = Can.RunInPlace;

    /// <summary>Runners carry them.</summary>
    public List<Trait> traitsToAdd = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    private IActor? humanoidActor;

    /// <summary>Of whoever a tap called.</summary>
    private Stay? called;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        SetLights(offColor);
        IActorFilter initialActorFilter = initialActorFilterObject!.Get<IActorFilter>()!;
        touchComponent!.OnPointerClick.Where(_ => humanoidActor == null).Subscribe(_ => CastBestActor(initialActorFilter)).AddTo(this);
        peggedActivity!.Actors.Subscribe(actor => RunFromDrag(CastingService.BeginStay(actor, peggedActivity))).AddTo(this);
        if (nonHumanoidActorFilterObject.OrNull()?.Get<IActorFilter>() is { } things)
        {
            colliderTrigger?.OnEnterSelf.Where(things.IsAllowed).Subscribe(thing => TakeThing(thing)).AddTo(this);
            droppedThingsObject.OrNull()?.Get<IActorSource>()?.Actors.Where(things.IsAllowed).Subscribe(thing =>
            {
                if (TakeThing(thing))
                {
                    LayDown(thing);
                }
            }).AddTo(this);
        }
    }

    private bool TakeThing(IActor thing)
    {
        if (Borrow(thing) is not { } stay)
        {
            return false;
        }

        Log.Info("I GOT CASTED!");
        stay.Mark(Traits.Served);
        if ((thing as MonoActor)?.Get<Body>() is { } body)
        {
            (bool wasKinematic, Freeze before) = (body.isKinematic, body.freeze);
            stay.Undo(() => (body.isKinematic, body.freeze) = (wasKinematic, before));
            (body.isKinematic, body.freeze) = (false, Freeze.Rotation);
        }

        // It would lie behind the treadmill and be nobody's.
        colliderTrigger!.OnExitSelf.Where(gone => gone == thing).Take(1).Delay(SecondsToFallOff).Subscribe(_ => stay.Free()).AddTo(stay);
        return true;
    }

    private void LayDown(IActor thing)
    {
        Vector3 place = conveyorBelt!.Transform.ToWorldPoint(new Vector3(RoomBehindRunner, 0.5f, 0));
        thing.GetActorComponent<IAnchoringComponent>()?.SetPosition(place, "base");
    }

    private void CastBestActor(IActorFilter initialActorFilter)
    {
        if (BorrowFirst(CastingService.AllActors.Where(initialActorFilter.IsAllowed)
            .OrderBy(actor => Vector3.Distance(actor.Place("default"), Transform.Position))) is { } stay)
        {
            UseTreadmill(stay);
        }
    }

    private void UseTreadmill(Stay stay)
    {
        called = stay;
        humanoidActor = stay.Actor;
        traitsToAdd.ForEach(stay.Mark);
        stay.Undo(Forget);
        stay.Undo(() =>
        {
            if (steps.snapPeg!.PeggedActors.Value == stay.Actor)
            {
                steps.snapPeg.UnpegActor();
            }
        });
        steps.StepOn(stay.Actor).Take(1).Subscribe(_ => Run(stay)).AddTo(stay);
    }

    private void RunFromDrag(Stay stay)
    {
        // The child was faster: whoever is still on the way would find no room.
        called?.Free();
        humanoidActor = stay.Actor;
        traitsToAdd.ForEach(stay.Mark);
        Run(stay);
    }

    private void Run(Stay stay)
    {
        stay.Undo(StopTreadmill);
        InitTreadmill();
        stay.Activate(runInPlaceBehaviourDescriptor);
    }

    private void InitTreadmill()
    {
        audioService.PlaySoundGroup(treadmillOnSoundMap, Transform, follow: false);
        audioService.PlaySoundGroup(treadmillLoopSoundMap, Transform, follow: false);
        conveyorBelt!.Begin();
        SetLights(onColor);
    }

    private void StopTreadmill()
    {
        Forget();
        audioService.StopSoundGroup(treadmillLoopSoundMap, Transform);
        conveyorBelt!.Stop();
        SetLights(offColor);
    }

    private void Forget() => humanoidActor = null;

    private void SetLights(Color color) => onOffLights.ForEach(light => light.Material.Color = color);
}
