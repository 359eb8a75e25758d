using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Answers a tap by slinging a line out of the picture, pulling a brick in, and being proud of it.</summary>
public sealed class KippoFwishBrickGrabReaction : PlayedTapReaction
{
    /// <summary>Where the brick hangs, as seen in the picture: above it.</summary>
    private static readonly Vector2 Above = new(0.5f, 1.2f);

    /// <summary>Where the line takes hold of it.</summary>
    private static readonly Vector3 Grip = new(-0.45f, 0, -0.15f);

    /// <summary>Seconds for each unit of the way. After that the line has slipped.</summary>
    private const float LongestPull = 0.18f;
    private const float SecondsUntilProud = 0.15f;

    [Required] public BuildYourOwnController? bapByoController;

    /// <summary>Templates.</summary>
    public List<SceneObject> bricks = [];
    public List<Color> colors = [];
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public List<Trait> cannotHavesForCelebration = [];

    private readonly Dictionary<IActor, BuildYourOwnBrick> pulled = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IBuildAndPlaySpawnLimitService spawnLimitSerivce = null!;

    protected override bool CanPlay(IActor actor) =>
        spawnLimitSerivce.GetCanSpawnProperty(IBuildAndPlaySpawnLimitService.SpawnType.Brick).Value && PullOf(actor) != null;

    protected override Observable<Unit> Play(IActor actor)
    {
        BuildYourOwnBrick brick = bapByoController!.SpawnBrick(Rng.Pick(bricks), Above * Stage.Get<Screen>().Size);
        brick.SetBrickColor(Rng.Pick(colors));
        brick.SetCurrentlyHeld(true);
        brick.SetKinematic(true);
        pulled.Add(actor, brick);
        float longest = Vector3.Distance(actor.Place("rightHand"), brick.Transform.Position) * LongestPull;
        ITargetedEphemeralBehaviour<(Transform, Vector3), bool> line = PullOf(actor)!;

        // The line brings it to the hand, also when it hangs loosely by then. Only whoever takes the hero away ends that.
        return line.Activate((brick.Transform, Grip)).AsUnitObservable().Do(onDispose: line.Stop)
            .Merge(After.Seconds(longest)).Where(static (_, index) => index == 0)
            .SelectMany(_ =>
            {
                Drop(actor);
                return actor.HasAny(cannotHavesForCelebration) ? Observable.Return(Unit.Default) : Celebrate(actor);
            });
    }

    protected override void OnPlayed(IActor actor) => Drop(actor);

    private static ITargetedEphemeralBehaviour<(Transform, Vector3), bool>? PullOf(IActor actor) =>
        Can.Do("ShootAndPull").Run<ITargetedEphemeralBehaviour<(Transform, Vector3), bool>>(actor).Behaviour;

    /// <summary>Also when the hero was taken away in the middle of it.</summary>
    private void Drop(IActor actor)
    {
        if (pulled.Remove(actor, out BuildYourOwnBrick? brick) && brick.Exists())
        {
            brick.DropInto(castingService, flickDestroyTrait: null);
        }
    }

    /// <summary>Who stands on a peg only turns to the front.</summary>
    private Observable<Unit> Celebrate(IActor actor)
    {
        Vector3 child = mainCamera.Transform.Position;
        if (actor.GetActorComponent<IAnchoringComponent>()?.parentSnapPeg != null)
        {
            child.X = actor.Place().X;
        }

        return turnToBehaviourDescriptor.Turn(actor, child)
            .SelectMany(static _ => After.Seconds(SecondsUntilProud))
            .SelectMany(_ => celebrateBehaviourDescriptor.Play(actor));
    }
}
