using Bravonauts.Places.KippoVsSparkjaw;
using Bravonauts.SceneServices;
using Bravonauts.Weather;

namespace Bravonauts.Places.Tests;

/// <summary>The left corner of the town: cars, a hose that goes from hand to hand, and a windmill that somebody is after.</summary>
public sealed class ChargingTests : GameTest
{
    private readonly Finger finger;
    private readonly Scene town;
    private readonly CarChargingActivity charging;
    private readonly Windmill mill;
    private readonly ICastingService casting;

    public ChargingTests()
    {
        AllPlaces.Register(Stage);
        town = Stage.Scenes.Open(SceneName.KippoVsSparkjaw);
        finger = new Finger(Stage);
        Stage.Step();
        charging = town.FindAll<CarChargingActivity>().Single();
        mill = town.FindAll<Windmill>().Single();
        casting = town.Container.Require<ICastingService>();
    }

    private MonoActor Hose => Actor("Charge hose");

    private MonoActor Sparkjaw => town.FindAll<BrokenWindmillActivity>().Single().sparkjawActor!;

    private Camera Camera => town.Container.Require<Camera>("main");

    private ISnapPeg Port => charging.CurrentCar!.ChargingPort;

    private bool IsHoseHome => town.FindAll<AttachChargeHose>().Single().chargingHosePeg!.PeggedActors.Value == (IActor)Hose;

    [Fact]
    public void Five_heroes_charge_five_cars_and_every_driver_comes_back()
    {
        string[] heroes = ["Kippo", "Driftwing", "Twirlo", "Zuvia", "Voltan"];
        for (int i = 0; i < heroes.Length; i++)
        {
            Assert.True(Happens(() => charging.ReadyToCharge.Value, within: 40), $"Car {i + 1} is not there.");
            MonoActor hero = Actor(heroes[i]);
            Bring(hero);
            finger.Tap(hero);
            Assert.True(Happens(() => Hose.Has(Traits.Pegged), within: 12), $"{hero.Name} has no hose.");
            Stage.Run(0.3f);
            finger.Tap(charging.CurrentCar!.CarTransform.SceneObject);
            Assert.True(Happens(() => charging.Charging.Value, within: 12), $"{hero.Name} didn't plug it in.");
            IActor driver = Drivers().First(actor => !casting.IsOwner(actor, charging));
            if (i == 2)
            {
                PullHoseOut();
            }

            SpinUntilFull();
            Assert.True(IsHoseHome);
            Assert.True(Happens(() => charging.CurrentCar!.Owner == driver, within: 30), "The driver doesn't come back.");
            Assert.True(Happens(() => hero.Has(Traits.Idle), within: 5), $"{hero.Name} is still busy.");
        }
    }

    [Fact]
    public void Sparkjaw_breaks_the_windmill_and_heroes_mend_it_and_once_more()
    {
        for (int round = 0; round < 2; round++)
        {
            BrokenWindmillActivity story = town.FindAll<BrokenWindmillActivity>().Single();
            while (!Sparkjaw.IsSeenBy(Camera))
            {
                town.Container.Require<ISceneEventsController>().OneShot(charging.onCarChargedSceneEvent!);
                Happens(() => Sparkjaw.IsSeenBy(Camera), within: 5);
            }

            Assert.True(Happens(() => mill.IsBroken, within: 8));
            Assert.True(Happens(() => !story.Value.Value, within: 0.1f));
            Assert.True(Happens(() => !Sparkjaw.IsSeenBy(Camera), within: 12), "He doesn't leave.");
            Stage.Run(2);
            if (round == 0)
            {
                finger.Tap(mill.RotorActor);
            }
            else
            {
                finger.Drag(mill.RotorActor, mill.rotorSnapPeg!.SceneObject, 1);
            }

            Assert.True(Happens(() => !mill.rotorSnapPeg!.IsEmpty(), within: 8), "The sails don't come back.");
            for (int taps = 0; taps < 12 && mill.IsBroken; taps++)
            {
                finger.Tap(mill.RotorActor);
                Stage.Run(1);
            }

            Assert.True(Happens(() => mill.Health.Value == 3, within: 6), $"Its health is {mill.Health.Value}.");
            Assert.True(Happens(() => mill.Value.Value > 10, within: 6));
            Assert.True(Happens(() => town.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero)).All(hero => hero.Has(Traits.Idle)), within: 6));
        }
    }

    /// <summary>The car keeps what it has got, and the child puts the hose back itself.</summary>
    private void PullHoseOut()
    {
        Stage.Run(2);
        finger.Drag(Hose, Spot.Viewport(0.3f, 0.25f), 0.5f);
        float charge = charging.CurrentCharge.Value;
        Stage.Run(1);
        Assert.True(charge > 0.1f);
        Assert.True(Port.IsEmpty());
        Assert.Equal(charge, charging.CurrentCharge.Value);
        finger.Drag(Hose, charging.CurrentCar!.ChargingPort.SceneObject, 0.8f);
        Assert.True(Happens(() => charging.Charging.Value, within: 5));
    }

    private void SpinUntilFull()
    {
        for (int i = 0; i < 80 && charging.ReadyToCharge.Value; i++)
        {
            finger.Tap(mill.RotorActor);
            Stage.Run(0.5f);
        }

        Assert.Equal(CarChargingActivity.FullCharge, charging.CurrentCharge.Value);
    }

    private IEnumerable<IActor> Drivers() => charging.castList;

    private MonoActor Actor(string name) => town.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));

    /// <summary>Those who were elsewhere come to the station.</summary>
    private void Bring(MonoActor hero)
    {
        hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(-10.4f, 0, -1.8f), "base");
        Stage.Run(0.5f);
    }
}
