using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>
/// The garden where the heroes are at home. The camera goes along with them, from the band room to the pond.
/// Each corner of play is in a file of its own.
/// </summary>
public static class OutdoorScene
{
    public const string Name = "KAH_outdoor";

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        GardenSet garden = GardenSet.AddTo(scene);
        SceneObject paths = scene.Create("Paths");
        paths.Add<NavSurface>();

        // Nobody walks about on tables and roofs: who gets off a seat stands on the lawn.
        paths.Add<NavArea>(high => (high.isClosed, high.center, high.size) = (true, new Vector3(0, 6.2f, 0), new Vector3(GardenSet.Width * 2, 12, 40)));
        GardenViews.AddTo(scene);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3.4f), new Vector3(GardenSet.Width + 2, 1, 1.6f)));
        garden.Lawn.Add<TouchInputComponent>();
        PlaySetHandling.AddWalks(services, garden.Lawn);

        Home home = new(
            scene,
            services,
            garden,
            [HomeThings.AddHero(scene, Heroes.Kippo, -2.7f, -0.8f), HomeThings.AddHero(scene, Heroes.Twirlo, 2.9f, -0.2f), HomeThings.AddHero(scene, Heroes.Driftwing, 0.7f, -0.5f)]);
        services.Get<MonoCastingService>()!.startingCast = [.. home.Heroes, AddToy(Toys.StarBall, -7.6f), AddToy(Toys.BeachBall, 10.4f)];
        GardenSeats.AddTo(home);
        GardenPicnic.AddTo(home);
        GardenVillain.AddTo(home);
        GardenCat.AddTo(home);
        GardenThingsToTouch.AddTo(home);
        MusicBox.AddTo(scene, new Vector3(17, 0, 1.9f), -8);
        GardenSurprise.AddTo(home);
        GardenIntro.AddTo(home);
        HomeDoor.ToBandRoom(scene, garden.BandRoom.Find("Door")!);

        MonoActor AddToy(Model model, float x)
        {
            SceneObject toy = Thing.Make(model);
            toy.Transform.Position = new Vector3(x, 0, -1.4f);
            scene.Add(toy);
            return toy.Get<MonoActor>()!;
        }
    }
}

/// <summary>What the corners of the garden are built from.</summary>
internal sealed record Home(Scene Scene, SceneObject Services, GardenSet Garden, IReadOnlyList<MonoActor> Heroes)
{
    /// <summary>Carries a filter for whoever asks which actors are heroes.</summary>
    public SceneObject OnlyHeroes { get; } = Scene.Carrier<TraitBasedActorFilter>(who => who.mustHaveAll = [Traits.Hero]);
}
