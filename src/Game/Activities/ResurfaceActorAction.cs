using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Somebody who has landed on water goes under with a splash and comes up again.</summary>
public sealed class ResurfaceActorAction : Component, IActorActionActivityComponent
{
    private const float AboveWater = 0.01f;

    /// <summary>Units a second.</summary>
    public float submergeSpeed = 7;
    public float resurfaceSpeed = 2.33f;
    public float submergeDepth = 2;

    /// <summary>How much higher than it landed it stays in the end; lower if negative.</summary>
    public float surfaceOffset = -0.825f;

    /// <summary>Seconds under water.</summary>
    public float resurfaceDelay = 0.3f;
    public List<SceneObject> submergeVfx = [];
    public List<string> submergeSoundGroups = [];

    /// <summary>What it does when it comes up.</summary>
    public BehaviourDescriptor surfaceInWaterBehaviourDescriptor = Can.Happy;

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<Unit> DoAction(IActor actor) => Cold.Defer(() =>
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 water = anchoring.GetPosition(AnchoringComponent.OwnAnchor);
        Vector3 splash = water + new Vector3(0, AboveWater, 0);
        submergeVfx.ForEach(effect => effect.Spawn(splash, Quaternion.Identity));
        submergeSoundGroups.ForEach(sound => audioService.PlaySoundGroup(sound, splash));
        return MoveTo(-submergeDepth, submergeSpeed)
            .SelectMany(_ => After.Seconds(resurfaceDelay))
            .SelectMany(_ => Join.AllEnded([surfaceInWaterBehaviourDescriptor.Play(actor), MoveTo(surfaceOffset, resurfaceSpeed)]));

        Observable<Unit> MoveTo(float height, float speed) => Cold.Defer(() =>
            anchoring.CreateTween(speed, AnchoringComponent.OwnAnchor).To(water + new Vector3(0, height, 0)).SpeedBased().Ease(Ease.OutSine).ToObservable().AsUnitObservable());
    });
}
