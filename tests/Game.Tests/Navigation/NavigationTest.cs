/*
 * Extends the casting playground with the services for navigation data and areas, and offers
 * helpers that put solid or touchable things into it. `Build` adds the services before a test
 * calls the helpers.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Tests.Navigation;

/// <summary>A playground with areas, and with floors, walls and ledges that announce themselves.</summary>
public abstract class NavigationTest : CastingTest
{
    protected override void Build(Scene scene)
    {
        base.Build(scene);
        SceneObject services = scene.Create("Ways");
        services.Add<NavDataProviderService>();
        services.Add<MonoAreaService>();
    }

    protected void AddFloor()
    {
        // The play set must already hold an object named "Floor" with a collider. It becomes
        // touchable and registers as a surface for walking.
        SceneObject floor = PlaySet.Find("Floor")!;
        TouchInputComponent touch = floor.Add<TouchInputComponent>();
        floor.Add<RegisterableNavSurfaceData>(it => (it.colliders, it.touchInputComponent) = ([floor.Get<Collider>()!], touch));
    }

    protected SceneObject AddTouchable(string name, Vector3 center, Vector3 size)
    {
        SceneObject thing = AddBox(name, center, size);
        thing.Add<TouchInputComponent>();
        return thing;
    }

    protected SceneObject AddBox(string name, Vector3 center, Vector3 size)
    {
        SceneObject thing = PlaySet.Create(name, center);
        thing.Add<BoxCollider>(box => box.Size = size);
        return thing;
    }
}
