/*
 * Makes three climbers with rucksacks and the activity that brings them onto the mountain. AddTo
 * fills a MountainClimberActivity with chances, ledges and climbers. Add turns each Figure into an
 * actor with a trigger box around it, through which the activity learns that a skier comes by. All
 * begin at Waiting, until StartClimbing moves some of them to a ledge.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.WinterSports;

/// <summary>People with rucksacks who climb where others ski.</summary>
internal static class Climbers
{
    private static readonly Vector3 Waiting = Piste.Top + new Vector3(0, -30, 44);

    private static readonly Figure[] Cast =
    [
        People.Adult("Climber in red", Hats.BobbleCap(WinterLook.Red, Bright.White, Bright.White), WinterLook.Red, Bright.Ink,
            Extras.Rucksack(WinterLook.Yellow, Bright.Toffee, 1)),
        People.Adult("Climber in blue", Hats.Woolly(Bright.Blue, WinterLook.Yellow), Bright.Blue, Bright.Toffee,
            Extras.Rucksack(WinterLook.Red, Bright.Toffee, 1)) with { Face = FaceStyle.Lady, Skin = Skins.Cocoa, Voice = Voices.Woman },
        People.Child("Climber in green", Hats.BobbleCap(Bright.Leaf, WinterLook.Yellow, WinterLook.Red), Bright.Leaf, Bright.Grape,
            Extras.Rucksack(Bright.Tangerine, Bright.Toffee, 1)),
    ];

    /// <summary>Behind the piste.</summary>
    private static readonly (float Way, float Aside)[] Ledges = [(28, 5.6f), (50, 6), (72, 5.4f), (100, 6), (124, 5.5f), (148, 5.8f)];

    /// <summary>
    /// With 60 and 40, a climber who stays away raises the chance for the next one to 60 + 40 = 100
    /// percent; one who comes sets it back to 60.
    /// </summary>
    public static MountainClimberActivity AddTo(Scene scene) => scene.Create("Climbers").Add<MountainClimberActivity>(it =>
    {
        (it.defaultChanceToSpawn, it.chanceIncreaseOnFailure) = (60, 40);
        it.actorStartingLocation = Spot(scene, Waiting);
        it.spawnPoints = [.. Ledges.Select(at => Spot(scene, Piste.At(at.Way, at.Aside)))];
        it.actorCollisionMappings = [.. Cast.Select(figure => Add(scene, figure))];
    });

    private static MountainClimberActivity.ActorCollisionMapping Add(Scene scene, Figure figure)
    {
        MonoActor climber = scene.AddGuest(figure with { Traits = [.. figure.Traits, Traits.Resident] }, 0, 0);

        // The same place as actorStartingLocation, to which ResetClimbers takes them back.
        climber.Transform.Position = Waiting;

        // Wide, so that one is seen coming, and the wave is over when one is there.
        SceneObject near = new("Near", climber.Transform) { Layer = Layers.IgnoreRays };
        // The box is a child, so it goes along with the climber, and an object of its own, so that
        // SetColliderActive can switch it off without switching off the climber.
        return new()
        {
            heroTrait = Skiers.Skier,
            climber = climber,
            collider = near.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(30, 14, 30), true)),
        };
    }

    private static Transform Spot(Scene scene, Vector3 place) => scene.Create("Spot", place).Transform;
}
