using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>The bricks that come along the belt. What nobody takes comes again.</summary>
internal static class BalanceBricks
{
    /// <summary>Until the longest one has left the mouth: the next would fall onto its end and lie askew.</summary>
    private const float SecondsBetween = 2.6f;

    private static readonly Color[] Colors = [Bright.Cherry, Bright.Sun, Bright.Lime, Bright.Sky, Bright.Tangerine, Bright.White];

    /// <summary>They may lie below the plinth, which others would take for lost.</summary>
    private static readonly SceneObject[] Templates = [.. new[] { 2, 3, 4, 2, 4 }.Select(static studs =>
    {
        SceneObject template = BrickKind.Block(studs).MakeTemplate();
        template.Get<BuildYourOwnBrick>()!.disableBoundsDestroy = true;
        return template;
    })];

    /// <returns>Carries the <see cref="IBrickSpawner"/>.</returns>
    public static SceneObject AddTo(Scene scene, BuildYourOwnController wall, BalanceSet set)
    {
        SceneObject supply = scene.Create("Bricks for the belt");
        BrickCollectionController collection = supply.Add<BrickCollectionController>(it =>
        {
            it.bapByoController = wall;
            it.items = [.. Templates.SelectMany(static template =>
                Colors.Select(color => new BrickCollectionItemVo { prefab = template, primaryColor = color }))];
        });
        Transform mouth = new SceneObject("Mouth", set.Funnel.Transform, new Vector3(0, -0.5f, 0)).Transform;
        supply.Add<IntervalFiniteBrickSpawner>(it =>
        {
            (it.brickCollectionController, it.spawnPoint, it.spawnInterval) = (collection, mouth, SecondsBetween);
            it.destroyBrickTriggers =
            [
                Trap(set.Basket, new Vector3(0, 0.4f, 0), new Vector3(1.1f, 0.5f, 1.1f)),

                // Out of the picture.
                Trap(set.Floor, new Vector3(-8.6f, 1, 0), new Vector3(4, 6, 12)),
                Trap(set.Floor, new Vector3(8.6f, 1, 0), new Vector3(4, 6, 12)),
            ];
        });
        return supply;
    }

    private static BuildYourOwnBrickColliderTrigger Trap(SceneObject thing, Vector3 at, Vector3 size)
    {
        SceneObject trap = new("Trap", thing.Transform, at) { Layer = Layers.IgnoreRays };
        trap.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (size, true));
        return trap.Add<BuildYourOwnBrickColliderTrigger>(notices => (notices.layer, notices.DoOnEnter) = (Layers.Everything, true));
    }
}
