using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>One stretch of a slide that has several. Its action takes an actor through it.</summary>
public interface ISlideSection : IActorActionActivityComponent
{
    IEnumerable<ITrait> Traits { get; }

    /// <summary>Whoever comes waits until it is.</summary>
    ReadOnlyObservableValue<bool> IsOpen { get; }

    /// <summary>None at the end of the slide.</summary>
    ISlideSection? NextSection { get; }
}

/// <summary>A barrier or switch on a slide. The scene says what toggles it.</summary>
public sealed class SlideGate : Component
{
    /// <summary>How it stands at first.</summary>
    public bool isOpen = true;

    public ReadOnlyObservableValue<bool> IsOpen => State;

    private ObservableValue<bool> State => field ??= new ObservableValue<bool>(isOpen);

    public void ToggleSlideGate() => State.Value = !State.Value;
}

/// <summary>A path that a gate can shut, also under somebody who is on it.</summary>
public sealed class GateablePathSlideSection : Component, ISlideSection
{
    public FollowPathActorAction path = new();
    public SlideGate? optionalSlideGate;
    public List<Trait> traits = [];

    /// <summary>Carries the <see cref="ISlideSection"/> that follows.</summary>
    public SceneObject? nextSectionObject;

    public IEnumerable<ITrait> Traits => traits;

    public ReadOnlyObservableValue<bool> IsOpen => field ??= optionalSlideGate?.IsOpen ?? new ObservableValue<bool>(true);

    public ISlideSection? NextSection => nextSectionObject.OrNull()?.Get<ISlideSection>();

    public Observable<Unit> DoAction(IActor actor) => path.DoAction(actor);
}

/// <summary>Two paths and a switch. Who is on the one goes over to the other when the switch is thrown.</summary>
public sealed class GatedBranchSlideSection : Component, ISlideSection
{
    [Required] public SlideGate? gate;
    public FollowPathActorAction openPath = new();
    public FollowPathActorAction closedPath = new();
    public List<Trait> traits = [];
    public SceneObject? openPathNextSectionObject;
    public SceneObject? closedPathNextSectionObject;

    public IEnumerable<ITrait> Traits => traits;

    public ReadOnlyObservableValue<bool> IsOpen { get; } = new ObservableValue<bool>(true);

    public ISlideSection? NextSection =>
        (gate!.IsOpen.Value ? openPathNextSectionObject : closedPathNextSectionObject).OrNull()?.Get<ISlideSection>();

    public Observable<Unit> DoAction(IActor actor) =>
        gate!.IsOpen.Select(isOpen => (isOpen ? openPath : closedPath).DoAction(actor)).Switch().Take(1);
}

/// <summary>A leap to a point, with a trick by those who know one.</summary>
public sealed class StuntSlideSection : Component, ISlideSection
{
    private const float ShortestJump = 0.3f;
    private const float LongestJump = 1;

    public List<StuntToActorFilterMapping> stuntMappings = [];
    public float defaultJumpSpeed = 7;
    public float defaultJumpPower = 3.5f;
    [Required] public Transform? targetPoint;
    public List<Trait> traits = [];
    public SceneObject? nextSectionObject;

    public IEnumerable<ITrait> Traits => traits;

    public ReadOnlyObservableValue<bool> IsOpen { get; } = new ObservableValue<bool>(true);

    public ISlideSection? NextSection => nextSectionObject.OrNull()?.Get<ISlideSection>();

    public Observable<Unit> DoAction(IActor actor) => Cold.Defer(() =>
    {
        List<StuntToActorFilterMapping> able = stuntMappings.FindAll(mapping => mapping.actorFilter?.IsAllowed(actor) != false);
        return able.Count > 0 && Rng.Pick(able).stuntBehaviourDescriptor.Run<IAimedBehaviour>(actor).Behaviour is { } stunt
            ? stunt.Activate(targetPoint!.Position).Take(1)
            : Jump(actor);
    });

    private Observable<Unit> Jump(IActor actor)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return Observable.Return(Unit.Default);
        }

        Vector3 target = targetPoint!.Position;
        Vector3 way = target - anchoring.GetPosition(AnchoringComponent.OwnAnchor);
        float seconds = Math.Clamp(way.Length() / defaultJumpSpeed, ShortestJump, LongestJump);
        return Join.AllEnded(
        [
            anchoring.RotateToTarget(Rotations.Look(way with { Y = 0 }), seconds / 3, Ease.OutSine),
            anchoring.JumpToTarget(target, defaultJumpPower, seconds, Ease.Linear),
        ]);
    }

    /// <summary>Who can do which trick.</summary>
    [Authored]
    public sealed class StuntToActorFilterMapping
    {
        public BehaviourDescriptor stuntBehaviourDescriptor = new();
        public TraitBasedActorFilter? actorFilter;
    }
}
