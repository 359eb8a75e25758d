using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Bursts the module beside it when something hits it that is heavy enough. For a moment after that it breaks on whatever is behind the
/// site.
/// </summary>
public sealed class BuildingModuleDestructionController : Component
{
    private const float SecondsOfDanger = 1;

    /// <summary>The tag of the background, on which it breaks.</summary>
    public const string Background = "BGEnvironmentCollider";

    /// <summary>What hits it must have all of them.</summary>
    public List<Trait> propMustHaveTraits = [SiteTraits.Heavy];

    /// <summary>And none of these.</summary>
    public List<Trait> propBlacklistTraits = [];

    private readonly Subject<Unit> listenToCollisions = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private BuildingModule myBuildingModule = null!;
    private IColliderComponent colliderComponent = null!;

    protected override void OnWake()
    {
        myBuildingModule = Get<BuildingModule>()!;
        colliderComponent = Get<IColliderComponent>()!;
    }

    protected override void OnStart()
    {
        colliderComponent.TriggerEnterStream().Select(static other => other.SceneObject).Where(IsHeavy).Subscribe(Burst).AddTo(this);
        listenToCollisions.SelectMany(_ => colliderComponent.CollisionEnterStream().Until(After.Seconds(SecondsOfDanger))).Subscribe(Hit).AddTo(this);
    }

    private bool IsHeavy(SceneObject thing) =>
        thing.GetInParents<IProp>() is { } prop && prop.HasAll(propMustHaveTraits) && !prop.HasAny(propBlacklistTraits);

    private void Burst(SceneObject thing)
    {
        Vector3 from = thing.Get<IAnchoringComponent>()?.GetPosition(AnchoringComponent.OwnAnchor) ?? thing.Transform.Position;
        myBuildingModule.Explode(colliderComponent.GetClosestPointOnCollider(from));
        listenToCollisions.OnNext(Unit.Default);
    }

    private void Hit(Contact contact)
    {
        audioService.TriggerCustomEvent("brick_impacts_mixed", Transform);
        if (contact.Other.SceneObject.Tag == Background)
        {
            myBuildingModule.DestroyMe();
        }
    }
}
