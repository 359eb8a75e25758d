using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Bricks of the scene that are built when it opens, and those who stand on them. Each of these stays here until the activity that was
/// named for it takes it over.
/// </summary>
public sealed class BapComposableFirstStructures : Activity
{
    private const float SecondsUntilClickedIn = 0.1f;

    [Required] public Transform? gridScale;
    [Required] public BuildYourOwnController? byoController;

    /// <summary>What rests on others after them.</summary>
    public List<BrickStructure> structures = [];
    public List<AttachedActorMapping> attachedActorMappings = [];

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    private IEnumerable<BrickCoordMapping> Bricks => structures.SelectMany(static structure => structure.bricks);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        attachedActorMappings.Exists(mapping => ReferenceEquals(mapping.actor, actor) && mapping.AllowedActivity == asker);

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => holdBehaviour != null;

    protected override void OnStart()
    {
        RegisterActors();
        InitBricks();
        After.Seconds(SecondsUntilClickedIn).Subscribe(_ =>
        {
            ReleaseAndPeg();
            PegActors();
        }).AddTo(this);
    }

    private void RegisterActors()
    {
        foreach (AttachedActorMapping mapping in attachedActorMappings)
        {
            TakeIn(mapping.actor!);
            mapping.actor!.SwitchWalkingOff();
        }
    }

    private void InitBricks()
    {
        foreach (BrickCoordMapping mapping in Bricks)
        {
            mapping.brick!.Join(CastingService);
            byoController!.Adopt(mapping.brick!, mapping.coords, BYO_GridLogic.GridCoordsToWorldPosition(mapping.coords, gridScale!));
        }
    }

    private void ReleaseAndPeg()
    {
        foreach (BrickCoordMapping mapping in Bricks)
        {
            byoController!.DoSnapMovement(mapping.brick!, mapping.coords);
            byoController.Build(mapping.brick!, mapping.coords);
        }

        byoController!.OnInvitationBrickPegged();
    }

    private void PegActors()
    {
        foreach (AttachedActorMapping mapping in attachedActorMappings)
        {
            mapping.actor!.GetActorComponent<IAnchoringComponent>()!.SetPosition(mapping.snapPeg!.ApproachPosition(), AnchoringComponent.OwnAnchor);
            snapPegService.SuggestActorPegging(mapping.actor!, mapping.anchor, mapping.snapPeg);
        }
    }

    [Authored]
    public sealed class BrickStructure
    {
        public List<BrickCoordMapping> bricks = [];
    }

    [Authored]
    public sealed class BrickCoordMapping
    {
        /// <summary>Of the scene.</summary>
        [Required] public BuildYourOwnBrick? brick;
        public Cell coords;
    }

    [Authored]
    public sealed class AttachedActorMapping
    {
        [Required] public MonoActor? actor;
        [Required] public MonoSnapPeg? snapPeg;

        /// <summary>Of the actor: what comes onto the peg.</summary>
        public string anchor = "base";

        /// <summary>Carries the activity that seats it. Without it nobody, not even a finger, ever gets the actor.</summary>
        [Required] public SceneObject? allowedActivityObject;

        public IActivity? AllowedActivity => field ??= allowedActivityObject!.Get<IActivity>();
    }
}
