using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Effects;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Smashes the ground with both fists, as a <see cref="LastingMove"/>, and tells where it was struck. Who only has to look strong takes
/// <see cref="EphemeralLeapingSmashAttackBehaviourSo"/>.
/// </summary>
public sealed class SmashGroundBehaviourSo : BehaviourSo<SmashGroundBehaviour, SmashGroundBehaviourSo>
{
    public AnimationTriggerVo animTrigger = new();

    /// <summary>The blows, from 0 to 1.</summary>
    public List<float> normalizedTimes = [];
    public ParticleSystem? smashParticle;

    /// <summary>The smashing goes on as long as the actor has it.</summary>
    public Trait? smashingTrait;

    protected override void Register(IActor actor, SmashGroundBehaviour behaviour) => actor.AddBehaviour<ISmashGroundBehaviour>(behaviour);
}

public sealed class SmashGroundBehaviour(IActor actor, SmashGroundBehaviourSo settings)
    : RunningBehaviour<SmashGroundBehaviourSo>(actor, settings), ISmashGroundBehaviour
{
    private const float FromFistToMiddle = 0.5f;
    private const float InFrontOfHands = 0.65f;
    private const float HeightOfBlow = 0.5f;
    private const float HeightOfDust = 0.25f;

    /// <summary>From the blow towards the child, or the body would hide the dust.</summary>
    private const float DustInFront = 0.5f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Observable<(SmashEmission, Vector3)> Activate() => Run(_ =>
        LastingMove.Play(Actor, Settings.animTrigger, Settings.normalizedTimes, Settings.smashingTrait)
        .Select(isOver => isOver ? (SmashEmission.Ended, Vector3.Zero) : (SmashEmission.SmashedGround, Strike())));

    /// <summary>Between the fists, and a little ahead.</summary>
    private Vector3 Strike()
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        Vector3 right = anchoring.GetPosition("rightHand");
        Vector3 fists = right + (anchoring.GetPosition("leftHand") - right).Normalized() * FromFistToMiddle;
        Vector3 place = fists + anchoring.GetDirectionForward("base") * InFrontOfHands;
        float ground = anchoring.GetPosition("base").Y;
        Vector3 toChild = (mainCamera.Transform.Position - place).Normalized();
        Settings.smashParticle?.Burst((place + toChild * DustInFront) with { Y = ground + HeightOfDust }, Quaternion.Identity);
        return place with { Y = ground + HeightOfBlow };
    }
}
