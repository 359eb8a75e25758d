/*
 * Sends visitors out through the airlock of the station and checks that they are gone while the
 * heroes stay. The constructor waits for a hero to be free and moves the view to the button, so
 * tests can tap it at once. Visitors are known by one trait, which the helper for inviting guests
 * gives to its crowd as well. A shown ready sign stands for shut doors, so tests watch it go and
 * come back.
 */
using Bravonauts.Places.SpaceStation;

namespace Bravonauts.Places.Tests;

/// <summary>The airlock sends visitors home, whatever they are doing, and nobody else.</summary>
public sealed class AirlockTests : PlaceTest
{
    private const int Crowd = 8;

    private readonly Scene scene;

    public AirlockTests()
    {
        scene = Stage.Scenes.Open(SceneName.BristleandBarkusSpace_main);
        Assert.True(Happens(() => Heroes.Any(static hero => hero.Has(Traits.Idle)), within: 15), "Barkus has come.");

        // To where the button is.
        Finger.Tap(Spot.Viewport(0.97f, 0.2f));
        Stage.Run(5);
    }

    /// <summary>
    /// Looked up anew on each use, so actors that have come or gone since are taken into account.
    /// </summary>
    private IEnumerable<MonoActor> Heroes => scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero));

    private IEnumerable<MonoActor> Visitors => scene.FindAll<MonoActor>().Where(static actor => actor.Has(StationTraits.FromSpace));

    private SceneObject Button => scene.Find("Airlock button")!;

    private bool IsReady => Button.Find("Ready")!.ActiveInHierarchy;

    [Fact]
    public void Eight_visitors_fly_out_also_the_one_that_clings_to_a_finger()
    {
        for (int round = 1; round <= 2; round++)
        {
            MonoActor clinging = Invite();
            // The first finger holds on until the doors are shut again; it is lifted only then.
            Finger.Down(clinging.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.5f), 0.4f);
            Stage.Run(0.5f);
            Assert.True(clinging.Has(Traits.Dragged));

            // A second finger with its own index, so that the button can be tapped while the first
            // still holds the visitor.
            var other = new Finger(Stage, 1);
            other.Tap(Button);
            Stage.Run(0.3f);
            Assert.False(IsReady);
            // The airlock has taken him from the finger, although that is still down.
            Assert.False(clinging.Has(Traits.Dragged));
            // A tap while the doors are at work must not disturb the round.
            other.Tap(Button);
            Assert.True(Happens(() => IsReady, within: 15), "The doors are shut again.");
            Finger.Up();
            Assert.True(Happens(() => !Visitors.Any(), within: 15), "All are gone.");
            Assert.Equal(2, Heroes.Count());
        }
    }

    [Fact]
    public void Who_works_and_watches_at_first_can_be_sent_home_and_then_the_doors_open_all_the_same()
    {
        Assert.Single(Visitors, static visitor => visitor.Has(Traits.TapsOnConsole));
        Assert.Single(Visitors, static visitor => visitor.Has(Traits.Sitting));
        for (int round = 1; round <= 2; round++)
        {
            Finger.Tap(Button);
            // The second round has no visitors left, and the doors have to open all the same.
            Assert.True(Happens(() => !IsReady, within: 0.1f));
            Assert.True(Happens(() => IsReady, within: 10));
            Assert.True(Happens(() => !Visitors.Any(), within: 15), "They are gone.");
        }
    }

    [Theory]
    [InlineData("Treadmill")]
    [InlineData("Lime bean bag")]
    public void Who_is_held_over_a_free_seat_flies_out_too(string seat)
    {
        // The one who sits goes first, so that he takes up no seat.
        Visitors.Single(static visitor => visitor.Has(Traits.Sitting)).SceneObject.Destroy();
        MonoActor clinging = Invite();
        Finger.Down(clinging.SceneObject).MoveTo(scene.Find(seat)!, 0.6f);
        Stage.Run(1);
        var other = new Finger(Stage, 1);
        other.Tap(Button);
        // The finger goes on moving while the airlock works, to and fro between 0.3 and 0.4 of the
        // width, twenty times 0.2 seconds.
        for (int i = 0; i < 20; i++)
        {
            Finger.MoveTo(Spot.Viewport(0.3f + i % 2 * 0.1f, 0.4f), 0.2f);
        }

        Finger.Up();
        Assert.True(Happens(() => !Visitors.Any(), within: 15), "All are gone.");
    }

    [Fact]
    public void The_doors_part_and_meet_again()
    {
        AirlockDoors doors = scene.FindAll<AirlockDoors>().Single();
        // The doors' positions may lie apart even when shut, so this is the measure for open and
        // shut: with 1.2 here and an opening distance of 2, the gap must pass 3.2.
        float shut = Gap();
        Finger.Tap(Button);
        Assert.True(Happens(() => Gap() > shut + doors.doorOpenDistance, within: 10), $"{Gap()}");
        Assert.True(Happens(() => Gap() < shut + 0.01f, within: 10), $"{Gap()}");

        float Gap() => Leaf(DoorDirection.Right) - Leaf(DoorDirection.Left);
        float Leaf(DoorDirection side) => doors.doorMappings.Find(leaf => leaf.direction == side)!.door!.Position.X;
    }

    /// <summary>
    /// Puts eight guests into the station and returns the third, at x 10.8, for the finger to hold.
    /// </summary>
    private MonoActor Invite()
    {
        ICastingService casting = scene.Container.Require<ICastingService>();
        SceneObject template = CastFigure.Make(Aliens.Blip);
        // They stand from x 9 to 15.3 in two rows, even ones at depth -1 and odd ones at 0.5.
        MonoActor[] guests = [.. Enumerable.Range(0, Crowd).Select(i =>
            template.Get<MonoActor>()!.Spawn(new Vector3(9 + i * 0.9f, 0, i % 2 == 0 ? -1 : 0.5f), Rotations.FromEuler(0, 180, 0)))];
        foreach (MonoActor guest in guests)
        {
            // The trait comes before the registration, so the casting service meets them as
            // visitors from the start.
            guest.AddTrait(StationTraits.FromSpace);
            casting.RegisterActor(guest);
        }

        Stage.Run(0.5f);
        return guests[2];
    }
}
