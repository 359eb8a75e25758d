/*
 * Lets a finger take hold of props that have a touch component. OnStart passes each such prop to
 * FollowDrags, which asks the prop service for ownership; only a yes leads to BeginDrag, which
 * prepares the prop and waits for the drag to end. That end, or a new owner's urgent request, goes
 * through LostOwnership, whose signal on the released subject stops the waiting.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Holds the props that the child drags.</summary>
public sealed class DragPropOwner : Component, IPropOwner
{
    /// <summary>A refused request is made again, but not at every move of the finger.</summary>
    private const int FramesBetweenRequests = 5;

    /// <summary>A prop carries it while it is dragged.</summary>
    public Trait? draggedtrait = Traits.Dragged;

    /// <summary>The depth at which props are dragged.</summary>
    public float zDragPlane = -2.2f;

    private readonly Subject<IProp> released = new();

    [Inject]
    private readonly IPropService propService = null!;

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public HoldPropResponse RequestProp(IProp prop, ISnapPeg? snapPeg, IPropOwner newOwner, bool urgent)
    {
        // An urgent request ends the drag before the yes is given. Any other is refused and leaves
        // the prop in the hand.
        if (urgent)
        {
            LostOwnership(prop);
        }

        return new HoldPropResponse(urgent, prop);
    }

    public IActivity? GetOwningActivity() => null;

    public void LostOwnership(IProp prop)
    {
        prop.GetPropComponent<ITouchInputComponent>()?.KeepFor(null);
        prop.GetPropComponent<IPropBehaviourActivator>()?.ActivateDragBehaviours(false);
        prop.RemoveTrait(draggedtrait!);
        released.OnNext(prop);
    }

    protected override void OnStart() => propService.PropsWithComponent<ITouchInputComponent>(allNonNull: true)
        .Subscribe(pair => FollowDrags(pair.Prop, pair.Component!))
        .AddTo(this);

    /// <summary>
    /// Once the prop is owned here the first filter stops further requests, so only a refused drag
    /// asks again: after a refusal at frame 10, the next request goes out at about frame 15.
    /// </summary>
    private void FollowDrags(IProp prop, ITouchInputComponent touch) => touch.OnDragBegin.Merge(touch.OnDragUpdate)
        .Where(_ => prop.CanBeDragged && !propService.IsOwner(prop, this))
        .ThrottleFirstFrame(FramesBetweenRequests, GameTime.Frames)
        .Where(_ => propService.TryNewOwner(prop, PegOf(prop), this, urgent: true).Result)
        .Until(prop.Destroyed)
        .Subscribe(pointer => BeginDrag(prop, touch, pointer))
        .AddTo(this);

    private ISnapPeg? PegOf(IProp prop)
    {
        foreach (ISnapPeg peg in snapPegService.AllSnapPegs)
        {
            if (peg.PeggedProps.Value == prop)
            {
                return peg;
            }
        }

        return null;
    }

    private void BeginDrag(IProp prop, ITouchInputComponent touch, PointerData pointer)
    {
        touch.KeepFor(pointer);
        prop.GetPropComponent<IPropBehaviourActivator>()?.ActivateDragBehaviours(true);
        IAnchoringComponent anchoring = prop.GetPropComponent<IAnchoringComponent>()!;
        anchoring.SetRotationRelativeTo(Quaternion.Identity, "drag");
        anchoring.SetPosition(mainCamera.PointOnPlane(pointer.Position, zDragPlane) with { Z = zDragPlane }, "drag");
        prop.AddTrait(draggedtrait!);
        prop.GetPropComponent<PropObstacleComponent>()?.SetEnable(false);
        // The wait must end with released. Otherwise a finger lifted after a peg has taken the
        // prop would run LostOwnership on a prop that someone else holds.
        touch.OnDragEnd.AsUnitObservable().Merge(prop.Destroyed).Until(released.Where(gone => gone == prop)).Subscribe(_ =>
        {
            LostOwnership(prop);
            // The base owner switches the obstacle, disabled above, on again when the prop comes
            // to rest.
            propService.Free(prop, this);
        }).AddTo(this);
    }
}
