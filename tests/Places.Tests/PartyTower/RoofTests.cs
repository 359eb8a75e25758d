/*
 * Plays the roof scene with taps and drags and checks what becomes of the food on the table, the
 * lift and its guests. The constructor opens the scene, takes one step and only then asks its
 * container for the casting service, which the tests use to find actors and their owners. The
 * properties search the scene anew at each use, so OnTable and Bar can change their answer during
 * a test; a test that needs the same thing later must store it. Reach waits for a state of the
 * lift, Happens for other conditions, both with a limit in seconds.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Effects;
using Bravonauts.Places.PartyTower;
using ElevatorState = Bravonauts.Places.PartyTower.ElevatorFlow.ElevatorState;

namespace Bravonauts.Places.Tests;

/// <summary>The party on the roof: food that grows and bursts, and a lift with guests both ways.</summary>
public sealed class RoofTests : PlaceTest
{
    private readonly Scene roof;
    private readonly ICastingService casting;

    public RoofTests()
    {
        // xUnit makes a new instance for each test case, so this opening runs before each of them.
        roof = Stage.Scenes.Open(SceneName.PintorAndHummera_main);
        Stage.Step();
        casting = roof.Container.Require<ICastingService>();
    }

    /// <summary>
    /// Single is a check as well: it throws if the scene holds none or more than one, and so do the
    /// two lookups below.
    /// </summary>
    private BigFoodActivity Table => roof.FindAll<BigFoodActivity>().Single();

    private ElevatorFlow Lift => roof.FindAll<ElevatorFlow>().Single();

    private ElevatorActivity Guests => roof.FindAll<ElevatorActivity>().Single();

    /// <summary>
    /// Null while nothing is pegged, which the tests take as the sign that food has burst or has
    /// not arrived yet.
    /// </summary>
    private MonoActor? OnTable => (MonoActor?)Table.tablePeg!.PeggedActors.Value;

    private SceneObject[] Bar => [.. roof.FindAll<MonoActor>().Where(thing => thing.Has(Traits.Served)).Select(thing => thing.SceneObject)];

    [Fact]
    public void Whatever_lies_on_the_table_grows_with_each_tap_until_it_bursts_and_the_next_one_is_dragged_there()
    {
        // After the hot dog the three from the bar, where a new one comes last, and then what only the lift brings.
        SceneObject[] drinks = [.. Guests.foodPool.TakeLast(2)];
        // Round 0 finds food already there. Rounds 0 to 2 fetch from the bar, and rounds 3, 4 and
        // 5 put down drinks[1], drinks[0] and drinks[1]. What arrives in one round is burst in the
        // next, so the last one only has to stay on the table.
        for (int round = 0; round < 6; round++)
        {
            MonoActor food = OnTable!;
            // Taps follow the sizes 2 and 4 only; once it has reached 6 it must burst without
            // another one.
            foreach (float size in (float[])[2, 4, 6])
            {
                Assert.True(Happens(() => food.Transform.LocalScale.Y > size - 0.01f, within: 4),
                    $"{food} is {food.Transform.LocalScale.Y} and not {size}.");
                if (size < 6)
                {
                    // What comes earlier doesn't count.
                    Stage.Run(0.2f);
                    Finger.Tap(food.SceneObject);
                }
            }

            Assert.True(Happens(() => OnTable == null, within: 1));
            Assert.True(food.IsDestroyed);
            Assert.Contains(roof.FindAll<Image>(), blot => blot.SceneObject.ActiveInHierarchy && blot.SceneObject.Name == "Splatter");
            Assert.Equal(Vector3.One, Table.foodGrowNavObstacle!.Transform.LocalScale);
            Stage.Run(8);

            SceneObject next = round < 3 ? Bar[0] : PutDown(drinks[round % drinks.Length]);
            Finger.Drag(next, Table.tablePosition!.SceneObject, 1.5f);
            Assert.True(Happens(() => OnTable != null, within: 1), $"{next} does not stay on the table.");
        }
    }

    /// <summary>Nobody needs to drag: one tap fetches something, the next one brings it.</summary>
    [Fact]
    public void Who_holds_something_brings_it_when_the_empty_table_is_touched()
    {
        Happens(() => OnTable!.Transform.LocalScale.Y > 1.99f, within: 4);
        Stage.Run(0.2f);
        Finger.Tap(OnTable!.SceneObject);
        Stage.Run(3);
        Finger.Tap(OnTable!.SceneObject);
        Assert.True(Happens(() => OnTable == null, within: 4));
        // The group is gathered anew at each check, so everybody near the table must be laughing
        // at the same moment, not one after the other.
        Assert.True(Happens(() => NearTable().All(static guest => Plays(guest, "Laugh")), within: 1.2f), "Not everybody laughs.");
        Stage.Run(6);
        SceneObject snack = Bar[0];
        Finger.Tap(snack);
        // Who fetches it is left open: it is enough that some actor holds this very snack.
        Assert.True(Happens(() => casting.AllActors.Any(actor => actor.Holds(snack.Get<MonoActor>()!)), within: 12));
        Finger.Tap(Table.touchInputObject!);
        Assert.True(Happens(() => OnTable != null, within: 12));
        Assert.True(Happens(() => OnTable!.Transform.LocalScale.Y > 1.99f, within: 4));
    }

    [Fact]
    public void The_lift_brings_a_guest_with_a_snack_and_takes_another_one_down_again_and_again()
    {
        HashSet<IActor> came = [];
        for (int trip = 0; trip < 6; trip++)
        {
            int below = Guests.actorPool.Count;
            // Trips 0, 2 and 4 wait for the lift to come by itself; 1, 3 and 5 call it.
            if (trip % 2 == 1)
            {
                Finger.Tap(Guests.elevatorFlow!.elevatorCallerObj!.Get<TouchBasedElevatorCaller>()!.touchInputObject!);
            }

            Reach(ElevatorState.Up, within: 30);
            AssertArrowsTell(isUp: true);
            Assert.True(Guests.IsOccupied.Value);
            // Narrows the actors down to one: owned by the lift's activity, higher than -1, and
            // not a thing, which would let the snack count too.
            IActor rider = casting.AllActors.Single(actor => casting.IsOwner(actor, Guests) && actor.Place().Y > -1 && !actor.Has(Traits.Thing));
            came.Add(rider);
            Assert.NotEmpty(rider.Held());

            // A finger at the door gets nobody out, and nobody stays there because of it.
            Happens(() => Lift.DoorStateRP.Value == ElevatorFlow.DoorState.Open, within: 5);
            Finger.Drag(((MonoActor)rider).SceneObject, Table.tablePosition!.SceneObject, 0.3f);
            Reach(ElevatorState.Down, within: 40);
            AssertArrowsTell(isUp: false);
            Assert.False(casting.IsOwner(rider, Guests));
            // The pool is as large as before the trip and yet lacks the rider, so it is not the
            // one who came up that refills it.
            Assert.Equal(below, Guests.actorPool.Count);
            Assert.DoesNotContain(rider, Guests.actorPool);
        }

        // A set keeps a returning guest only once, so this asks for at least two different ones in
        // six trips.
        Assert.True(came.Count > 1);
    }

    [Fact]
    public void Sensors_tell_whether_somebody_is_in_an_area_or_on_a_peg()
    {
        Trait occupant = new() { Name = "Occupant" };
        // The same spot where PutDown places things, so the snack appears inside the area. The box
        // is 2 wide, 1 to each side, and the later shift by 4 takes the snack out of it.
        SceneObject place = roof.Create("Place", new Vector3(-7, 0, -3));
        place.Add<MonoArea>(it => it.areaCollider = place.Add<BoxCollider>(static box => (box.Size, box.IsTrigger) = (new Vector3(2), true)));
        IsElevatorOccupied area =
            place.Add<IsElevatorOccupied>(it =>
                (it.areaObj, it.filterObj, it.occupantTrait) = (place, roof.FilterFor(Traits.Thing), occupant));
        IsQueueOccupied peg = place.Add<IsQueueOccupied>(it => it.monoSnapPeg = Table.tablePeg);
        Stage.Step();
        Assert.False(area.IsOccupied.Value);
        Assert.True(peg.IsOccupied.Value);

        MonoActor snack = PutDown(Guests.foodPool[^1]).Get<MonoActor>()!;
        // No step lies between this and the check, so the area has to count as occupied right
        // away.
        snack.AddTrait(occupant);
        Assert.True(area.IsOccupied.Value);

        snack.Transform.Position += new Vector3(4, 0, 0);
        Table.tablePeg!.UnpegActor();
        Stage.Run(0.5f);
        // The test itself gave the snack this trait, and leaving the area must take it away again.
        Assert.False(area.IsOccupied.Value || peg.IsOccupied.Value || snack.Has(occupant));
    }

    [Fact]
    public void Who_goes_down_in_the_lift_waves_at_the_child()
    {
        Reach(ElevatorState.Up, within: 30);
        // First whoever came up has to get out, then somebody has to get in. Without the first
        // wait the arriving guest would pass for the one who goes down.
        Assert.True(Happens(() => !Guests.IsOccupied.Value, within: 10) && Happens(() => Guests.IsOccupied.Value, within: 25));
        Assert.True(Happens(() => casting.AllActors.Any(guest => casting.IsOwner(guest, Guests) && Plays(guest, "Wave")), within: 5));
    }

    /// <summary>Of each arrow one picture is seen, and that of the way it came shines.</summary>
    private void AssertArrowsTell(bool isUp)
    {
        ElevatorLights arrows = roof.FindAll<ElevatorLights>().Single();
        SceneObject up = Assert.Single([arrows.upLightOff!, arrows.upLightStandBy!, arrows.upLightFinished!], static lamp => lamp.ActiveSelf);
        SceneObject down = Assert.Single([arrows.downLightOff!, arrows.downLightStandBy!, arrows.downLightFinished!], static lamp => lamp.ActiveSelf);
        // With isUp the pair must be (true, false): the up arrow shows its finished picture, the
        // down arrow one of its two others.
        Assert.Equal((isUp, !isUp), (up == arrows.upLightFinished, down == arrows.downLightFinished));
    }

    private MonoActor[] NearTable() =>
        [.. roof.FindAll<MonoActor>()
            .Where(guest => guest.Has(Traits.Humanoid) && Vector3.Distance(guest.Place(), Table.tablePosition!.Position) < 6)];

    /// <summary>
    /// Makes a copy at the spot the sensor test watches, registers it with the casting service and
    /// gives it half a second before anybody uses it.
    /// </summary>
    private SceneObject PutDown(SceneObject template)
    {
        MonoActor thing = template.Spawn(new Vector3(-7, 0, -3), Quaternion.Identity).Get<MonoActor>()!;
        casting.RegisterActor(thing);
        Stage.Run(0.5f);
        return thing.SceneObject;
    }

    /// <summary>
    /// The message is put together after the wait, so it tells where the lift, its doors and its
    /// guests ended up.
    /// </summary>
    private void Reach(ElevatorState state, float within) =>
        Assert.True(Happens(() => Lift.ElevatorStateRP.Value == state, within),
            $"The lift is {Lift.ElevatorStateRP.Value}, its doors are {Lift.DoorStateRP.Value}, occupied: {Guests.IsOccupied.Value}.");
}
