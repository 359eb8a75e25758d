/*
 * Sends heroes to the free stool by a call, by a finger or by a tap on the area, and checks that
 * the jigsaw opens, closes and lets them go. An open jigsaw is recognised by the dynamic camera
 * being off, and an occupied stool by the object attached to its peg. The constructor first brings
 * all heroes to the table and waits until they are free, because the tests count on someone being
 * there to sit down.
 */
using Bravonauts.Jigsaw;
using Bravonauts.Places.WinterFun;
using quillory.prototyping_V2;

namespace Bravonauts.Places.Tests;

/// <summary>On the other side of the workshop somebody who sits down on the free stool opens the jigsaw.</summary>
public sealed class PuzzleTableTests : WinterFunTest
{
    public PuzzleTableTests()
    {
        Starbrave.StandAt(WinterFunPlan.PuzzleTable.At(0, -2));
        Floor.SetActiveBrickling(Starbrave);
        Assert.True(Happens(() => Heroes.All(IsInPicture) && Heroes.All(IsFree), 14));
    }

    /// <summary>
    /// Looked up at each access, so it is the controller of the scene that the present test has
    /// opened.
    /// </summary>
    private static PuzzlesWorkshopActivityController Puzzles => PuzzlesWorkshopActivityController.Instance!;

    private static SnapPeg GuestSeat => Puzzles.guestStool!.SnapPeg;

    /// <summary>
    /// The children have two animations for the jigsaw, and either of them counts.
    /// </summary>
    private static bool IsPuzzling(Kid kid) => kid.Animator.GetBool("isPlayingPuzzles") || kid.Animator.GetBool("isPlayingPuzzlesWithBothHands");

    [Fact]
    public void Each_hero_sits_down_does_the_jigsaw_and_gets_up()
    {
        foreach (WinterHero hero in Heroes)
        {
            Puzzles.HandleCharacterTap(hero);
            Assert.True(Happens(() => GuestSeat.AttachedObject == hero.SceneObject, 12), $"{hero} sits down");
            Assert.True(Happens(() => !Puzzles.dynamicCamera!.Enabled, 5), $"the jigsaw opens for {hero}");
            Stage.Run(2);
            // The two children pause while the jigsaw is open, and must take it up again within
            // three seconds after everybody is free.
            Assert.False(IsPuzzling(Puzzles.boyCharacter!) || IsPuzzling(Puzzles.girlCharacter!));
            Puzzles.jigsawController!.CloseGame();
            Assert.True(Happens(() => !GuestSeat.AttachedObject.Exists() && Puzzles.dynamicCamera!.Enabled, 8), $"{hero} gets up");
            Assert.True(Happens(() => Heroes.All(IsFree), 15));
            Assert.True(Happens(static () => IsPuzzling(Puzzles.boyCharacter!) && IsPuzzling(Puzzles.girlCharacter!), 3));
        }
    }

    [Fact]
    public void Whoever_a_finger_puts_on_the_stool_does_the_jigsaw_too()
    {
        foreach (WinterHero hero in Heroes)
        {
            PutOn(GuestSeat, hero);
            Assert.True(Happens(() => !Puzzles.dynamicCamera!.Enabled, 3), $"the jigsaw opens for {hero}");
            Puzzles.jigsawController!.CloseGame();
            Assert.True(Happens(() => Puzzles.dynamicCamera!.Enabled && Heroes.All(IsFree), 20), $"{hero} gets up");
            // The next hero is taken by the finger, so all must be back in the picture before the
            // loop goes on.
            Assert.True(Happens(() => Heroes.All(IsInPicture), 5));
        }
    }

    [Fact]
    public void Taps_on_whoever_sits_down_keep_no_jigsaw_shut()
    {
        Puzzles.HandlePuzzleAreaPointerDown();
        Assert.True(Happens(() => GuestSeat.AttachedObject.Exists(), 12));
        // The controller chooses who goes, so the guest is found by what is attached to the peg.
        WinterHero guest = Heroes.Single(static hero => hero.SceneObject == GuestSeat.AttachedObject);
        // Taps every half second until the jigsaw opens, five at most, so it has about two and a
        // half seconds in spite of them.
        for (int taps = 0; taps < 5 && Puzzles.dynamicCamera!.Enabled; taps++)
        {
            Finger.Tap(guest);
            Stage.Run(0.5f);
        }

        Assert.False(Puzzles.dynamicCamera!.Enabled);
        Puzzles.jigsawController!.CloseGame();
        Assert.True(Happens(() => Puzzles.dynamicCamera!.Enabled && !GuestSeat.AttachedObject.Exists(), 8));
        // Taps that were kept for later could open the jigsaw a second time, and five quiet
        // seconds would bring that to light.
        Stage.Run(5);
        Assert.True(Puzzles.dynamicCamera!.Enabled, "it opens once");
    }

    [Fact]
    public void Whoever_is_pulled_off_the_stool_opens_nothing()
    {
        Puzzles.HandlePuzzleAreaPointerDown();
        Assert.True(Happens(() => GuestSeat.AttachedObject.Exists(), 12));
        // Moved away as soon as the peg holds him, before the jigsaw has opened; it must then stay
        // shut for five seconds.
        Heroes.Single(hero => hero.SceneObject == GuestSeat.AttachedObject).StandAt(WinterFunPlan.PuzzleTable.At(4, -2));
        Stage.Run(5);
        Assert.True(Puzzles.dynamicCamera!.Enabled);
        Assert.False(GuestSeat.AttachedObject.Exists());
    }

    [Fact]
    public void When_the_lights_go_out_a_hero_turns_them_on()
    {
        for (int round = 0; round < 3; round++)
        {
            Puzzles.allLights.ForEach(static lights => lights.TurnOff());
            // All lights must be on again, not just one of them. Waiting until everybody is free
            // afterwards gives each round the same beginning.
            Assert.True(Happens(() => Puzzles.allLights.TrueForAll(static lights => lights.Mode != 0), 20), $"round {round}");
            Assert.True(Happens(() => Heroes.All(IsFree), 15));
        }
    }
}
