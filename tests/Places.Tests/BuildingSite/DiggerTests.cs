/*
 * Plays at the digger with taps and drags and follows what comes of it through scene events, the
 * driver's seat and the boulder in the bucket. Each test calls Open first, since the properties
 * search the scene anew whenever they are read and need it to be there. Most waiting is done by
 * Happens with a time limit, so a step that never comes fails with its own message.
 */
using Bravonauts.Places.BuildingSite;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>A finger digs, and drivers come and go.</summary>
public sealed class DiggerTests : PlaceTest
{
    private const string Digger = "Big digger";

    private DiggingActivity Digging => Here.FindAll<DiggingActivity>().Single();

    private DumpTruck Truck => Here.FindAll<DumpTruck>().Single();

    private ISceneEventsController Events => Here.Container.Require<ISceneEventsController>();

    private ICastingService Casting => Here.Container.Require<ICastingService>();

    private Camera Eye => Here.Container.Require<Camera>("main");

    [Fact]
    public void Taps_alone_fill_the_truck_again_and_again_and_bring_up_every_surprise()
    {
        Open();
        ExcavationSurprises surprises = Here.FindAll<ExcavationSurprises>().Single();
        surprises.surpriseChance = 0.3f;
        HashSet<ISceneEvent> seen = [];
        int full = 0;
        Events.ActiveEventStarted.Subscribe(started => seen.Add(started));
        // Counts each time the event comes, while the set above keeps each surprise only once.
        Events.When(Truck.truckFilledSceneEvent).Subscribe(_ => full++);
        // Goes on until the truck was full four times and every surprise has been seen, with 300
        // taps as the limit.
        for (int i = 0; i < 300 && (full < 4 || !surprises.surpriseRequestEvents.TrueForAll(seen.Contains)); i++)
        {
            Finger.Tap(Here.Find(Digger)!);
            Stage.Run(1.9f);
        }

        Assert.True(full >= 4, $"The truck was full only {full} times.");
        Assert.All(surprises.surpriseRequestEvents, surprise => Assert.Contains(surprise, seen));
        Assert.True(Happens(() => !surprises.surpriseRequestEvents.Exists(surprise => Events.IsOn(surprise)), within: 40), "A surprise never ends.");
        AssertNobodyIsLeftBehind();
    }

    [Fact]
    public void The_bucket_follows_the_finger_into_the_hole_and_over_the_truck()
    {
        Open();
        // Together these two keep surprises away, so that each dig brings up a boulder.
        Digging.surprises!.maxFirstDigsWithoutSurprises = int.MaxValue;
        Digging.surprises.surpriseChance = -1;
        for (int load = 1; load <= 3; load++)
        {
            Finger.Drag(At(Digging.bucket!.Position), At(DiggerCorner.Hole), seconds: 1.5f);
            Assert.True(Happens(() => Digging.Boulder.Value != null, within: 2), $"Nothing was found at dig {load}.");
            // The goal lies 1.6 above the end of the truck's second path, so that the boulder
            // falls in from above.
            Finger.Drag(At(Digging.bucket.Position), At(Truck.pathes[1].finalTarget!.Position + new Vector3(0, 1.6f, 0)), seconds: 1.5f);
            Assert.True(Happens(() => Digging.Boulder.Value == null, within: 2), $"Boulder {load} did not fall into the truck.");
        }

        // Three boulders make a full load: the truck drives out past the left end and has room
        // again when it is back.
        Assert.True(Happens(() => Truck.Transform.Position.X < SitePlaces.Left, within: 8), "The full truck did not leave.");
        Assert.True(Happens(() => Truck.HasRoom, within: 12), "The truck did not come back.");
    }

    [Fact]
    public void A_driver_can_be_pulled_out_at_any_moment_and_a_tap_brings_the_next_one_who_digs()
    {
        Open();
        MonoActor driver = Driver!;
        for (int i = 0; i < 8; i++)
        {
            Finger.Tap(Here.Find(Digger)!);
            // The wait grows from 0 to 1.75 seconds, so each pull catches the driver at another
            // moment of the work.
            Stage.Run(0.25f * i);
            // The seat may be empty just then; the next tap calls somebody again.
            if (Driver is { } sitting)
            {
                Finger.Drag(sitting, At(new Vector3(-12 + i * 0.5f, 2, -2)), seconds: 0.4f);
            }
        }

        Assert.True(Happens(() => Driver == null || Driver != driver, within: 5));
        // Whoever sits there after the loop is taken out as well, so that the next part begins
        // with an empty seat.
        if (Driver is { } last)
        {
            Finger.Drag(last, At(new Vector3(-11, 2, -2)), seconds: 0.4f);
        }

        Stage.Run(2);
        // With nobody inside, the roof has to be back in its resting position, within one unit of
        // angle.
        Assert.Equal(0, Rotations.Angle(Here.FindAll<CabinRoof>().Single().Transform.LocalRotation, Quaternion.Identity), 1f);
        int digs = Digging.TotalCompletedDigs;
        Digging.surprises!.surpriseChance = -1;
        Finger.Tap(Here.Find(Digger)!);
        Assert.True(Happens(() => Driver != null, within: 10), "Nobody came to drive.");
        Assert.True(
            Happens(
                () =>
                {
                    // Each time Happens asks, this taps again and lets a second pass, because a
                    // single tap may come too early to start a dig.
                    Finger.Tap(Here.Find(Digger)!).Wait(1);
                    return Digging.TotalCompletedDigs > digs;
                },
                within: 12),
            "He doesn't dig.");
        AssertNobodyIsLeftBehind();
    }

    [Fact]
    public void The_driver_stays_when_the_villain_comes()
    {
        Open();
        MonoActor driver = Driver!;
        Finger.Drag(driver, At(new Vector3(-11, 2, -2)), seconds: 0.4f);
        MonoActor hero = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Hero));
        // The hero is seated directly, so it is known who the driver is before the villain comes.
        Here.FindAll<GetIntoDiggerActivity>().Single().seats!.Put(hero, Digging.diggerDriverSnapPeg!);
        DunegritFightController cycle = Here.FindAll<DunegritFightController>().Single();
        cycle.lorries = null;
        LookAt(SitePlaces.Foundations.X);
        for (int i = 0; i < cycle.maxBricksPlaced; i++)
        {
            // Announces as many placed bricks as the cycle needs, which brings on the fight
            // without anything being built.
            Events.OneShot(cycle.blockPlacedSceneEvent!);
        }

        Assert.True(Happens(() => Here.FindAll<DunegritFightActivity>().Single().IsActive, within: 10));
        Stage.Run(3);
        Assert.Equal(hero, Driver);
    }

    /// <summary>
    /// Null when the seat is empty, and also when whoever sits there is no MonoActor.
    /// </summary>
    private MonoActor? Driver => Digging.diggerDriverSnapPeg!.PeggedActors.Value as MonoActor;

    private Spot At(Vector3 place) => Eye.WorldToScreen(place).XY();

    /// <summary>The child looks at the digger.</summary>
    private void Open()
    {
        Stage.Scenes.Open(SceneName.ThuddSmash);
        Stage.Run(0.5f);
        LookAt(SitePlaces.Digger.X);
        // The tests read the driver right after this, so somebody must have taken the seat by
        // then.
        Stage.Run(6);
    }

    private void AssertNobodyIsLeftBehind()
    {
        Stage.Run(6);
        // Residents, villains and those who sit may be higher up; every other humanoid must be on
        // the ground after six seconds.
        Assert.All(Casting.AllActors.Where(static actor => actor.Has(Traits.Humanoid)
            && !actor.HasAny([Traits.Resident, Traits.Villain, Traits.Sitting])), actor =>
            Assert.True(actor.Place().Y < 0.2f, $"{actor} hangs in the air."));
    }
}
