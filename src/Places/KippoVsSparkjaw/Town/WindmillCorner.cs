/*
 * Puts up the windmill with its wind, and the rules by which Sparkjaw comes to break it and a hero
 * mends it. AddMill has to run first, because AddVillain hangs the knot and the sparkles on the
 * rotor peg of the mill it returns. Scene events join the parts: carIsFull goes in from the
 * caller, and isWhole links the rules to the confetti.
 */
using Bravonauts.Weather;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>The windmill that drives it all, and the villain who can't stand it.</summary>
internal static class WindmillCorner
{
    /// <summary>In a fresh breeze a car is full in half a minute; a finger helps.</summary>
    private const float SpeedInBreeze = 100;
    /// <summary>
    /// Comes to (-11.8, 0, 3.9). TownIntro measures its villain, bolts and first view from here, so
    /// moving the mill moves the storm too.
    /// </summary>
    public static readonly Vector3 MillPlace = TownSet.Charging + new Vector3(-4.3f, 0, 3.9f);
    private static readonly Vector3 VillainPlace = TownSet.Charging + new Vector3(0.3f, 0, -1.3f);
    /// <summary>
    /// AddGuest is given only X and Z of this; the height of -30 counts for the spot where he
    /// waits.
    /// </summary>
    private static readonly Vector3 Away = new(-30, -30, 0);

    public static Windmill AddMill(Scene scene, SceneEvent isQuiet)
    {
        // The wind comes before the mill, which is handed it as its drive.
        Wind wind = Breeze.AddTo(scene, new Vector3(-16, 0, 1), Bright.Lime, Bright.Grape);
        wind.windValues = [0.8f, 1, 1.2f, 1.4f];
        Windmill mill = BedsheetMill.AddTo(scene, MillPlace,
            new RideColors(Calm.Paper, TownSet.Copper, Bright.Grape, Bright.Cream, Bright.Rose, Bright.Sky, Bright.Lime), wind);
        (mill.baseSpeed, mill.soundMuteSceneEvent) = (SpeedInBreeze, isQuiet);

        // Where no car comes.
        mill.breakUnpegPoint!.LocalPosition = new Vector3(0.6f, 0, -1.8f);
        return mill;
    }

    /// <param name="carIsFull">Three of them, and he comes.</param>
    public static void AddVillain(Scene scene, Windmill mill, SceneEvent carIsFull)
    {
        MonoActor sparkjaw = scene.AddGuest(Villains.Sparkjaw, Away.X, Away.Z);
        SparkjawThrows.AddTo(scene, sparkjaw);
        SceneObject hub = mill.rotorSnapPeg!.SceneObject;

        // Holds the sails together while a hero mends.
        SceneObject knot = LineSlingers.Knot.Make(hub.Transform, new Vector3(0, 0, 0.2f));
        // Hidden from the start, and handed to the rules below as webDecal.
        knot.SetActive(false);
        // The rules and the confetti must get this same instance, or mending would set off no
        // confetti.
        var isWhole = new SceneEvent { Name = "Windmill is whole" };
        scene.Create("Windmill's rules").Add<BrokenWindmillActivity>(it =>
        {
            (it.windmill, it.rotorSnapPeg, it.sparkjawActor) = (mill, mill.rotorSnapPeg, sparkjaw);
            (it.sparkjawTeleportPoint, it.sparkjawOffscreenPoint) = (Spot("Sparkjaw appears", VillainPlace), Spot("Sparkjaw waits", Away));
            (it.teleportParticles, it.attachParticles) = (Particles.ElectricBurst, Particles.Stars);
            (it.onCarChargedSceneEvent, it.confettiSceneEvent, it.onSparkjawAppear) =
                (carIsFull, isWhole, new SceneEvent { Name = "Sparkjaw appears" });
            (it.webDecal, it.repairSparkles) = (knot, hub.AddParticles("Sparkles", new Vector3(0, 0, 0.4f), MakeSparkles));
            // Two separate conditions: a rotor that is being dragged, and a line slinger who is
            // idle.
            it.rotorDraggedFilterObject = scene.FilterFor(Traits.Rotor, Traits.Dragged);
            it.heroFilterObject = scene.FilterFor(Traits.LineSlinger, Traits.Idle);
        });
        Party.AddConfetti(scene, isWhole);

        // Makes a peg at the given place, turned half round. Both of Sparkjaw's spots come from
        // here, so they share that turn.
        MonoSnapPeg Spot(string name, Vector3 at)
        {
            SceneObject spot = scene.Create(name);
            (spot.Transform.Position, spot.Transform.LocalEulerAngles) = (at, new Vector3(0, 180, 0));
            return spot.Add<MonoSnapPeg>();
        }
    }

    private static void MakeSparkles(ParticleSystem stars)
    {
        stars.SharedMaterial = EffectPictures.Twinkle;
        // One burst only: 40 a second for 1.2 seconds gives about 48 stars, and the last are gone
        // about 2.1 seconds after the start.
        stars.loops = false;
        stars.duration = 1.2f;
        stars.ratePerSecond = 40;
        stars.radius = (0.5f, 2);
        stars.speed = (0.3f, 1);
        stars.size = (0.15f, 0.4f);
        stars.lifetime = 0.9f;
        stars.startColors = new Gradient(Bright.Sun, Bright.Cream);
    }
}
