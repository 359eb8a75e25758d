using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>A tent to sleep in. A touch sends somebody in; the next one wakes the sleeper, and lets another have a turn.</summary>
public sealed class TentActivity : Activity
{
    private const float ArrivalRadius = 0.5f;
    private const float Aside = 1.3f;

    [Required] public TouchInputComponent? touchInputComponent;

    /// <summary>Before the tent.</summary>
    [Required] public Transform? entryPoint;
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>Carries the <see cref="IActorFilter"/> that says who may sleep there. Without it, everybody.</summary>
    public SceneObject? actorFilterObject;
    public BehaviourDescriptor walkBehaviourDescriptor = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor sleepBehaviourDescriptor = Can.Sleep;

    /// <summary>Of whoever is on its way in, and there.</summary>
    public List<Trait> traitsToAdd = [];

    /// <summary>Only activities with it may take somebody away: the child's finger.</summary>
    public Trait? allowedTraitToCastAway = Traits.DragActivity;

    private readonly ObservableValue<bool> sleeping = new();
    private IActorFilter? actorFilter;
    private Stay? guest;
    private Stay? night;

    public ReadOnlyObservableValue<bool> isSleeping => sleeping;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker).Has(allowedTraitToCastAway);

    protected override void OnStart()
    {
        actorFilter = actorFilterObject.OrNull()?.Get<IActorFilter>();
        touchInputComponent!.OnPointerDown.Subscribe(_ => Answer()).AddTo(this);
    }

    private void Answer()
    {
        // One after the other: whoever is on its way there has the tent.
        if (guest is { IsOver: false } && !sleeping.Value)
        {
            return;
        }

        Stay? sleeper = guest;
        guest = BorrowFirst(CastingService.AllActors.Where(actor => actorFilter?.IsAllowed(actor) != false));
        if (sleeper is { IsOver: false })
        {
            night!.Dispose();
            ComeOut(sleeper);
        }

        if (guest != null)
        {
            WalkIn(guest);
        }
    }

    private void WalkIn(Stay stay)
    {
        traitsToAdd.ForEach(stay.Mark);
        Stay walk = CastingService.BeginStay(stay.Actor, this);
        walk.Activate(walkBehaviourDescriptor);
        goToBehaviourDescriptor.GoTo(stay.Actor, entryPoint!.Position, ArrivalRadius).Do(_ => walk.Dispose())
            .SelectMany(_ => jumpToBehaviourDescriptor.MoveTo(stay.Actor, snapPeg!.Transform.Position))
            .Subscribe(_ => Sleep(stay)).AddTo(stay);
    }

    private void Sleep(Stay stay)
    {
        IMovementComponent? movement = stay.Actor.GetActorComponent<IMovementComponent>();
        movement?.Disable(enableObstacle: false);
        stay.Undo(() => movement?.Enable());
        if (!snapPeg!.PegActor(stay.Actor, "base", true))
        {
            stay.Free();
            return;
        }

        night = CastingService.BeginStay(stay.Actor, this);
        night.Undo(snapPeg.UnpegActor);
        night.Activate(sleepBehaviourDescriptor);
        sleeping.Value = true;
        night.Undo(() => sleeping.Value = false);
    }

    /// <summary>A little to the side, where nobody is in the way of the next one.</summary>
    private void ComeOut(Stay stay) =>
        stay.FreeAfter(jumpToBehaviourDescriptor.MoveTo(stay.Actor, entryPoint!.Position + new Vector3(Rng.Value < 0.5f ? -Aside : Aside, 0, 0)));
}
