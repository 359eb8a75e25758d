using Bravonauts.SceneServices;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// The garden where the heroes are at home. The camera goes along with them, from the band room to the pond.
/// Each corner of play is in a file of its own.
/// </summary>
public static class GardenScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        GardenSet garden = GardenSet.AddTo(scene);
        AddPaths(scene);
        GardenViews.AddTo(scene);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(GardenSet.Width + 2, 1, 1.6f)));
        garden.Lawn.Add<TouchInputComponent>();
        garden.Lawn.Add<SoundsUnderfoot>();
        PlaySetHandling.AddWalks(services, garden.Lawn);

        Home home = new(
            scene,
            services,
            garden,
            [
                scene.AddHero(Heroes.Kippo, -3.3f, -0.6f),
                scene.AddHero(Heroes.Twirlo, 0.5f, -0.4f),
                scene.AddHero(Heroes.Driftwing, -1.1f, -1),
            ]);
        services.Get<MonoCastingService>()!.startingCast = [.. home.Heroes, AddToy(Toys.StarBall, -7.6f), AddToy(Toys.BeachBall, 10.4f)];
        GardenSeats.AddTo(home);
        GardenPicnic.AddTo(home);
        GardenVillain.AddTo(home);
        GardenCat.AddTo(home);
        GardenThingsToTouch.AddTo(home);
        MusicBox.AddTo(scene, new Vector3(17, 0, 1.9f), -8);
        GardenSurprise.AddTo(home);
        GardenIntro.AddTo(home);
        scene.AddDoors(CurtainCloth.Kippo, TransitionViewType.KippoCurtains, (garden.BandRoom.Find("Door")!, SceneName.KippoladAtHome_indoor));

        MonoActor AddToy(Model model, float x)
        {
            SceneObject toy = Thing.Make(model);
            toy.Transform.Position = new Vector3(x, 0, -1.4f);
            toy.Get<HeardOnLanding>()!.soundGroup = "sfx_ball";
            scene.Add(toy);
            return toy.Get<MonoActor>()!;
        }
    }

    /// <summary>Everybody stays on the lawn and in the picture: no way leads onto tables and roofs, or out of it.</summary>
    private static void AddPaths(Scene scene)
    {
        const float left = -16.4f;
        const float right = 17.8f;
        const float front = -4.3f;
        SceneObject paths = scene.Create("Paths");
        paths.Add<NavSurface>();
        Close(new Vector3(0, 6.2f, 0), new Vector3(80, 12, 40));
        Close(new Vector3(left - 10, 0, 0), new Vector3(20, 2, 40));
        Close(new Vector3(right + 10, 0, 0), new Vector3(20, 2, 40));
        Close(new Vector3(0, 0, front - 10), new Vector3(80, 2, 20));

        void Close(Vector3 center, Vector3 size) => paths.Add<NavArea>(area => (area.isClosed, area.center, area.size) = (true, center, size));
    }
}

/// <summary>What the corners of the garden are built from.</summary>
internal sealed record Home(Scene Scene, SceneObject Services, GardenSet Garden, IReadOnlyList<MonoActor> Heroes)
{
    /// <summary>Carries a filter for whoever asks which actors are heroes.</summary>
    public SceneObject OnlyHeroes { get; } = Scene.Carrier<TraitBasedActorFilter>(who => who.mustHaveAll = [Traits.Hero]);

    /// <summary>Carries a filter for heroes who can be asked to do something.</summary>
    public SceneObject AwakeHeroes { get; } = Scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.Sleeping]));
}
