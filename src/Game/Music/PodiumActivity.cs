using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Music;

/// <summary>
/// A place where one at a time makes music. The child drags somebody onto it and pulls him off again, or taps it: then one comes,
/// and at the next tap leaves.
/// </summary>
public abstract class PodiumActivity : Activity
{
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>This anchor of the actor is fixed to the peg.</summary>
    public string anchorName = "base";

    /// <summary>This one is measured, and put under the finger when the actor is pulled off.</summary>
    public string positionCheckAnchor = "base";
    public Trait draggedTrait = Traits.Dragged;

    private readonly Subject<IActor> seated = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    /// <summary>Somebody comes or goes, and needs no further tap.</summary>
    private Stay? way;

    protected Camera MainCamera => mainCamera;

    /// <summary>Who stands there.</summary>
    protected IActor? ActorOnPodium => snapPeg!.PeggedActors.Value;

    protected abstract bool MayBeDragged(IActor actor);

    protected abstract bool MayBeCalled(IActor actor);

    /// <summary>Sends for one or more of those who may come.</summary>
    protected abstract void Call(List<IActor> candidates);

    /// <summary>Brings somebody to the peg, and answers when he is there.</summary>
    protected abstract Observable<Unit> Come(Stay way);

    /// <summary>Takes the performer away from it, and answers when he has gone.</summary>
    protected abstract Observable<Unit> Leave(Stay way);

    /// <summary>Told when somebody stands there, to tie to his stay what he does.</summary>
    protected abstract void Perform(Stay stay);

    protected override void OnStart()
    {
        CastingService.ActorsStream().Where(MayBeDragged).Subscribe(WatchDrags).AddTo(this);
        new DraggedActorToBeUnpegged(seated, [snapPeg!], zPlane, mainCamera)
            .PulledOff(Has, positionCheckAnchor).Subscribe(Free).AddTo(this);
    }

    /// <summary>A tap on the place.</summary>
    protected void Answer()
    {
        if (way is { IsOver: false })
        {
            return;
        }

        if (ActorOnPodium is { } performer)
        {
            way = CastingService.BeginStay(performer, this);
            way.FreeAfter(Leave(way));
        }
        else
        {
            Call([.. CastingService.AllActors.Where(actor => !Has(actor) && MayBeCalled(actor))]);
        }
    }

    protected bool TryCall(IActor actor)
    {
        if (BorrowEmptyHanded(actor) is not { } stay)
        {
            return false;
        }

        // Whom the child puts there meanwhile has the place.
        snapPeg!.PeggedActors.Where(other => other != null && other != actor).Take(1).Subscribe(_ => stay.Free()).AddTo(stay);
        Stay coming = CastingService.BeginStay(actor, this);
        way = coming;
        Come(coming).Subscribe(_ =>
        {
            coming.Dispose();
            Stand(stay);
        }).AddTo(coming);
        return true;
    }

    private void WatchDrags(IActor actor)
    {
        // From where one saw him when a finger took hold of him here.
        Vector3? eye = null;
        actor.GetActorComponent<ITouchInputComponent>()?.OnDragBegin
            .Subscribe(_ => eye = ActorOnPodium == actor ? mainCamera.Transform.Position : null).AddTo(this);
        actor.PegsMeant([snapPeg!], Snapping.InPassing, draggedTrait, mainCamera, zPlane, positionCheckAnchor).Subscribe(_ =>
        {
            // When the picture glides on, it may bring the place back under the finger that has just pulled him off.
            if ((eye == null || eye == mainCamera.Transform.Position) && Borrow(actor) is { } stay)
            {
                Stand(stay);
            }
        }).AddTo(this);
    }

    private void Stand(Stay stay)
    {
        if (!snapPeg!.PegActor(stay.Actor, anchorName, matchRotation: true))
        {
            stay.Free();
            return;
        }

        stay.Undo(snapPeg.UnpegActor);
        Perform(stay);
        seated.OnNext(stay.Actor);
    }
}
