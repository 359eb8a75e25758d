/*
 * Plays out clumsy touches and checks that they still do what the child meant, or at least lead
 * nowhere by mistake. A test opens a place, runs the stage until it is ready, touches it through
 * Finger and then watches whether Here is still the same scene. SlipAt stands for a tap that
 * slides by Slip, and the last test asks the pointers directly what lies under points on large
 * things.
 */
using Bravonauts.Cameras;
using Bravonauts.Content.Shell;
using Bravonauts.Places.SpaceStation;

namespace Bravonauts.Places.Tests.Shell;

/// <summary>Small children slip, pat and touch things wherever they see them.</summary>
public sealed class SmallFingersTests : PlaceTest
{
    private static readonly Vector2 Slip = new(30, 0);

    private SceneObject House => Here.Find("Way home")!;

    [Fact]
    public void A_finger_that_slips_opens_the_big_picture_and_a_door()
    {
        Stage.Scenes.Open(ShellScenes.Home);
        Stage.Run(1);
        SlipAt(Spot.Viewport(0.5f, 0.5f).Find(Stage));
        Assert.True(Happens(() => Here.Name != ShellScenes.Home, within: 4));

        Stage.Scenes.Open("TOT_foyer");
        Stage.Run(2);
        Assert.True(ScreenPlaces.TryFindTouchable(Here.Find("Door to the cups")!, out Vector2 door));
        SlipAt(door);
        Assert.True(Happens(() => Here.Name == "TOT_cups", within: 8), Here.Name);
    }

    [Fact]
    public void Two_quick_pats_only_wake_the_little_house()
    {
        Scene place = Stage.Scenes.Open("KAH_indoor");
        Stage.Run(2);
        // Pats that follow at once only wake the house. A tap after a pause leads out, as the last
        // one below does 1.5 s after the one before it.
        Finger.Tap(House).Tap(House).Tap(House).Wait(1.5f);
        Assert.Same(place, Here);

        // By then it has fallen asleep again.
        Finger.Wait(4).Tap(House).Wait(1.5f);
        Assert.Same(place, Here);
        Finger.Tap(House);
        Assert.True(Happens(() => Here != place, within: 3));
    }

    [Fact]
    public void Who_pats_the_exit_of_a_game_stays_in_the_place()
    {
        Scene station = Stage.Scenes.Open("BABS_main");
        Stage.Run(8);
        Finger.Tap(station.Find("Console")!);
        Assert.True(Happens(() => station.FindAll<AsteroidStateController>().Single().IsPuzzleActive.Value, within: 12));
        Stage.Run(2);
        // The point is kept and not looked up again, so the pats go on at the same spot whatever
        // they close or change there.
        Vector2 exit = ScreenPlaces.Of(House).Center;
        for (int pat = 0; pat < 20; pat++)
        {
            Finger.Tap(exit).Wait(0.1f);
        }

        Stage.Run(2);
        Assert.Same(station, Here);
    }

    [Fact]
    public void The_first_of_two_doors_counts()
    {
        Scene foyer = Stage.Scenes.Open("TOT_foyer");
        Stage.Run(2);
        Finger.Tap(foyer.Find("Door to the cups")!).Wait(0.5f).Tap(foyer.Find("Door to the mirrors")!);
        // The prefix keeps a scene shown on the way from being taken for the goal.
        Assert.True(Happens(() => Here.Name.StartsWith("TOT_", StringComparison.Ordinal) && Here != foyer, within: 8));
        Assert.Equal("TOT_cups", Here.Name);
    }

    /// <summary>Their colliders are made for those who walk around them.</summary>
    [Theory]
    [InlineData("jollop_highStriker", "Curtain to the fair")]
    [InlineData("jollop_targetPractice", "Curtain to the fair")]
    [InlineData("VTDT_main", "Prize shelf")]
    [InlineData("VTDT_ObstacleCourse", "Peel slide")]
    [InlineData("BWF_main", "Great tree")]
    public void Large_things_answer_high_up_too(string place, string name)
    {
        Scene scene = Stage.Scenes.Open(place);
        Stage.Run(2);
        Transform thing = scene.Find(name)!.Transform;
        if (scene.Container.Get<ICameraTargetDirector>() != null)
        {
            // Where the camera can be led, it goes to the thing first, or the points could lie
            // outside the window.
            LookAt(thing.Position.X);
        }

        Camera camera = scene.Container.Require<Camera>("main");
        Bounds seen = thing.SceneObject.GetAllInChildren<MeshRenderer>().Select(static part => part.Bounds)
            .Aggregate(static (all, part) => all.Including(part));
        int answering = 0;
        // Takes 8 heights, from 0.5 to 0.85 of the joined outline: for a thing that reaches from 0
        // to 4, that is 2 to 3.4. A point counts only if the pointer picks a part of the thing,
        // and not something that stands before it.
        for (float height = 0.5f; height < 0.9f; height += 0.05f)
        {
            Vector3 point = seen.Center with { Y = seen.Min.Y + seen.Size.Y * height };
            answering += Stage.Get<Pointers>().Pick(camera.WorldToScreen(point).XY()).Object?.Transform.IsBelow(thing) == true ? 1 : 0;
        }

        Assert.True(answering >= 4, $"{answering} of 8 points");
    }

    private void SlipAt(Vector2 place) => Finger.Drag(place, place + Slip, 0.3f);
}
