/*
 * Tries out the small things around the workshop: the red nose, a reindeer, strings of lights,
 * stars, the tea pot and a signpost. Some tests go through the finger and so need something
 * touchable on the screen; others call the pointer handlers directly and skip that search.
 * Afterwards they read renderers, animator flags, sounds and positions, at once or within a time
 * limit. Where heroes have to look somewhere, Faces compares their heading with a place, often
 * with Child.
 */
using Bravonauts.Places.WinterFun;
using quillory.prototyping_V2;

namespace Bravonauts.Places.Tests;

/// <summary>Small things in the snow: what glows, opens, falls and pours.</summary>
public sealed class WinterToysTests : WinterFunTest
{
    private static SantasWorkshopActivityController Workshop => SantasWorkshopActivityController.Instance!;

    /// <summary>
    /// The camera's position stands for the child who looks at the picture.
    /// </summary>
    private static Vector3 Child => Workshop.dynamicCamera!.Transform.Position;

    [Fact]
    public void Each_touch_switches_the_red_nose()
    {
        Reindeer leader = Workshop.reindeer!;
        // Starts from a known state, so that three touches have to give on, off, on.
        leader.SetRedNoseActive(false);
        foreach (bool isOn in (bool[])[true, false, true])
        {
            leader.HandlePointerDown();
            Assert.Equal((isOn, isOn), (leader.noseBulb!.SceneObject.ActiveSelf, leader.noseBulb.HaloRenderer.SceneObject.ActiveInHierarchy));
            Stage.Run(0.2f);
        }
    }

    [Fact]
    public void A_reindeer_pulled_out_of_the_team_hops_back_to_its_place()
    {
        SceneObject deer = Workshop.reindeer!.SceneObject;
        // The team is away during a trip, and a deer outside the picture or behind something can't
        // be grabbed by the finger.
        Assert.True(Happens(() => !Workshop.IsDoingSleighTrip && ScreenPlaces.TryFindTouchable(deer, out _), within: 30));
        // Local, so the comparison still holds if the parent of the deer moves.
        Vector3 home = deer.Transform.LocalPosition;
        Animator moves = Workshop.reindeer.animator!;
        Finger.Down(deer).MoveTo(Spot.Viewport(0.5f, 0.6f), 0.5f);
        // Checked while the finger is still down; letting go starts the way back.
        Assert.True(moves.GetBool("isHanging") && Vector3.Distance(home, deer.Transform.LocalPosition) > 0.5f);
        Finger.Up();
        Assert.True(Happens(() => Vector3.Distance(home, deer.Transform.LocalPosition) < 0.01f, within: 1));
        Assert.False(moves.GetBool("isHanging"));
    }

    [Fact]
    public void One_switch_puts_out_all_lights_and_lights_them_again()
    {
        SwitchesLights button = Here.FindAll<SwitchesLights>().Single();
        List<ChristmasLights> lights = button.puzzles!.allLights;
        // With all strings off, the first press has to light them, whatever mode each was in
        // before.
        lights.ForEach(static one => one.TurnOff());
        foreach (bool areOn in (bool[])[true, false, true])
        {
            button.OnPointerDown(new PointerData(0));
            Stage.Step();
            Assert.All(lights, one => Assert.Equal(areOn, one.Mode != 0));
        }
    }

    [Fact]
    public void Whoever_hangs_the_lights_anew_takes_down_all_bulbs_at_once()
    {
        Here.FindAll<ChristmasLights>()[0].DeleteAllBulbs();
        Stage.Run(0.05f);
        // Inactive bulbs are searched too, or one that is merely hidden would pass as taken down.
        Assert.Empty(Here.FindAll<ChristmasBulb>(includeInactive: true));
    }

    [Fact]
    public void Heroes_turn_to_a_falling_star_and_each_time_another_one_marvels()
    {
        StarTappable star = Here.FindAll<StarTappable>().First(static one => ScreenPlaces.TryFindTouchable(one.SceneObject, out _));
        Finger.Tap(star.SceneObject);
        ShootingStar falling = Here.FindAll<ShootingStar>().Single();
        Vector3 start = falling.Transform.Position;
        // Only heroes who are in the picture and free have to turn; one who is busy or outside is
        // passed over.
        Assert.True(Happens(() => Heroes.All(hero => !IsInPicture(hero) || !IsFree(hero) || Faces(hero, start)), within: 2));
        // For a star that starts 3 to the right of the camera side is 1, so its X has to shrink;
        // on the left side is -1 and X has to grow.
        float side = MathF.Sign(start.X - Child.X);
        Assert.True((falling.Transform.Position.X - start.X) * side < 0, "It flies out of the picture.");
        Assert.True(Happens(() => !falling.Exists(), within: 3));
        Assert.True(Happens(() => Heroes.All(hero => !IsInPicture(hero) || !IsFree(hero) || Faces(hero, Child)), within: 4));
    }

    [Fact]
    public void A_tapped_pot_pours_beside_the_cup_until_it_is_full_and_goes_back_to_the_table()
    {
        (TeaPot pot, TeaCup cup) = (Workshop.teaPot!, Workshop.teaCup!);
        // Tea comes only in the course of the workshop's story, hence the long limit. The pot must
        // also sit on its peg and accept input before it is tapped.
        Assert.True(Happens(() => Workshop.TeaIsServed && pot.ConnectivityAgent is { HasClicked: true } && pot.InputHandler.Enabled, within: 300));
        // Emptied by hand, so that the whole pouring can be watched from zero.
        cup.FillMeter = 0;
        Assert.False(pot.pouringLineRenderer!.Enabled);
        pot.HandleTap(new PointerData(0));
        Assert.True(Happens(() => pot.pouringLineRenderer.Enabled, within: 1.5f));
        // Points from the cup to the pot: the pot has to hover 0.5 to 1.5 above it and more than
        // 0.3 to its right, with its forward side towards the cup.
        Vector3 away = pot.Transform.Position - cup.Transform.Position;
        Assert.True(away.Y is > 0.5f and < 1.5f && away.X > 0.3f, $"{away}");
        Assert.True(Vector3.Dot(pot.Transform.Forward, -away) > 0, "Its spout is on the other side.");
        Assert.True(cup.pouringLoopSource!.IsPlaying && !cup.Animator.GetBool("isCreamTopOn"));
        Assert.True(Happens(() => cup.IsFull, within: 2.5f));
        Assert.True(Happens(() => pot.ConnectivityAgent.AttachedPeg == pot.tableSnapPeg && !pot.pouringLineRenderer.Enabled, within: 2));
        Assert.True(cup.Animator.GetBool("isCreamTopOn") && !cup.pouringLoopSource.IsPlaying);
    }

    /// <summary>
    /// Height is dropped from both directions, so only the heading counts. A product above 0.6
    /// allows about 53 degrees to either side.
    /// </summary>
    private static bool Faces(Character hero, Vector3 place) => Vector3.Dot((hero.Transform.Forward with { Y = 0 }).Normalized(),
        ((place - hero.Transform.Position) with { Y = 0 }).Normalized()) > 0.6f;

    [Fact]
    public void Whom_a_signpost_has_called_looks_at_the_child()
    {
        NavSign sign = Here.FindAll<NavSign>()[0];
        Stage.Run(10);
        sign.HandlePointerTap(new PointerData());
        Assert.True(Happens(() => sign.heroCharacters.TrueForAll(hero => IsFree(hero)
            && Vector3.Distance(hero.Transform.Position, sign.targetFloorMark!.Position) < 2.5f && Faces(hero, Child)), within: 25));
    }
}
