/*
 * Takes the hero to planets and through the feast that follows the last gem. A visit begins with
 * `Meet`, which flies until the planet is his current activity, and mostly goes on with `Land`,
 * which taps the ground until he has left flight mode. From there the tests walk, tap or wait, and
 * read flight mode, being in the air and the current activity, which change at different moments
 * and so are waited for one by one. Whoever visits several planets flies on until the old one is
 * switched off before meeting the next. The tests of the gems follow the count and the celebration
 * instead.
 */
using Bravonauts.Places.SpaceRescue;

namespace Bravonauts.Places.Tests;

/// <summary>He lands on planets, walks all around them, and leaves again. Ten gems make a feast.</summary>
public sealed class PlanetTests : SpaceTest
{
    [Fact]
    public void He_lands_on_every_planet_walks_and_leaves()
    {
        // Planets are switched off until they are met, hence the inactive ones. The count keeps
        // the loop from passing with nothing to visit.
        PlanetExploreActivity[] planets = [.. Here.FindAll<PlanetExploreActivity>(includeInactive: true)];
        Assert.True(planets.Length >= 4);
        foreach (PlanetExploreActivity planet in planets)
        {
            Meet(planet);
            Land();
            // `Land` ends when flight mode does, and he may still be falling then. His place is
            // noted only once he stands, or the fall would count as walking.
            Assert.True(Happens(() => !Hero.IsInAir, within: 5));
            Stage.Run(1);
            Vector3 landed = Hero.Transform.Position;
            Finger.Tap(Spot.Viewport(0.6f, 0.2f));
            Assert.True(Happens(() => Vector3.Distance(Hero.Transform.Position, landed) > 0.3f, within: 8), planet.SceneObject.Name);
            Assert.False(Hero.IsInFlightMode);

            // He meets nobody who takes him in at once.
            Missions.SetNextActiveGO(Missions.orderedEncountersGameObjects.First(static one => one.Get<SpaceActivity>() == null));
            TapHeroUntil(() => Hero.CurrentActivity is FreeFlightActivityController, within: 40);
            // Free flight begins while the planet is still there. It has to be out of the way
            // before everything can be compared with how it was.
            FlyUntil(() => !planet.SceneObject.ActiveSelf, new Vector2(0.5f, 0.97f), within: 60);
            Assert.True(Hero.IsInFlightMode);
            AllIsAsBefore();
        }
    }

    /// <summary>Nobody is there for good.</summary>
    [Fact]
    public void Taps_on_him_alone_take_him_off_again()
    {
        // Copied before the loop, which switches planets on and off as it goes.
        foreach (PlanetExploreActivity planet in Here.FindAll<PlanetExploreActivity>(includeInactive: true).ToArray())
        {
            Meet(planet);
            Land();
            TapHeroUntil(() => Hero.CurrentActivity is FreeFlightActivityController, within: 40);
            FlyUntil(() => !planet.SceneObject.ActiveSelf, new Vector2(0.03f, 0.6f), within: 60);
        }
    }

    /// <summary>Near the child the ground is lower than where he flies.</summary>
    [Fact]
    public void One_tap_takes_him_off_also_near_the_child()
    {
        Meet(Here.FindAll<PlanetExploreActivity>(includeInactive: true).First(static one => one is not PlanetExploreActivityEnergyBrick));
        Land();
        // Each tap at the lower edge brings him a little nearer to the child. The check of Z below
        // proves that he got there, as otherwise the last tap would show nothing new.
        for (int i = 0; i < 3; i++)
        {
            Finger.Tap(Spot.Viewport(0.45f, 0.04f)).Wait(4);
        }

        Assert.True(Hero.Transform.Position.Z < -6, $"{Hero.Transform.Position}");
        Finger.Tap(Hero.SceneObject).Wait(5);
        Assert.True(Hero.IsInFlightMode);
    }

    /// <summary>Between two touches he has time to come down again.</summary>
    [Fact]
    public void Calm_taps_on_him_take_him_off_too()
    {
        Meet(Find<PlanetExploreActivityEnergyBrick>());
        // Twelve taps at most, at 0, 8, 16 and so on up to 88 s. It ends early as soon as his
        // activity is no planet's.
        for (float end = Time.Now + 90; Time.Now < end && Hero.CurrentActivity is PlanetExploreActivity;)
        {
            Finger.Tap(Hero.SceneObject).Wait(8);
        }

        Assert.IsNotType<PlanetExploreActivityEnergyBrick>(Hero.CurrentActivity);
    }

    /// <summary>First he is led up again each time he has come down by himself, then sent on over the ground, ever the same way.</summary>
    [Fact]
    public void Who_plays_on_a_planet_keeps_it()
    {
        PlanetExploreActivity planet = Here.FindAll<PlanetExploreActivity>(includeInactive: true).First(static one => one is not PlanetExploreActivityEnergyBrick);
        Meet(planet);
        for (int i = 0; i < 5; i++)
        {
            // He is led up for a second and then has six to come down. Five times that must not be
            // taken for a wish to leave.
            Finger.Drag(Spot.Viewport(0.4f, 0.6f), Spot.Viewport(0.6f, 0.45f), 1).Wait(6);
        }

        // The very same planet, not just another one of its kind, and again after half a minute of
        // taps on the ground.
        Assert.Same(planet, Hero.CurrentActivity);
        for (int i = 0; i < 12; i++)
        {
            Finger.Tap(Spot.Viewport(0.6f, 0.15f)).Wait(2.5f);
        }

        Assert.Same(planet, Hero.CurrentActivity);
    }

    /// <summary>He found the last one on foot, and has only just taken off for his feast.</summary>
    [Fact]
    public void A_touch_of_the_ground_does_not_cost_the_feast()
    {
        EnergyBricksCelebrationActivityController feast = Find<EnergyBricksCelebrationActivityController>();
        Meet(Find<PlanetExploreActivityEnergyBrick>());
        Land();
        Stage.Run(2);
        StoneCollectUIController counter = Find<StoneCollectUIController>();
        // Reports the stone that fills the counter, instead of having him collect them all. He has
        // to be on foot for this, hence the landing before it.
        counter.HandleStoneCollected(Find<SpaceExploreMasterController>().AllColorsCombos[0], counter.Capacity);
        Assert.True(Happens(static () => Hero.IsInFlightMode, within: 8));
        // Comes right after he has taken off, while the feast is not yet there: at any other time
        // such a tap calls him down.
        Finger.Tap(Spot.Viewport(0.6f, 0.15f));
        Assert.True(Happens(() => feast.halo!.SceneObject.ActiveInHierarchy, within: 10));
        Assert.True(Hero.IsInFlightMode);
    }

    /// <summary>Pressed against the ground he lands, though the finger still lies there.</summary>
    [Fact]
    public void A_finger_leads_him_down_to_the_ground_and_a_tap_up_again()
    {
        Meet(Here.FindAll<PlanetExploreActivity>(includeInactive: true).First(static one => one is not PlanetExploreActivityEnergyBrick));
        Finger.Down(Spot.Viewport(0.5f, 0.8f)).Wait(1).MoveTo(Spot.Viewport(0.5f, 0.3f), 1);
        // The finger is still down here. It is lifted only afterwards, so the landing can't come
        // from letting go.
        Assert.True(Happens(() => !Hero.IsInFlightMode && !Hero.IsInAir, within: 6));
        Finger.Up().Wait(1).Tap(Hero.SceneObject);
        Assert.True(Happens(static () => Hero.IsInFlightMode, within: 2));
    }

    [Fact]
    public void A_planet_turns_under_him_until_he_is_there()
    {
        PlanetExploreActivity planet = Find<PlanetExploreActivityEnergyBrick>();
        Meet(planet);
        Land();
        // His place is the measure for all that follows, so he has to stand still first.
        Assert.True(Happens(() => !Hero.IsInAir && Hero.CurrentWalkSpeed == 0, within: 5));
        Transform center = planet.PlanetCenter;
        Vector3 hero = Hero.Transform.Position;
        // Five degrees round the center, along the ground: on a planet with a radius of 10 that
        // would be about 0.87 units.
        Vector3 goal = center.Position + Vector3.Transform(hero - center.Position, Rotations.About(Vector3.UnitZ, -5));
        // Has to be taken before he walks. It marks the spot on the planet, not in space, so
        // turning it back into world coordinates later tells where the ground has carried it: to
        // his feet, while he himself has hardly moved.
        Vector3 onGround = center.ToLocalPoint(goal);
        bool isThere = false;
        Hero.WalkToPosOnPlanetSurface(center, goal, () => isThere = true);
        Stage.Run(0.5f);
        Assert.False(isThere);
        Assert.True(Happens(() => isThere, within: 4));
        Assert.True(Vector3.Distance(hero, center.ToWorldPoint(onGround)) < 0.8f, $"{hero} {center.ToWorldPoint(onGround)}");
        Assert.True(Vector3.Distance(hero, Hero.Transform.Position) < 0.2f);

        isThere = false;
        Hero.WalkToPosOnPlanetSurface(center, hero + new Vector3(0.3f, 0, 0), () => isThere = true);
        // So near a goal counts as reached within the call; no frame runs in between.
        Assert.True(isThere);
    }

    [Fact]
    public void Gems_are_counted_up_to_a_feast_and_from_the_beginning()
    {
        SpaceExploreMasterController gems = Find<SpaceExploreMasterController>();
        // One round more than a feast needs. With 10 gems, round 10 has to bring the count back to
        // 0 and start the feast, and round 11 has to show 1.
        for (int i = 1; i <= gems.numberOfBricks + 1; i++)
        {
            FlyingWishgemActivityController gem = Begin<FlyingWishgemActivityController>();
            int before = gems.WishgemCount;
            // Waits for any change, not for a higher number, since the last gem makes the count
            // fall to 0.
            TapHeroUntil(() => gems.WishgemCount != before, within: 20);
            Assert.Equal(i % gems.numberOfBricks, gems.WishgemCount);
            // In all rounds but one this has to be false, so the full 8 s pass without a feast.
            Assert.Equal(i == gems.numberOfBricks, Happens(() => Hero.CurrentActivity is EnergyBricksCelebrationActivityController, within: 8));
            Assert.True(Happens(() => Hero.CurrentActivity is not EnergyBricksCelebrationActivityController, within: 40));
            FlyUntil(() => !gem.SceneObject.ActiveSelf, new Vector2(0.03f, 0.5f));

            // Whoever is in need there already calls for him.
            Missions.LastActiveGameObject!.SetActive(false);
            AllIsAsBefore();
        }
    }

    [Fact]
    public void Ten_gems_go_round_him_gather_above_his_head_and_are_gone()
    {
        Transform halo = Find<EnergyBricksCelebrationActivityController>().halo!;
        Hero.ChangeCurrentActivity(Find<EnergyBricksCelebrationActivityController>());
        Stage.Run(4.3f);
        Wishgem[] gems = [.. Here.FindAll<Wishgem>().Where(static gem => gem.Transform.Parent == null)];
        Assert.Equal(10, gems.Length);
        // The distance from each gem to the next; the remainder leads from the last back to the
        // first and closes the ring.
        float[] gaps = [.. gems.Select((gem, i) => Vector3.Distance(gem.Transform.Position, gems[(i + 1) % gems.Length].Transform.Position))];
        // No gap may be shorter than 0.7 of the longest, so they are spread evenly. Ten in an even
        // ring of radius 2.7 would be about 1.67 apart.
        Assert.InRange(gaps.Min(), gaps.Max() * 0.7f, 2);
        Assert.All(gems, static gem => Assert.InRange(Vector3.Distance(gem.Transform.Position, Boots.Transform.Position), 2.2f, 3.2f));
        Assert.True(Happens(() => halo.SceneObject.ActiveInHierarchy && Hero.Animator.GetBool("isDrinking"), within: 3));
        Assert.True(Happens(() => gems.All(static gem => gem.Transform.Position.Y > Hero.Transform.Position.Y + 1.7f), within: 3));
        Assert.True(Happens(() => Hero.CurrentActivity is FreeFlightActivityController, within: 3));
        // Everything the feast brought has to be gone together, the same ten gems that were
        // counted above included.
        Assert.False(halo.SceneObject.ActiveInHierarchy || Hero.Animator.GetBool("isDrinking") || gems.Any(static gem => gem.Exists()));
    }

    [Fact]
    public void A_tapped_ring_races_the_other_way_and_takes_its_time_to_calm_down()
    {
        Ring ring = Here.FindAll<Ring>(includeInactive: true)[0];
        // The ring is only a part of its planet; what can be called up next is the encounter it
        // hangs below.
        SceneObject planet = Missions.orderedEncountersGameObjects.Find(it => ring.Transform.IsBelow(it.Transform))!;
        Missions.SetNextActiveGO(planet);
        FlyUntil(() => Camera.Sees(ring.Transform.Position, margin: 0.15f), new Vector2(0.9f, 0.6f));
        float calm = Turning();
        Assert.True(calm > 0);
        Finger.Tap(ring.SceneObject);
        // With 0.5 degrees in a tenth of a second when calm, it has to turn by more than 5 the
        // other way, after 1.5 s still by more than 2, and at last by 0.5 again, but keeping the
        // new direction.
        Assert.True(Turning() < -10 * calm);
        Stage.Run(1.5f);
        Assert.True(Turning() < -4 * calm);
        Assert.True(Happens(() => MathF.Abs(Turning() + calm) < 0.05f * calm, within: 4));

        float Turning()
        {
            Vector3 before = ring.Transform.Forward;
            // Measuring takes time itself: each call runs the stage for a tenth of a second, and
            // the result is degrees in that time.
            Stage.Run(0.1f);
            return Vectors.SignedAngle(before, ring.Transform.Forward, ring.Transform.Up);
        }
    }

    /// <summary>A touch of the ground calls him down.</summary>
    private void Land()
    {
        // Taps again every 1.5 s, as one may come too early. It ends with flight mode and not with
        // the touch of the ground; whoever needs him standing has to wait for that too.
        for (float end = Time.Now + 20; Time.Now < end && Hero.IsInFlightMode;)
        {
            Finger.Tap(Spot.Viewport(0.55f, 0.15f)).Wait(1.5f);
        }

        Assert.False(Hero.IsInFlightMode);
    }

    /// <summary>If he passes it by, it comes again.</summary>
    private void Meet(PlanetExploreActivity planet) => FlyUntil(
        () =>
        {
            // The condition also acts: each time it finds the planet switched off, at first or
            // after he has missed it, it asks for it as the next one.
            if (!planet.SceneObject.ActiveSelf)
            {
                Missions.SetNextActiveGO(planet.SceneObject);
            }

            return Hero.CurrentActivity == planet;
        },
        new Vector2(0.93f, 0.5f));
}
