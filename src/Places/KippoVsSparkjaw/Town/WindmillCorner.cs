using Bravonauts.Celebrations;
using Bravonauts.SceneServices;
using Bravonauts.Weather;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>The windmill that drives it all, and the villain who can't stand it.</summary>
internal static class WindmillCorner
{
    /// <summary>In a fresh breeze a car is full in half a minute; a finger helps.</summary>
    private const float SpeedInBreeze = 100;
    private static readonly Vector3 MillPlace = TownSet.Charging + new Vector3(-4.3f, 0, 3.9f);
    private static readonly Vector3 VillainPlace = TownSet.Charging + new Vector3(-1.6f, 0, -1.4f);
    private static readonly Vector3 Away = new(-30, -30, 0);

    public static Windmill AddMill(Scene scene, SceneEvent isQuiet)
    {
        Wind wind = Breeze.AddTo(scene, new Vector3(-16, 0, 1), Bright.Lime, Bright.Grape);
        wind.windValues = [0.8f, 1, 1.2f, 1.4f];
        Windmill mill = BedsheetMill.AddTo(scene, MillPlace, new RideColors(Calm.Paper, TownSet.Copper, Bright.Grape, Bright.Cream, Bright.Rose, Bright.Sky, Bright.Lime), wind);
        (mill.baseSpeed, mill.soundMuteSceneEvent) = (SpeedInBreeze, isQuiet);
        return mill;
    }

    /// <param name="carIsFull">Three of them, and he comes.</param>
    public static void AddVillain(Scene scene, Windmill mill, SceneEvent carIsFull)
    {
        MonoActor sparkjaw = scene.AddGuest(Villains.Sparkjaw, Away.X, Away.Z);
        SparkjawThrows.AddTo(scene, sparkjaw);
        var isWhole = new SceneEvent { Name = "Windmill is whole" };
        scene.Create("Windmill's rules").Add<BrokenWindmillActivity>(it =>
        {
            (it.windmill, it.rotorSnapPeg, it.sparkjawActor) = (mill, mill.rotorSnapPeg, sparkjaw);
            (it.sparkjawTeleportPoint, it.sparkjawOffscreenPoint) = (Spot("Sparkjaw appears", VillainPlace), Spot("Sparkjaw waits", Away));
            (it.teleportParticles, it.attachParticles) = (Particles.ElectricBurst, Particles.Stars);
            (it.onCarChargedSceneEvent, it.confettiSceneEvent, it.onSparkjawAppear) = (carIsFull, isWhole, new SceneEvent { Name = "Sparkjaw appears" });
            it.rotorDraggedFilterObject = scene.Carrier<TraitBasedActorFilter>(who => who.mustHaveAll = [Traits.Rotor, Traits.Dragged]);
            it.heroFilterObject = scene.Carrier<TraitBasedActorFilter>(who => who.mustHaveAll = [Traits.LineSlinger, Traits.Idle]);
        });
        scene.Create("Confetti").Add<ConfettiOnSceneEventSpawner>(it => (it.confettiParticles, it.zPos, it.celebrationTriggerSceneEvent) = (Particles.ConfettiSpray.Get<ParticleSystem>(), 0, isWhole));

        MonoSnapPeg Spot(string name, Vector3 at)
        {
            SceneObject spot = scene.Create(name);
            (spot.Transform.Position, spot.Transform.LocalEulerAngles) = (at, new Vector3(0, 180, 0));
            return spot.Add<MonoSnapPeg>();
        }
    }
}
