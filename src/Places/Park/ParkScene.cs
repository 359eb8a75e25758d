namespace Bravonauts.Places.Park;

/// <summary>
/// A Sunday in the park, until somebody on a hover board snatches the pizza. From left to right: poster and globe, the pizza stall, a lawn
/// with benches, the balloon stall, a billboard with a jigsaw, and a band. Each kind of thing is in a folder of its own.
/// </summary>
public static class ParkScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySet.AddPartsTo(scene, ParkSet.AddTo(scene), ParkSet.Middles, first: 1, "sfx_park_step",
            (ParkSet.Left, ParkSet.Right), fight: (Width: 15, Air: 3));
        LeadingFinger.AddTo(services, ParkSet.Left, ParkSet.Right);
        OlderAbilities.GiveManners(services);
        MonoActor[] heroes =
        [
            scene.AddGuest(Heroes.Kippo, ParkSet.PizzaStall + 0.9f, -2.6f),
            scene.AddGuest(Heroes.Twirlo, ParkSet.PizzaStall - 2.8f, -2.2f),
            scene.AddGuest(Heroes.Driftwing, ParkSet.PizzaStall + 1.8f, -2.4f),
        ];
        ParkStalls stalls = ParkStalls.AddTo(scene);
        CacklorActivity raid = RaidCorner.AddTo(scene, heroes[0], stalls);
        SetPieces.AddTo(scene, raid);
        List<MonoActor> strollers = Strollers.AddTo(scene);
        ComposablePeggedActivity[] benches = ParkLife.AddTo(scene, services, stalls);
        ParkIntro.AddTo(scene, heroes, benches[0], strollers[2]);
    }
}
