/*
 * Keeps one sprite on the ground under an actor and redraws it from the ground reports of the
 * actor's anchoring component. OnStart spawns the sprite and subscribes; from then on each report
 * goes to Lay, which places, scales and fades the sprite or hides it. Enable and Disable only
 * switch a flag: off hides the sprite at once, while on leaves it hidden until the next report.
 */
using System.Numerics;
using Bravonauts.Areas;
using R3;

namespace Bravonauts.Casting;

public interface IActorShadowComponent : IActorComponent
{
    void Enable();

    void Disable();
}

/// <summary>A soft round shadow on the ground below an actor: the higher the actor, the larger and paler.</summary>
public sealed class ActorShadowComponent : Component, IActorShadowComponent
{
    private const float HighestShadow = 2.5f;

    /// <summary>Carpets, chalk and dance floors lie on the ground and are no colliders: it shows on them too.</summary>
    private const float AboveGround = 0.05f;

    public SpriteRenderer? shadowPrefab;
    public float inAirSize = 2.25f;
    public float groundedSize = 1.5f;
    public float maxOpacity = 0.6f;
    public List<Trait> hideInAreasWithTraits = [];

    private readonly ObservableValue<bool> isComponentActive = new(true);

    [Inject(Optional = true)]
    private readonly IAreaService? areaService;

    private SpriteRenderer? shadowSpriteRenderer;

    public void Enable() => isComponentActive.Value = true;

    public void Disable() => isComponentActive.Value = false;

    protected override void OnStart()
    {
        if (Get<IActor>()?.GetActorComponent<IAnchoringComponent>() is not { } anchoring || shadowPrefab == null)
        {
            return;
        }

        SceneObject shadow = shadowPrefab.SceneObject.Spawn(anchoring.GetPosition("base"), Rotations.FromEuler(90, 0, 0));
        shadowSpriteRenderer = shadow.Get<SpriteRenderer>()!;
        // The shadow is spawned as an object of its own, so it has to be destroyed along with the
        // actor here.
        SceneObject.WhenDestroyed.Subscribe(_ => shadow.Destroy());
        isComponentActive.Where(isActive => !isActive).Subscribe(_ => Hide()).AddTo(this);
        isComponentActive.While(() => anchoring.Ground())
            .Subscribe(report => Lay(report.IsGrounded, report.Ground)).AddTo(this);
    }

    /// <summary>Who is hidden throws no shadow.</summary>
    protected override void OnDisable() => Hide();

    private void Lay(bool isGrounded, in Hit ground)
    {
        if (!IsOn || ground.Collider == null || ground.Distance > HighestShadow || !IsWanted(ground.Point))
        {
            Hide();
            return;
        }

        // Runs from 0 on the ground to 1 at the limit. With the default sizes, 1.25 above ground
        // gives 0.5, a size of 1.875 and an opacity of 0.3. At 2.5 the opacity reaches 0, so
        // hiding it beyond that makes no visible jump.
        float height = isGrounded ? 0 : ground.Distance / HighestShadow;
        SpriteRenderer shadow = shadowSpriteRenderer!;
        shadow.Enabled = true;
        shadow.Transform.LocalScale = new Vector3(float.Lerp(groundedSize, inAirSize, height));
        shadow.color = shadow.color.WithAlpha(maxOpacity * (1 - height));
        shadow.Transform.Position = ground.Point + new Vector3(0, AboveGround, 0);
    }

    /// <summary>
    /// One area with one of the listed traits is enough to hide it. Without listed traits or an
    /// area service it shows everywhere.
    /// </summary>
    private bool IsWanted(Vector3 place) => hideInAreasWithTraits.Count == 0 || areaService == null
        || areaService.GetAreasByPosition(place).All(area => !area.AreaTraits.Any(hideInAreasWithTraits.Contains));

    private void Hide()
    {
        // There is no sprite if OnStart gave up for want of anchoring or a prefab.
        if (shadowSpriteRenderer.Exists())
        {
            shadowSpriteRenderer.Enabled = false;
        }
    }
}
