/*
 * Checks that unset values marked Required are reported when a scene opens or a copy is made,
 * before any component wakes. Oven logs "awake" as an error, so reports and wakes land in one list
 * in the order they happened, which TakeErrors hands over and empties.
 */
namespace Engine.Tests;

public sealed class RequiredTests : StageTest
{
    [Fact]
    public void What_a_scene_forgot_is_told_before_anything_wakes_and_nothing_else_is()
    {
        Stage.Scenes.Open(new SceneDefinition("Kitchen", 3, scene =>
        {
            scene.Create("Bare").Add<Oven>();
            // The second tray has no cake and the lamp an empty bulb, so the search must reach
            // into list elements and nested objects.
            scene.Create("Half").Add<Oven>(oven =>
                (oven.door, oven.trays, oven.lamp) = (oven.SceneObject, [new Tray { cake = oven.SceneObject }, new Tray()], new Lamp()));
            // Author runs after Add has returned and still counts, so the check waits until the
            // whole scene is built.
            scene.Create("Full").Add<Oven>().Author();
        }));
        Assert.Equal(
            [
                "Bare (Oven) needs a value in door, which nobody has set.",
                "Bare (Oven) needs a value in trays, which nobody has set.",
                "Half (Oven) needs a value in trays[1].cake, which nobody has set.",
                "Half (Oven) needs a value in lamp.bulb, which nobody has set.",
                "awake",
                "awake",
                "awake",
            ],
            TakeErrors());
    }

    [Fact]
    public void A_copy_may_be_completed_while_it_is_made()
    {
        var template = new SceneObject("Oven").Add<Oven>();
        template.Spawn(prepare: oven => oven.Author());
        Assert.Equal(["awake"], TakeErrors());
        template.Spawn();
        // Door, trays and one "awake".
        Assert.Equal(3, TakeErrors().Length);
    }

    private sealed class Oven : Component
    {
        [Required] public SceneObject? door;
        [Required] public List<Tray> trays = [];
        public Lamp? lamp;
        public SceneObject? clock;

        public void Author() => (door, trays) = (SceneObject, [new Tray { cake = SceneObject }]);

        protected internal override void OnWake() => Log.Error("awake");
    }

    [Authored]
    private sealed class Tray
    {
        [Required] public SceneObject? cake;
    }

    [Authored]
    private sealed class Lamp
    {
        [Required] public string bulb = "";
    }
}
