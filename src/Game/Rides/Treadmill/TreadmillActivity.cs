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
    [Required] public TouchInputComponent? touchComponent;
    [Required] public SimpleConveyorBelt? conveyorBelt;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who run.</summary>
    [Required] public SceneObject? initialActorFilterObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of things that may lie there.</summary>
    public SceneObject? nonHumanoidActorFilterObject;
    public MonoActorColliderTrigger? colliderTrigger;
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
            colliderTrigger?.OnEnterSelf.Where(things.IsAllowed).Subscribe(TakeThing).AddTo(this);
        }
    }

    private void TakeThing(IActor thing)
    {
        if (Borrow(thing) != null)
        {
            Log.Info("I GOT CASTED!");
        }
    }

    private void CastBestActor(IActorFilter initialActorFilter)
    {
        if (BorrowFirst(CastingService.AllActors.Where(initialActorFilter.IsAllowed).OrderBy(actor => Vector3.Distance(actor.Place("default"), Transform.Position))) is { } stay)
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
