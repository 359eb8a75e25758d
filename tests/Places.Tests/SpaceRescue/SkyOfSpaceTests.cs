/*
 * Checks the sights of the space scene one by one: the hero's entrance, galaxy, stars, specks of
 * dust and the gem counter. The entrance test opens the scene itself, because it has to watch from
 * the first moment. The others go through a helper that lets the entrance pass and hands over the
 * component to be tested. From there they touch, steer or call it, let time run, and read
 * transforms, switched-on objects and sounds.
 */
using Bravonauts.Places.SpaceRescue;

namespace Bravonauts.Places.Tests;

/// <summary>What shines and whirls in the sky around the hero, and how he arrives there.</summary>
public sealed class SkyOfSpaceTests : CornerTest
{
    [Fact]
    public void He_shoots_up_spinning_between_fireworks_and_waves_to_the_child()
    {
        Stage.Scenes.Open("Voltan_ShuttleRescue");
        Stage.Run(0.2f);
        Voltan hero = Voltan.Instance!;
        VoltanIntroActivityController intro = Here.FindAll<VoltanIntroActivityController>().Single();
        // He has to start far below, otherwise the later check that he is near height 0 would
        // prove nothing.
        Assert.True(hero.Transform.Position.Y < -20);
        Assert.Equal(1, Heard("entrance"));
        float turned = 0;
        float last = intro.voltanSpinGimbal!.LocalEulerAngles.Y;
        // The condition is false each time, so this isn't a wait for something: it samples the
        // angle for the whole 5.6 seconds.
        Happens(() =>
        {
            // Arguments are evaluated from left to right, so the old angle is read before the new
            // one is stored in the same variable. The difference of angles copes with the step
            // over 360: from 350 to 10 counts as 20.
            turned += MathF.Abs(Rotations.DeltaAngle(last, last = intro.voltanSpinGimbal.LocalEulerAngles.Y));
            return false;
        }, within: 5.6f);
        // More than two full turns, added up without regard to direction.
        Assert.True(turned > 720, $"{turned}");
        Assert.InRange(hero.Transform.Position.Y, -3, 3);
        // The spin has to end upright, within one degree, or he would stay crooked.
        Assert.Equal(0, Rotations.Angle(Quaternion.Identity, intro.voltanSpinGimbal.LocalRotation), 1f);
        Assert.True(Happens(() => Heard("voltan_hey", hero.SceneObject) > 0, within: 4));
        Assert.True(Happens(() => Vector3.Dot(hero.Transform.Forward, -Vector3.UnitZ) > 0.7f, within: 2));
    }

    [Fact]
    public void A_touched_galaxy_spins_fast_and_shines_for_a_moment()
    {
        Galaxy galaxy = OpenSpace<Galaxy>();
        float calm = TurnOf(galaxy.spinTransforms[0], seconds: 0.3f);
        Assert.True(calm < 0, "It turns against its arms.");
        Touch(galaxy);
        Stage.Run(0.4f);
        // The calm turn is negative, so less means faster the same way round: with -3 when calm it
        // has to be below -15.
        Assert.True(TurnOf(galaxy.spinTransforms[0], seconds: 0.3f) < 5 * calm);
        Assert.True(galaxy.glowSprite!.SceneObject.ActiveSelf && galaxy.spinTransforms[0].LocalScale.X > 1.05f);
        Assert.Equal(1, Heard("galaxy"));
        Stage.Run(2);
        // Measured over the same 0.3 seconds as at first, so the two turns can be compared.
        Assert.Equal(calm, TurnOf(galaxy.spinTransforms[0], seconds: 0.3f), 0.3f);
        Assert.False(galaxy.glowSprite.SceneObject.ActiveSelf);
    }

    [Fact]
    public void A_touched_star_falls_in_an_arc_and_after_a_while_there_is_another_one()
    {
        InteractiveStar star = OpenSpace<InteractiveStar>();
        Touch(star);
        Stage.Step();
        OnTapShootingStar falling = Here.FindAll<OnTapShootingStar>().Single();
        Vector3 start = falling.Transform.Position;
        Assert.Equal(0, Vector3.Distance(start, star.Transform.Position), 1f);
        // Both have to be off: the star in the sky is hidden and can't be touched while its
        // falling double is on the way.
        Assert.False(star.look!.ActiveSelf || star.touch!.Enabled);
        Assert.Equal(1, Heard("shooting_star"));
        Stage.Run(1.5f);
        Assert.True(falling.Transform.Position.Y < start.Y - 5, $"{start} {falling.Transform.Position}");
        // Both differences must have the same sign. From 2 to 5 with the hero at 10 gives 3 times
        // 8, above zero; from 2 to -1 gives -3 times 8, and the test fails.
        Assert.True((falling.Transform.Position.X - start.X) * (Voltan.Instance!.Transform.Position.X - start.X) > 0, "It flies away from the hero.");
        Assert.True(Happens(() => !falling.Exists(), within: 3));
        Assert.True(Happens(() => star.look.ActiveSelf && star.touch!.Enabled, within: 8));
    }

    [Fact]
    public void One_shooting_star_comes_after_the_other()
    {
        PeriodicShootingStarActivator sky = OpenSpace<PeriodicShootingStarActivator>();
        (sky.minTimePeriod, sky.maxTimePeriod) = (7, 7.1f);
        // Switched off and on only after the times are set, so that it starts anew with them. At
        // most 7.1 seconds then fit into the 8 that are waited.
        sky.SceneObject.SetActive(false);
        sky.SceneObject.SetActive(true);
        HashSet<Transform> stars = [];
        for (int round = 0; round < 2; round++)
        {
            Assert.True(Happens(() => sky.shootingStars.Exists(IsThere), within: 8));
            // Just one star may be there at a time, and adding fails for one seen before, so the
            // second round needs another star.
            Assert.True(stars.Add(Assert.Single(sky.shootingStars, IsThere)));
            // Without this wait the next round would find the same star still there.
            Assert.True(Happens(() => !sky.shootingStars.Exists(IsThere), within: 8));
        }

        static bool IsThere(Transform star) => star.SceneObject.ActiveSelf;
    }

    [Fact]
    public void A_star_shines_where_the_finger_leads_him_and_specks_fly_by_when_he_is_fast()
    {
        GuidingStar star = OpenSpace<GuidingStar>();
        FadingDots dots = Here.FindAll<FadingDots>().Single();
        Assert.False(star.look!.ActiveSelf || dots.dotsRenderer!.Enabled);
        // The finger stays down until it is lifted below, as the star and the specks are checked
        // while it leads him.
        Finger.Down(Spot.Viewport(0.92f, 0.7f)).Wait(0.5f);
        Assert.True(star.look.ActiveSelf);
        // The star needn't be exactly under the finger, only in the same upper right part of the
        // picture.
        Vector3 seen = Eye.WorldToViewport(star.Transform.Position);
        Assert.True(seen.X > 0.75f && seen.Y > 0.55f, $"{seen}");
        Assert.True(Happens(() => dots.dotsRenderer!.Enabled, within: 6));
        Finger.Up();
        Assert.True(Happens(() => !star.look.ActiveSelf, within: 1));
        Assert.True(Happens(() => !dots.dotsRenderer!.Enabled, within: 9));
    }

    [Fact]
    public void Each_gem_is_counted_aloud_and_lights_up_its_own_place_in_its_colours()
    {
        StoneCollectUIController counter = OpenSpace<StoneCollectUIController>();
        (Color first, Color second) = (Color.FromHex("FF0000"), Color.FromHex("0000FF"));
        Assert.False(counter.canvas!.ActiveSelf);
        // The count of 2 should light the second place, which has index 1 below.
        counter.HandleStoneCollected(new ColorCombo(first, second), 2);
        Stage.Run(0.9f);
        Assert.Equal("2", counter.numberFill!.text);
        // The first colour is pure red and the second pure blue, so more red than blue tells which
        // one the number took.
        Assert.True(counter.numberFill.color.R > counter.numberFill.color.B, "It has the other colour.");
        Stage.Run(2.5f);
        StoneCounterUIElement[] places = [.. counter.counterPanelRect!.SceneObject.GetAllInChildren<StoneCounterUIElement>()
            .Where(static place => place.SceneObject.ActiveInHierarchy)];
        // Compares the indices of all lit places, so a wrong place fails and so does one too many.
        Assert.Equal([1], places.Index().Where(static place => place.Item.baseImage!.SceneObject.ActiveSelf).Select(static place => place.Index));
        Assert.Equal((first, second), (places[1].colorBlob1!.color, places[1].colorBlob2!.color));
        Assert.False(counter.numberRect!.SceneObject.ActiveSelf);
        Assert.True(Happens(() => !counter.canvas.ActiveSelf, within: 6));
    }

    /// <summary>
    /// Waits 6.5 seconds so that the entrance is over. Inactive components are found too, and the
    /// first is taken if there are several.
    /// </summary>
    private T OpenSpace<T>() where T : Component
    {
        Stage.Scenes.Open("Voltan_ShuttleRescue");
        Stage.Run(6.5f);
        Hush();
        return Here.FindAll<T>(includeInactive: true)[0];
    }
}
