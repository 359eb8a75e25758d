using quillory.bulkavalorix.castingSystem;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// The garden where the heroes are at home. The camera goes along with them, from the bathing lawn to the pond.
/// Each corner of play is in a file of its own.
/// </summary>
public static class GardenScene
{
    /// <summary>Where the child begins: the table, the gateway and the swing.</summary>
    internal const float FirstView = -2.6f;

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        GardenSet garden = GardenSet.AddTo(scene);
        PlaySetPaths.AddTo(scene).KeepBetween(left: -26.6f, right: 17.8f);
        PlaySetViews.AddTo(scene, left: -22.4f, FirstView, right: 13.4f);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(GardenSet.Width + 12, 1, 1.6f)));

        // Who finds the tree house full doesn't fall onto the flowers and bushes behind it.
        services.Get<FallActivity>()!.maxWorldZ = 4.2f;
        garden.Lawn.Add<SoundsUnderfoot>();
        PlaySetHandling.AddWalks(services, garden.Lawn);

        Home home = new(
            scene,
            services,
            garden,
            [
                scene.AddFigure(Heroes.Kippo, -3.3f, -0.6f),
                scene.AddFigure(Heroes.Twirlo, 0.5f, -0.4f),
                scene.AddFigure(Heroes.Driftwing, -1.1f, -1),
            ]);
        scene.AddBall(Toys.StarBall, -7.6f, -1.4f);
        scene.AddBall(Toys.BeachBall, 10.4f, -1.4f);
        GardenSeats.AddTo(home);
        GardenPicnic.AddTo(home);
        GardenVillain.AddTo(home);
        GardenCat.AddTo(home);
        BathingLawn.AddTo(home);
        GardenThingsToTouch.AddTo(home);
        MusicBox.InviteDancers(MusicBox.AddTo(scene, new Vector3(17, 0, 1.9f).Turned(-8)));
        GardenSurprise.AddTo(home);
        GardenIntro.AddTo(home);
        scene.AddDoors(CurtainCloth.Kippo, TransitionViewType.KippoCurtains, (garden.BandRoom.Find("Door")!, SceneName.KippoladAtHome_indoor));
    }
}

/// <summary>What the corners of the garden are built from.</summary>
internal sealed record Home(Scene Scene, SceneObject Services, GardenSet Garden, IReadOnlyList<MonoActor> Heroes)
{
    /// <summary>Carries a filter for whoever asks which actors are heroes.</summary>
    public SceneObject OnlyHeroes { get; } = Scene.FilterFor(Traits.Hero);
}
