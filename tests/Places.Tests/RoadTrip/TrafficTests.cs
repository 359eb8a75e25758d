/*
 * Watches the cars that pass and the people whom the road brings along. The constructor waits for
 * the ride, so each test starts with the heroes under way. Cars and bystanders are told apart by
 * their traits, and whether somebody walks or is carried is read from his animator's walkSpeed.
 */
using Bravonauts.Places.RoadTrip;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Others use the road, too.</summary>
public sealed class TrafficTests : RoadTest
{
    public TrafficTests() => WaitForRide();

    /// <summary>
    /// Searched anew at each enumeration, so it follows cars that come and go.
    /// </summary>
    private IEnumerable<MonoActor> Cars => Road.FindAll<MonoActor>().Where(static actor => actor.Has(RoadTraits.Traffic));

    private IEnumerable<MonoActor> Bystanders => Road.FindAll<MonoActor>().Where(static actor => actor.Has(RoadTraits.DestroyWithModule));

    [Fact]
    public void One_car_at_a_time_comes_by_with_somebody_in_it_and_is_gone_again()
    {
        Assert.True(Happens(() => Cars.Any(), within: 15));
        // Single fails on a second car, which is how one at a time is checked.
        MonoActor car = Cars.Single();
        Stage.Run(0.5f);
        Assert.NotNull(car.GetInChildren<MonoSnapPeg>()!.PeggedActors.Value);
        Assert.True(Happens(() => !car.Exists(), within: 40));
    }

    [Fact]
    public void A_touch_on_the_driver_sounds_the_horn_too()
    {
        Camera camera = Road.FindAll<Camera>()[0];
        Assert.True(Happens(() => Cars.Any(car => car.IsSeenBy(camera)), within: 30));
        int honks = 0;
        using IDisposable listening = Stage.Get<SoundSystem>().Started
            .Subscribe(sound => honks += sound.Clip.Name.Contains("horn", StringComparison.Ordinal) ? 1 : 0);
        MonoActor driver = (MonoActor)Cars.Single().GetInChildren<MonoSnapPeg>()!.PeggedActors.Value!;
        Finger.Tap(driver);
        Assert.Equal(1, honks);
    }

    [Fact]
    public void At_a_stop_people_wait_at_the_roadside_and_come_to_play()
    {
        WaitForStop();
        // Copied once, so that the same people are checked before and after the wait.
        MonoActor[] people = [.. Bystanders];
        Assert.NotEmpty(people);
        Assert.True(Happens(() => people.All(static actor => actor.Has(Traits.Idle)), within: 8));
        Assert.All(people, static actor => Assert.InRange(actor.Transform.Position.X, -12, 12));
    }

    [Fact]
    public void Whom_the_road_carries_stands_still()
    {
        Assert.True(Happens(() => Bystanders.Any(static actor => actor.Transform.Position.X < 8), within: 150));
        Assert.All(Bystanders, StandsStill);
        WaitForStop();
        SetOff();
        Stage.Run(1.5f);
        // The first motorbike is under way again; a map without that trait belongs to a hero who
        // is still left behind.
        MonoActor hero = Driving.DriverVehicleMaps.First(static map => !map.Vehicle.Has(RoadTraits.UnderWay)).driver!;
        float x = hero.Transform.Position.X;
        Stage.Run(0.5f);
        // He must move by more than 0.5 with walkSpeed at zero: the road carries him, he does not
        // walk.
        Assert.True(hero.Transform.Position.X < x - 0.5f, "Nobody stays behind.");
        StandsStill(hero);

        static void StandsStill(MonoActor actor) => Assert.Equal(0, actor.Get<AnimatorComponent>()!.GetFloat("walkSpeed"));
    }
}
