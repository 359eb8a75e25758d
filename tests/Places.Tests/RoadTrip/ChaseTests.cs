/*
 * Plays the banana fight on the road to its end, with a finger that hits the villain, hits his
 * bananas or stays away. The constructor waits for the ride, starts the battle and waits until its
 * flag is on, so each test begins in the middle of the fight. The queries search anew whenever
 * they are read, so whoever has gone simply drops out.
 */
using Bravonauts.Places.RoadTrip;

namespace Bravonauts.Places.Tests;

/// <summary>Krakoll's van is on the road, and he throws bananas.</summary>
public sealed class ChaseTests : RoadTest
{
    private readonly PoabDrivingBossBattleActivity chase;

    public ChaseTests()
    {
        WaitForRide();
        chase = Road.FindAll<PoabDrivingBossBattleActivity>().Single();
        chase.StartBossBattle();
        Assert.True(Happens(() => chase.IsBossBattleActive.Value, within: 5), "The van doesn't come.");
    }

    private MonoActor? Villain => Road.FindAll<MonoActor>().FirstOrDefault(static actor => actor.Has(Traits.Krakoll));

    private IEnumerable<MonoActor> Bananas => chase.SceneObject.GetAllInChildren<MonoActor>().Where(static actor => actor.Has(Traits.Thing));

    /// <summary>
    /// Counts a banana only if its direct parent carries the battle activity; one that hangs
    /// deeper, or has no parent, is left out.
    /// </summary>
    private IEnumerable<MonoActor> OnRoad =>
        Bananas.Where(static banana => banana.Transform.Parent?.SceneObject.Get<PoabDrivingBossBattleActivity>() != null);

    [Fact]
    public void Taps_on_him_sling_back_what_he_throws_until_he_has_had_enough()
    {
        SceneObject villain = Villain!.SceneObject;
        for (int i = 0; i < 20 && chase.IsBossBattleActive.Value; i++)
        {
            Finger.Tap(villain);
            Stage.Run(2);
        }

        Assert.False(chase.IsBossBattleActive.Value);
        Assert.True(Happens(() => Villain == null, within: 8), "He stays.");
    }

    [Fact]
    public void A_banana_on_the_road_is_slung_at_him_by_a_tap()
    {
        Assert.True(Happens(() => OnRoad.Any(), within: 8));
        MonoActor banana = OnRoad.First();
        Finger.Tap(banana.SceneObject);
        Assert.True(Happens(() => !banana.Exists(), within: 2.5f));
    }

    [Fact]
    public void He_takes_five_hits_of_a_child_that_misses_nothing()
    {
        int hits = 0;
        while (chase.IsBossBattleActive.Value)
        {
            // Fails the test if no banana comes in time, so the loop can't wait forever.
            Assert.True(Happens(() => OnRoad.Any(), within: 12));
            Finger.Tap(OnRoad.First().SceneObject);
            hits++;
            // Gives the slung banana time to arrive before the flag is read again; otherwise one
            // tap too many could be counted.
            Stage.Run(2.1f);
        }

        Assert.Equal(5, hits);
    }

    [Fact]
    public void A_banana_that_somebody_has_driven_into_flies_off_and_no_finger_gets_it()
    {
        // A body that isn't kinematic is moved by physics, which tells a banana that was knocked
        // away from the others.
        Assert.True(Happens(() => Bananas.Any(static banana => !banana.Get<Body>()!.isKinematic), within: 40));
        MonoActor banana = Bananas.First(static banana => !banana.Get<Body>()!.isKinematic);
        Finger.Down(banana.SceneObject);
        Stage.Run(0.2f);
        Assert.False(banana.Has(Traits.Dragged));
    }

    [Fact]
    public void If_nobody_minds_him_he_drives_off_by_himself_and_leaves_nothing_behind()
    {
        Assert.True(Happens(() => !chase.IsBossBattleActive.Value, within: chase.bossBattleDuration + 1));
        Assert.True(Happens(() => Villain == null && !Bananas.Any(), within: 20));
    }
}
