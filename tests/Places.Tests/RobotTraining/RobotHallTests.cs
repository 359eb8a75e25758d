/*
 * Follows the child into the hall, through its doors and back, and lets it wind the key there.
 * Here and Heroes are looked up again at each use, so after a door they speak of the new scene.
 * That is why a hero is recognised by his trait across scenes and not by a kept reference. The
 * first test arrives from the menu to see the flight of the camera, while the others open the hall
 * directly.
 */
using Bravonauts.Places.RobotTraining;

namespace Bravonauts.Places.Tests;

/// <summary>How the child is received in the hall, and how it finds its hero again behind each door.</summary>
public sealed class RobotHallTests : PlaceTest
{
    private const string Hall = "VTDT_main";

    private IEnumerable<MonoActor> Heroes => Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero));

    [Fact]
    public void Who_comes_from_the_menu_flies_through_the_hall_and_can_then_play()
    {
        Stage.Scenes.Open("MainMenu");
        Stage.Run(0.2f);
        GoTo(Hall, from: ShellScenes.Home);
        Camera camera = Here.Container.Require<Camera>("main");
        // The flight begins at the range, with X below -8, and has to end within 0.5 of X = 0 at
        // the bottom of this test.
        Assert.True(Happens(() => camera.Transform.Position.X < -8, within: 3), "One sees the range first.");
        Assert.True(Here.Find("Blocker") is { ActiveInHierarchy: true });
        MonoActor kippo = Heroes.Single(static hero => hero.Has(Traits.Kippo));
        Assert.True(Happens(() => kippo.Has(Traits.Idle), within: 10));
        Stage.Run(0.1f);
        // Kippo being idle is enough to free the screen; the wait after this covers the other
        // heroes too.
        Assert.False(Here.Find("Blocker") is { ActiveInHierarchy: true }, "The others may still show what they can do.");
        Assert.True(Happens(() => Heroes.All(static hero => hero.Has(Traits.Idle))
            && Here.Find("Blocker") is not { ActiveInHierarchy: true }, within: 12));
        Stage.Run(2);
        Assert.Equal(0, camera.Transform.Position.X, 0.5f);
    }

    [Theory]
    [InlineData("Door to the robot", "VTDT_Bots")]
    [InlineData("Door to the course", "VTDT_ObstacleCourse")]
    public void The_same_hero_is_behind_each_door_and_comes_back_through_it(string door, string place)
    {
        Stage.Scenes.Open(SceneName.ValorixTrainingDayTwo_main);
        Stage.Run(2);
        // Voltan is made the active hero before the door is tapped, as this is what the next scene
        // goes by.
        Here.Container.Require<IActorActivityTracker>().SignalAsActive(Heroes.Single(static hero => hero.Has(Traits.Voltan)));
        Finger.Tap(Here.Find(door)!);
        Assert.True(Happens(() => Here.Name == place, within: 6));
        Stage.Run(4);
        // With the robot, the activity itself holds the actor. On the course several heroes may
        // stand about, and the one whose Y is nearest to zero is taken as the one who was met.
        IActor met = place == "VTDT_Bots"
            ? Here.FindAll<VTDTActorInRobotActivity>().Single().Actor! : Heroes.MinBy(static hero => MathF.Abs(hero.Place().Y))!;
        Assert.True(met.Has(Traits.Voltan));
        Here.Find("Door to the hall")!.Send(PointerEvent.Click, new PointerData());
        Assert.True(Happens(() => Here.Name == Hall, within: 6));
        Stage.Run(2);
        MonoActor voltan = Heroes.Single(static hero => hero.Has(Traits.Voltan));
        // Voltan must stand within 1.5 of the door he went through, measured along X, and the
        // friends within 5 of him.
        Assert.True(MathF.Abs(voltan.Place().X - Here.Find(door)!.Transform.Position.X) < 1.5f);
        Assert.All(Heroes, friend => Assert.True(MathF.Abs(friend.Place().X - voltan.Place().X) < 5, "Friends wait at the door."));
        Assert.True(Happens(() => voltan.Has(Traits.Idle), within: 8), "The welcome is over.");
    }

    [Fact]
    public void Whoever_winds_the_key_winds_up_everybody_until_it_has_run_down()
    {
        Stage.Scenes.Open(SceneName.ValorixTrainingDayTwo_main);
        Stage.Run(2);
        // The animators are collected once, so all three checks look at the same figures.
        Animator[] figures = [.. Heroes.Select(static hero => hero.Get<PrefabReferences>()!.Animator!)];
        Finger.Tap(Here.Find("Winding key")!);
        // The order matters: all are faster than 1 at the same moment, then all slower, and 8
        // seconds later exactly at 1 again.
        Assert.True(Happens(() => figures.All(static figure => figure.speed > 1), within: 2));
        Assert.True(Happens(() => figures.All(static figure => figure.speed < 1), within: 2));
        Stage.Run(8);
        Assert.All(figures, static figure => Assert.Equal(1, figure.speed));
    }
}
