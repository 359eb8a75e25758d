using System.Numerics;
using Bravonauts.App;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>A drawer with members of the cast. Who was put away before comes back in place of a new one.</summary>
public abstract class ActorCollectionController : CollectionControllerBase<ActorCollectionItemVo>
{
    /// <summary>In the picture, so that two who come at once don't stand on the same spot.</summary>
    private const float Scatter = 0.005f;

    /// <summary>Small fingers often tap twice where they mean once, and want one friend.</summary>
    private const float SecondsOfDoubleTap = 0.2f;

    /// <summary>At which depth they come.</summary>
    public float zPlane = 0.5f;
    public Trait? flickDestroyTrait = Traits.FlickDestroy;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override Observable<(PointerData Finger, BapUIElement Item)> Taps => base.Taps.ThrottleFirst(SecondsOfDoubleTap, GameTime.Real);

    /// <summary>Whether one that was put away comes back when an item is tapped. A pull always brings it.</summary>
    protected abstract bool ReusesForTap { get; }

    /// <summary>From where a tapped one falls, as seen in the picture.</summary>
    protected abstract Vector2 SpawnPointOf(ActorCollectionItemVo item);

    protected override void Drop(ActorCollectionItemVo item) => Bring(item, GetClickedSpawnPos(SpawnPointOf(item)), "base", ReusesForTap);

    protected override void Hand(ActorCollectionItemVo item, PointerData finger)
    {
        IActor actor = Bring(item, GetDraggedSpawnPos(finger), "drag", mayBeParked: true);
        actor.GetActorComponent<SoftBody>()?.GrowIn();
        actor.GetActorComponent<ITouchInputComponent>()!.ForceBeginDrag(finger);
    }

    /// <summary>From the camera to where they come.</summary>
    private float GetZDelta() => zPlane - mainCamera.Transform.Position.Z;

    private Vector3 GetClickedSpawnPos(Vector2 viewport) =>
        mainCamera.ViewportToWorld(new Vector3(viewport.X + Rng.Range(-Scatter, Scatter), viewport.Y, GetZDelta()));

    private Vector3 GetDraggedSpawnPos(PointerData finger) => mainCamera.ScreenToWorld(new Vector3(finger.Position, GetZDelta()));

    /// <summary>Puts it there by one of its anchors. It falls if that is in the air.</summary>
    private IActor Bring(ActorCollectionItemVo item, Vector3 place, string anchor, bool mayBeParked)
    {
        (IActor actor, bool isNew) = GetActor(item, place, mayBeParked);
        SetActorPos(actor, place, anchor);
        if (isNew)
        {
            castingService.RegisterActor(actor);
        }

        actor.Set(flickDestroyTrait, true);
        return actor;
    }

    private (IActor Actor, bool IsNew) GetActor(ActorCollectionItemVo item, Vector3 place, bool mayBeParked)
    {
        if (!mayBeParked || actorCache?.TryGet(item.Id) is not { } parked)
        {
            return (item.actor!.Spawn(place, Quaternion.Identity), true);
        }

        Log.Info($" Actor {parked} comming from cache");
        return (parked, false);
    }

    private static void SetActorPos(IActor actor, Vector3 place, string anchor)
    {
        actor.SwitchWalkingOff();
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetActorForwardDirection(-Vector3.UnitZ);
        anchoring.SetPosition(place, anchor);
    }
}

public sealed class CharacterCollectionController : ActorCollectionController
{
    /// <summary>Just above the picture's middle.</summary>
    private static readonly Vector2 Above = new(0.5f, 1.1f);

    [Inject(Optional = true)]
    private readonly IAppEventService? appEventService;

    protected override IBuildAndPlaySpawnLimitService.SpawnType SpawnType => IBuildAndPlaySpawnLimitService.SpawnType.Character;

    protected override bool IsTriedByPull => true;

    protected override bool ReusesForTap => true;

    protected override Vector2 SpawnPointOf(ActorCollectionItemVo item) => Above;

    protected override void Drop(ActorCollectionItemVo item)
    {
        Report(item);
        base.Drop(item);
    }

    protected override void Hand(ActorCollectionItemVo item, PointerData finger)
    {
        Report(item);
        base.Hand(item, finger);
    }

    /// <summary>Who it was, without what follows the first "_".</summary>
    private void Report(ActorCollectionItemVo item) =>
        appEventService?.LogEventSelectedItem("BP_Character_Selected", item.Id[..Math.Max(0, item.Id.IndexOf('_'))]);
}

public sealed class PropCollectionController : ActorCollectionController
{
    protected override IBuildAndPlaySpawnLimitService.SpawnType SpawnType => IBuildAndPlaySpawnLimitService.SpawnType.Prop;

    protected override bool ReusesForTap => false;

    protected override bool SparklesWhenTried => true;

    protected override Vector2 SpawnPointOf(ActorCollectionItemVo item) => item.viewSpaceSpawnPoint;
}
