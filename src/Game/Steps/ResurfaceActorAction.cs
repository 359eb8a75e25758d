/*
 * Takes an actor down and up again by moving its own anchor, with effects and sounds at the start.
 * The place read at the beginning is the base for the splash and for both heights, so the three
 * stages of the stream don't add up their offsets. Each stage starts when the one before it emits.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Steps;

/// <summary>Sinks the actor into water with a splash, and lets it come up again.</summary>
public sealed class ResurfaceActorAction : Component, IActorActionActivityComponent
{
    private const float SplashAboveActor = 0.01f;

    /// <summary>Units per second.</summary>
    public float submergeSpeed = 7;

    /// <inheritdoc cref="submergeSpeed"/>
    public float resurfaceSpeed = 2.33f;
    /// <summary>
    /// Given as a positive number and negated for the way down, unlike surfaceOffset, which is
    /// added as it stands.
    /// </summary>
    public float submergeDepth = 2;

    /// <summary>How high it comes up, seen from where it began.</summary>
    public float surfaceOffset = -0.825f;
    public float resurfaceDelay = 0.3f;

    /// <summary>Templates that end by themselves.</summary>
    public List<SceneObject> submergeVfx = [];
    public List<string> submergeSoundGroups = [];
    public BehaviourDescriptor surfaceInWaterBehaviourDescriptor = Can.Happy;

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<Unit> DoAction(IActor actor)
    {
        // An actor without anchoring can't be moved, so the step emits at once, and whoever waits
        // for it goes on without splash or sound.
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return Observable.Return(Unit.Default);
        }

        Vector3 place = anchoring.GetPosition(AnchoringComponent.OwnAnchor);
        Vector3 splash = place + new Vector3(0, SplashAboveActor, 0);
        submergeVfx.ForEach(effect => effect.Spawn(splash, Quaternion.Identity));
        submergeSoundGroups.ForEach(group => audioService.PlaySoundGroup(group, splash));
        // With the actor at height 10, the defaults take it to 8, wait 0.3 seconds and raise it to
        // 9.175, still below its start. The behaviour plays along with the rise, and both are
        // joined into the last stage.
        return MoveTo(-submergeDepth, submergeSpeed)
            .SelectMany(_ => After.Seconds(resurfaceDelay))
            .SelectMany(_ => Join.AllEnded([surfaceInWaterBehaviourDescriptor.Play(actor), MoveTo(surfaceOffset, resurfaceSpeed)]));

        // Deferred, so that a movement begins when its stage is subscribed to, whereas the splash
        // comes with the call of DoAction itself.
        Observable<Unit> MoveTo(float height, float speed) => Cold.Defer(() =>
            anchoring.MoveAnchorTo(place with { Y = place.Y + height }, speed, Ease.OutSine, speedBased: true, AnchoringComponent.OwnAnchor,
                PathType.Linear, lookAhead: false));
    }
}
