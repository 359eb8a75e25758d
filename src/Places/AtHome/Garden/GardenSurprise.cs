/*
 * Wires the house so that a tap on the door leaf prompts the door, and a touch on the house starts
 * SneezingHouse. Both use one DoorSwingPrompt, which is therefore made first. The sneeze fires the
 * Sneezed event, and the "Surprise" object is given that same event with a filter for humanoids.
 */
namespace Bravonauts.Places.AtHome;

/// <summary>The house with its door, and what happens when one tickles it.</summary>
internal static class GardenSurprise
{
    /// <summary>
    /// One instance has to serve both the sneezing house and the SurprisingEvent, since it is what
    /// ties them together.
    /// </summary>
    private static readonly SceneEvent Sneezed = new() { Name = "House sneezed" };

    public static void AddTo(Home home)
    {
        SceneObject house = home.Garden.House;
        SceneObject leaf = house.Find("Door")!;
        DoorSwingPrompt door = house.Add<DoorSwingPrompt>(made =>
        {
            made.doorMappings = [new() { door = leaf.Transform, openTargetRotation = new Vector3(0, 105,
                0), punchTargetRotation = new Vector3(0, 18, 0) }];
            (made.stayOpenDuration, made.swingDuration, made.promptSoundGroup) = (3, 0.5f, "sfx_Zbv_bulka_door_open");
        });
        leaf.AnswerTouch("sfx_knock");
        leaf.Add<OnTapEvent>(tap => tap.tapEvent.Call(door, it => it.Prompt()));

        // The roof can be touched, but nobody lands on it.
        house.AddTouchBox(new Vector3(0, 4, -0.2f), new Vector3(6.8f, 2.2f, 3));
        // The lawn point is where the bloomers land when nobody is in view. With the house at
        // (12.6, 0, 5.6) it comes to (11.6, 0, 0.1), on the strip where figures play.
        house.Add<SneezingHouse>(it =>
        {
            (it.door, it.chimney, it.bloomers) = (door, house.Find("Roof perch")!.Transform, Toys.Bloomers.Make());
            (it.sneezed, it.victims, it.lawn) = (Sneezed, home.OnlyHeroes, house.Transform.Position - new Vector3(1, 0, 5.5f));
        });
        home.Scene.Create("Surprise").Add<SurprisingEvent>(surprise =>
            (surprise.surprisingSceneEvent, surprise.actorFilterObject) = (Sneezed, home.Scene.FilterFor(Traits.Humanoid)));
    }
}
