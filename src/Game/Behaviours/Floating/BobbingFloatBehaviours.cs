using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Floats up and down above whatever is below.</summary>
internal static class Bobbing
{
    private const float Width = 0.5f;
    private const float AboveGround = 0.1f;
    private const float ShortestStroke = 0.1f;

    /// <summary>Down to the ground and back for ever, until the answer is disposed of.</summary>
    public static IDisposable Bob(this IAnchoringComponent anchoring, int layerMask, float speed, float shortestStroke, float farthest)
    {
        Vector3 top = anchoring.GetPosition("base");
        PhysicsWorld world = Stage.Current.Get<PhysicsWorld>();

        // A ball that begins in the ground does not meet it.
        bool hasGround = world.Cast(Solid.Sphere(top, Width), -Vector3.UnitY, out Hit ground, farthest, layerMask)
            || world.Raycast(new Ray(top + new Vector3(0, AboveGround, 0), -Vector3.UnitY), out ground, farthest + AboveGround, layerMask);
        Vector3 bottom = top with { Y = hasGround ? ground.Point.Y + AboveGround : top.Y - farthest };
        float seconds = speed > 0 ? Vector3.Distance(top, bottom) / speed : 0;
        Tween bob = anchoring.CreateTween(MathF.Max(ShortestStroke, MathF.Max(shortestStroke, seconds)), AnchoringComponent.OwnAnchor)
            .To(bottom)
            .Ease(Ease.InOutSine)
            .LoopForever(TweenLoop.Yoyo);
        bob.Play();
        return Disposable.Create(bob.Kill);
    }
}

/// <summary>Hovers in place. Who walked before has to be allowed to again afterwards.</summary>
public sealed class BobbingFloatBehaviour : SwitchedComponent, ISimpleBehaviour
{
    public List<ScriptableBehaviourTag> behaviourTags = [];

    /// <summary>Units a second.</summary>
    public float bobbingSpeed = 0.5f;

    /// <summary>Seconds of one way.</summary>
    public float minBobbingDuration;
    public float maxBobbingDistance;

    /// <summary>Above what it hovers.</summary>
    public int layerMask;

    public override IReadOnlySet<IBehaviourTag> Tags => field ??= behaviourTags.ToHashSet<IBehaviourTag>();

    public bool Activate()
    {
        Movement?.Disable(enableObstacle: false);
        return SwitchOn();
    }

    protected override void OnActive(CompositeDisposable work) =>
        work.Add(Anchoring.Bob(layerMask, bobbingSpeed, minBobbingDuration, maxBobbingDistance));
}

/// <summary>The same, given by the dashboard.</summary>
public sealed class SimpleBobbingFloatBehaviourSo : BehaviourSo<SimpleBobbingFloatBehaviour, SimpleBobbingFloatBehaviourSo>
{
    /// <summary>Above what it hovers.</summary>
    public int layerMask;

    /// <summary>Seconds of one way.</summary>
    public float minBobbingDuration;
    public float maxBobbingDistance;

    /// <summary>Units a second.</summary>
    public float bobbingSpeed = 0.5f;

    protected override void Register(IActor actor, SimpleBobbingFloatBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleBobbingFloatBehaviour(IActor actor, SimpleBobbingFloatBehaviourSo settings)
    : SwitchedBehaviour<SimpleBobbingFloatBehaviourSo>(actor, settings), ISimpleBehaviour
{
    public bool Activate()
    {
        Actor.SwitchWalkingOff();
        return SwitchOn();
    }

    protected override void OnActive(CompositeDisposable work) =>
        work.Add(Need<IAnchoringComponent>()
            .Bob(Settings.layerMask, Settings.bobbingSpeed, Settings.minBobbingDuration, Settings.maxBobbingDistance));
}
