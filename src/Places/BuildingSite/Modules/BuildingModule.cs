using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// A storey of a house. The finger moves it about, and it snaps onto others, so that towers grow; heroes carry it, and what hits it hard
/// bursts it away. What stands on another one moves with it as one thing: only the lowest has a body of its own.
/// </summary>
public sealed partial class BuildingModule : Component
{
    /// <summary>Those that a finger or a hand holds touch none of the others: they would knock over what they pass.</summary>
    public const string HeldLayer = "Held modules";
    public const string Layer = "Modules";

    private const float SpinDrag = 0.3f;

    /// <summary>Where its underside is, and how near counts as there.</summary>
    [Required] public BoxCollider? nativeBotomTarget;

    /// <summary>Where the next one stands.</summary>
    [Required] public BoxCollider? nativeTopTarget;

    /// <summary>A foundation: it never moves, and nothing bursts it.</summary>
    public bool isFixed;

    /// <summary>Nothing stands on it.</summary>
    public bool isRoof;

    /// <summary>Stand on it from the start and stay together: a house that came in one piece.</summary>
    public List<BuildingModule> presetChildren = [];

    /// <summary>On what it stands when the scene begins. It can be taken off.</summary>
    public BuildingModule? standsOn;
    public PropType? propType = Building;
    public PropSlotSize? propSlotSize;

    /// <summary>Who has it can carry a module.</summary>
    public Trait? heroTrait = Traits.Hero;
    public Trait? idleTrait = Traits.Idle;
    public ParticleSystem? destructionParticle;
    public Collider? myCollider;

    /// <summary>What all of them are to whoever holds them.</summary>
    public static readonly PropType Building = new() { Name = "Building module" };

    private readonly List<BuildingModule> children = [];
    private readonly ObservableValue<bool> isIdle = new(false);
    private readonly CompositeTouchInputComponent propTouchInputComponent = new();

    [Inject]
    private readonly IPropService propService = null!;

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly BuildingModuleController controller = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private TouchInputComponent touchInputComponent = null!;
    private Body body = null!;
    private NavObstacle? obstacle;
    private BuildingModule? parent;
    private bool isFrozen;
    private bool isGone;
    private bool peggedToActor;

    public IProp? Prop { get; private set; }

    /// <summary>Lies free: nobody holds it, and it stands on none of the others.</summary>
    public ReadOnlyObservableValue<bool> IsIdle => isIdle;

    public bool IsFixed => isFixed;

    public bool IsRoof => isRoof;

    /// <summary>Nothing joins its stack at the moment.</summary>
    public bool IsNotMerging { get; private set; } = true;

    /// <summary>Not while a lorry carries it or a hero throws it.</summary>
    public bool IsDraggable { get; set; } = true;

    public bool Merged => parent != null;

    public bool IsInHand => peggedToActor;

    public bool HasOthersOnTop => children.Count > 0;

    /// <summary>The lowest underside and the highest top of what stands on it.</summary>
    public BoxCollider BottomTarget { get; private set; } = null!;

    public BoxCollider TopTarget { get; private set; } = null!;

    /// <summary>It vanishes while nobody looks, which brings no villain.</summary>
    internal bool IsVanishing { get; private set; }

    /// <summary>Since when it is there.</summary>
    internal float Born { get; private set; }

    internal Body Body => body;

    /// <summary>The lowest one of its stack.</summary>
    public BuildingModule GetTopParent()
    {
        BuildingModule at = this;
        while (at.parent != null)
        {
            at = at.parent;
        }

        return at;
    }

    /// <summary>All that stands on it, from the bottom up.</summary>
    public static List<BuildingModule> GetAllChildren(BuildingModule parent)
    {
        List<BuildingModule> found = [];
        Collect(parent);
        return found;

        void Collect(BuildingModule at)
        {
            foreach (BuildingModule child in at.children)
            {
                found.Add(child);
                Collect(child);
            }
        }
    }

    /// <summary>Whether the picture shows a corner or the middle of it.</summary>
    public bool IsPartiallyVisible() => !myCollider.Exists() || mainCamera.SeesPartOf(myCollider!.Bounds);

    public void AssignNewDestructionParticle(ParticleSystem? newParticle) => destructionParticle = newParticle;

    protected override void OnWake()
    {
        touchInputComponent = Get<TouchInputComponent>()!;
        body = Get<Body>()!;
        obstacle = Get<NavObstacle>();
        myCollider ??= Get<Collider>();
        (BottomTarget, TopTarget, Born) = (nativeBotomTarget!, nativeTopTarget!, Time.Now);
        body.isKinematic = isFixed;
        touchInputComponent.OnPointerClick.Subscribe(_ => controller.Taps.OnNext(this)).AddTo(this);
        if (isFixed)
        {
            return;
        }

        body.spinDrag = SpinDrag;
        propTouchInputComponent.AddComponent(touchInputComponent, SceneObject.WhenDestroyed);
        touchInputComponent.OnDragBegin.Subscribe(_ => BeginDrag()).AddTo(this);
        touchInputComponent.OnDragUpdate.Where(_ => IsDraggable).Subscribe(finger => dragged = finger).AddTo(this);
        touchInputComponent.OnDragEnd.Where(_ => IsDraggable || isHeld).Subscribe(_ => hasBeenLetGo = true).AddTo(this);
        myCollider!.ContactEnter.Where(_ => IsDraggable).Subscribe(_ => HearImpact()).AddTo(this);
        Own(grasp);
        Own(removal);
        Own(hand);
    }

    protected override void OnStart()
    {
        MergeInitialChildren();
        standsOn?.Merge(this, instantaneous: true);
        UpdateMyTargets();
        After.Frames().Subscribe(_ => Register()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (parent == null && IsDraggable && !isFixed && !controller.IsInsideAllowedArea(this) && !IsPartiallyVisible())
        {
            DestroyMe();
        }
    }

    protected override void OnPhysicsStep()
    {
        FollowFinger();
        if (parent == null && !isFixed)
        {
            Steady();
        }
    }

    /// <summary>What stands on it goes with it, and must not ask for it any more.</summary>
    protected override void OnDestroy()
    {
        isGone = true;
        parent?.children.Remove(this);
        parent = null;
        mergeTween?.Kill();
        controller.RemoveRootModule(this);
        Prop?.DestroyIt();
    }

    private void Register()
    {
        if (!Merged)
        {
            controller.AddNewRootModule(this);
        }

        if (isFixed)
        {
            return;
        }

        Prop = new BuildingModuleProp(this, propType, propSlotSize, propTouchInputComponent);
        propService.RegisterNewProp(Prop, null);
        snapPegService.SuggestedPropPeggings.Where(suggestion => suggestion.Prop == Prop)
            .Subscribe(suggestion => ComeInto(suggestion.SnapPeg)).AddTo(this);
        UpdateProp();
        Prop.Destroyed.Take(1).Subscribe(_ => DestroyMe()).AddTo(this);
    }
}
