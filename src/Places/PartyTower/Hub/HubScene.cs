using Bravonauts.Menus;
using Bravonauts.SceneServices;

namespace Bravonauts.Places.PartyTower;

/// <summary>A party over the roofs at night.</summary>
public static class HubScene
{
    /// <summary>Where the child begins: between the giant table and the lift.</summary>
    private const float FirstView = -3.4f;
    private const float Left = -16.5f;
    private const float Right = 16.5f;

    /// <summary>Much is high up here.</summary>
    private static readonly Vector2 Back = new(2.5f, 0.6f);

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        SceneObject ground = RoofSet.AddTo(scene);
        PlaySetPaths.AddTo(scene).KeepBetween(Left, Right, front: -4.3f);
        PlaySetViews.AddTo(scene, left: -10.4f, FirstView, right: 10.4f, Back);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(RoofSet.Width + 4, 1, 1.6f)));
        ground.Add<SoundsUnderfoot>(it => it.stepSoundGroup = "sfx_step");
        PlaySetHandling.AddWalks(services, ground);
        services.AddSky();
        scene.PlayMusic("play_main_music");

        SceneObject crowd = scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid, Traits.Idle], [Traits.Dragged, Traits.InAir]));
        TableCorner.AddTo(scene, crowd);
        LiftCorner.AddTo(scene, scene.FilterFor(Traits.Civilian, Traits.Idle));
        LampStrings.AddTo(scene);
        AddGuests(scene);
        scene.AddFigure(Heroes.Pintor, -3.4f, -2.1f);
        scene.AddFigure(Heroes.Hummera, 1.3f, -2.2f);
    }

    /// <summary>They came early. At different depths, each with something to do.</summary>
    private static void AddGuests(Scene scene)
    {
        var people = new Passersby(seed: 5);
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-10, -0.2f), (-4, 1.2f), (2.6f, 1.6f), (6.4f, -1.4f), (10.8f, 0.6f)])
        {
            scene.AddFigure(people.Next(), x, z);
        }
    }
}
