/*
 * Opens the street for one toy at a time, the sweet machine, the cat or the bulldozer, and checks
 * what it shows and sounds like. Each test gets its toy from Open, sets it going, lets stage time
 * pass and reads colours, animator flags, sounds or joint angles. Nothing is carried over from one
 * test to the next.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>What shows in the street by itself how it is played with.</summary>
public sealed class StreetToysTests : CornerTest
{
    [Fact]
    public void Each_sweet_has_another_colour_and_the_chocolate_takes_it()
    {
        SweetMachine machine = Open<SweetMachine>(SceneName.Starbrave, seconds: 1);
        Renderer chocolate = machine.kettle!.chocolate!.GetAllInChildren<Renderer>().First();
        for (int i = 0; i < 3; i++)
        {
            Touch(machine);
            Stage.Step();
            // Single fails if an earlier sweet is still about, which is why each round waits until
            // its sweet is gone.
            HoppingSweet sweet = Here.FindAll<HoppingSweet>().Single();
            Assert.Equal(i, sweet.color);
            Assert.Equal(0, Vector3.Distance(machine.way[0], sweet.Transform.Position), 0.3f);
            Assert.True(Happens(() => !sweet.Exists(), within: 4));
            Assert.Equal(1, TimesHeard("splash", machine.kettle));
            // Gives the chocolate time to take on the colour before it is compared exactly.
            Stage.Run(1);
            Assert.Equal(HoppingSweet.Colors[i], chocolate.Overrides.GetColor(new ShaderProperty("_Color")));
        }
    }

    [Fact]
    public void A_cat_struggles_in_his_arms_until_it_finds_them_warm_and_purrs()
    {
        CatMoods cat = Open<CatMoods>(SceneName.Starbrave, seconds: 8);
        Animator body = cat.Get<Cat>()!.Animator;
        // The answer is dropped: asking clears the sounds heard so far, so the counts below start
        // from here.
        TimesHeard("", cat);
        Starbrave.Instance!.HoldItem(cat.SceneObject);
        Stage.Run(0.8f);
        Assert.True(body.GetBool("isHanging"));
        Assert.Equal((1, 0), (TimesHeard("cross", cat), TimesHeard("purr", cat)));
        Stage.Run(1);
        Assert.False(body.GetBool("isHanging"));
        Assert.Equal(1, TimesHeard("purr", cat));
    }

    [Fact]
    public void Bags_come_in_a_raised_spoon_that_goes_down_to_tip_them_out_and_backs_away()
    {
        Bulldozer dozer = Open<Bulldozer>(SceneName.Starbrave, seconds: 1);
        // It may already be on its way by itself; it is called only if it isn't.
        if (!dozer.IsDriving)
        {
            dozer.DumpGarbage();
        }

        Assert.True(Happens(() => dozer.IsDriving, within: 20));
        Stage.Run(2);
        float raised = Spoon();
        // The way is signed: above 3 while it comes with the spoon ahead, below -3 while it backs
        // off.
        Assert.True(WayAhead(dozer, until: () => Spoon() < raised - 1, within: 25) > 3, "He comes with the spoon ahead.");
        Assert.InRange(raised, 30, 60);
        Civilian rubbishMan = GarbageSortingActivityController.Instance!.RubbishMan!;
        bool hasWaved = false;
        Assert.True(WayAhead(dozer, until: () =>
        {
            // Noted each time the condition is asked, because the wave may be over before the
            // bulldozer stops.
            hasWaved |= rubbishMan.Animator.CurrentState(1).Name == "Wave";
            return !dozer.IsDriving;
        }, within: 25) < -3);
        Assert.True(hasWaved, "Thank you!");
        Assert.Equal(0, Spoon(), 1f);

        // Measured from the joint's unturned pose, so a lowered spoon reads about 0.
        float Spoon() => Rotations.Angle(Quaternion.Identity, dozer.spoonJoint!.LocalRotation);
    }
}
