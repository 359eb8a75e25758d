using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Activities;

/// <summary>Seats for a composed activity: whom the child drags onto a free one stays there until it is pulled off or needed elsewhere.</summary>
public sealed class PegActivityAction : MonoActivityAction
{
    /// <summary>Carries the <see cref="IActivity"/> that has the actors.</summary>
    [Required] public SceneObject? parentActivityObject;

    /// <summary>The first that fits is taken.</summary>
    [Required] public List<MonoSnapPeg> snapPegs = [];

    /// <summary>This anchor of the actor is fixed to the peg.</summary>
    public string anchorName = "base";

    /// <summary>This one is measured, and put under the finger when the actor is pulled off.</summary>
    public string positionCheckAnchor = "base";
    public Trait draggedTrait = Traits.Dragged;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can sit there at all.</summary>
    [Required] public SceneObject? beforeDraggingActorFilterObject;

    /// <summary>Otherwise whoever is there stays, and so gets there only if the finger lets go of him.</summary>
    public bool allowDragAway = true;

    /// <summary>Which activities may have somebody who sits here. The drag has to pull him off.</summary>
    public TraitFilter nextActivityTraitFilter = new() { cannotHaveAnyTraits = [Traits.DragActivity] };

    private readonly Subject<IActor> castedPegged = new();

    /// <summary>Where those go who have been asked for.</summary>
    private readonly Dictionary<IActor, MonoSnapPeg> wanted = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    private IActivity parentActivity = null!;

    public override bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours)
    {
        ITraitQueryable traits = castingService.GetActivityTraits(activity);
        return PegOf(actor) == null || (!traits.Has(draggedTrait) && nextActivityTraitFilter.PassesFilter(traits));
    }

    protected override void OnStart()
    {
        parentActivity = parentActivityObject!.Get<IActivity>()!;
        IActorFilter filter = beforeDraggingActorFilterObject!.Get<IActorFilter>()!;
        if (allowDragAway)
        {
            new DraggedActorToBeUnpegged(castedPegged, snapPegs, zPlane, mainCamera)
                .PulledOff(actor => castingService.IsOwner(actor, parentActivity), positionCheckAnchor).Subscribe(ReleaseActor).AddTo(this);
        }

        snapPegs.ForEach(peg => peg.PeggedActors.Subscribe(actor => Keep(actor, peg)).AddTo(this));
        Responses.Subscribe(response => Seat(response.Actor, response.IsAccepted)).AddTo(this);
        castingService.ActorsStream().Where(filter.IsAllowed).Subscribe(WatchDrags).AddTo(this);
    }

    private MonoSnapPeg? PegOf(IActor actor) => snapPegs.Find(peg => peg.PeggedActors.Value == actor);

    private void WatchDrags(IActor actor) => actor
        .PegsMeant(snapPegs, allowDragAway ? Snapping.InPassing : Snapping.WhenLetGo, draggedTrait, mainCamera, zPlane, positionCheckAnchor)
        .Where(_ => PegOf(actor) == null)
        .Subscribe(peg =>
        {
            wanted[actor] = peg;
            RequestActor(actor);
        }).AddTo(this);

    private void Seat(IActor actor, bool isAccepted)
    {
        if (wanted.Remove(actor, out MonoSnapPeg? peg) && isAccepted && !peg.PegActor(actor, anchorName, matchRotation: true))
        {
            ReleaseActor(actor);
        }
    }

    /// <summary>Also those who sit there from the beginning get up when they go to somebody else.</summary>
    private void Keep(IActor? actor, MonoSnapPeg peg)
    {
        if (actor == null || !castingService.IsOwner(actor, parentActivity))
        {
            return;
        }

        Stay stay = castingService.BeginStay(actor, parentActivity);
        stay.Undo(() =>
        {
            if (peg.PeggedActors.Value == actor)
            {
                peg.UnpegActor();
            }
        });
        this.WhenActorReleased(actor).Merge(peg.PeggedActors.Where(now => now != actor).Select(_ => actor)).Take(1)
            .Subscribe(_ => stay.Dispose()).AddTo(stay);
        castedPegged.OnNext(actor);
    }
}
