/*
 * Sends a child to the roof from the menu, from one of three rooms or from nowhere, and checks who
 * is held by the intro, where the heroes stand and what the camera shows. The second argument of
 * GoTo decides which greeting is played, and saved progress has to be written before that call.
 * Casting and Intro look in the current scene at each use, because GoTo replaces the scene and a
 * kept reference would be stale.
 */
using Bravonauts.Menus;
using Bravonauts.Places.PartyTower;

namespace Bravonauts.Places.Tests;

/// <summary>How the party on the roof greets a child, depending on where it comes from.</summary>
public sealed class ArrivalTests : PlaceTest
{
    private static readonly string Roof = UICONST.GetSceneName(SceneName.PintorAndHummera_main);
    private static readonly string Sky = UICONST.GetSceneName(SceneName.PintorAndHummera_balloon);
    private static readonly string Wires = UICONST.GetSceneName(SceneName.PintorAndHummera_circuit);
    private static readonly string Record = UICONST.GetSceneName(SceneName.PintorAndHummera_turnTable);

    private ICastingService Casting => Here.Container.Require<ICastingService>();

    private PHPTIntroSequence Intro => Here.FindAll<PHPTIntroSequence>().Single();

    [Fact]
    public void Who_comes_from_the_menu_sees_giants_become_small_and_then_plays()
    {
        GoTo(Roof, UICONST.GetSceneName(SceneName.MainMenu));
        PHPTIntroSequence intro = Intro;
        float size = intro.bigPintor!.Transform.LocalScale.Y;
        Camera eye = Here.Container.Require<Camera>("main");
        // Taken down before time runs: the civilians in the picture on arrival are the ones who
        // must be marvelling two seconds later. Those out of sight are not asked about.
        IActor[] onlookers = [.. Casting.AllActors.Where(actor => actor.Has(Traits.Civilian) && !actor.Has(Traits.Resident) && actor.IsSeenBy(eye))];
        Stage.Run(1);
        Assert.True(Casting.IsOwner(intro.littlePintor!, intro));
        // While the giants are on, the doors take no touch, so the child cannot leave in the
        // middle of the intro. They must work again once both little heroes are free.
        Assert.All(intro.activityDoorColliders, static door => Assert.False(door.Enabled));
        Stage.Run(1);
        Assert.NotEmpty(onlookers);
        Assert.All(onlookers, onlooker => Assert.True(Casting.IsOwner(onlooker, intro), $"{onlooker} has better to do than to marvel at giants."));
        Assert.True(Happens(() => !Casting.IsOwner(intro.littlePintor!, intro) && !Casting.IsOwner(intro.littleHummera!, intro), within: 25));
        Assert.All(intro.activityDoorColliders, static door => Assert.True(door.Enabled));
        // The giant ends at 0.4 of his height on arrival. The 3 is a number of decimals here, not
        // a tolerance.
        Assert.Equal(size * 0.4f, intro.bigPintor.Transform.LocalScale.Y, 3);
        Assert.InRange(Vector3.Distance(intro.littlePintor!.Transform.Position, intro.littlePintorJumpTo!.Position), 0, 0.6f);
        // The onlookers are let go a little after the little heroes, so the count is given four
        // more seconds to fall to two.
        Assert.True(Happens(() => Casting.AllActors.Count(actor => Casting.IsOwner(actor, intro)) == 2, within: 4), "Only the giants stay.");
    }

    [Theory]
    [InlineData("Record")]
    [InlineData("Wires")]
    [InlineData("Sky")]
    public void Who_comes_out_of_a_room_stands_before_its_door(string room)
    {
        (string from, Vector3 door) = room switch
        {
            "Record" => (Record, HubDoors.RecordPlace),
            "Wires" => (Wires, HubDoors.HutPlace),
            _ => (Sky, HubDoors.BasketPlace),
        };
        GoTo(Roof, from);
        Stage.Run(1);
        foreach (MonoActor hero in (MonoActor[])[Intro.littlePintor!, Intro.littleHummera!])
        {
            // Z is set to 0 on both sides, so only the distance within the picture counts and not
            // how far in front of the door a hero stands.
            Assert.InRange(Vector3.Distance(hero.Transform.Position with { Z = 0 }, door with { Z = 0 }), 0, 3.5f);
            // Keeps the heroes on the side of the door towards the middle: for a door at X = -8
            // they may stand no farther out than 8.2.
            Assert.InRange(MathF.Abs(hero.Transform.Position.X), 0, MathF.Abs(door.X) + 0.2f);
        }

        // Read one second after arrival, so the camera must have begun near the door. Eight
        // seconds later it may have moved by 2 at most.
        float seen = Here.FindAll<Camera>(includeInactive: true)[0].Transform.Position.X;
        Stage.Run(8);
        Assert.InRange(MathF.Abs(seen - door.X), 0, 4.5f);
        Assert.Equal(seen, Here.FindAll<Camera>(includeInactive: true)[0].Transform.Position.X, 2f);
    }

    [Fact]
    public void Who_brings_balloons_from_the_sky_shows_them_off_and_everybody_gets_one()
    {
        // Three balloons are put into the saved progress before the roof opens, as if they had
        // been gathered in the sky.
        Stage.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru).Write(TowerMemory.Balloons, 3);
        GoTo(Roof, Sky);
        MonoActor hummera = Intro.littleHummera!;
        Assert.True(Happens(() => hummera.Has(Traits.HoldingItem), within: 2));
        // At least five must appear although three were brought, so guests get theirs without
        // using up the stored number.
        Assert.True(Happens(() => Here.FindAll<MonoActor>().Count(static thing => thing.Has(Traits.Balloon)) >= 5, within: 12));
        Stage.Run(1);
        // Picks civilians who hold something and are owned by the idle activity. NotEmpty guards
        // the check after it, which would pass on an empty list.
        IActor[] guests = [.. Casting.AllActors.Where(guest => guest.Has(Traits.Civilian) && guest.Has(Traits.HoldingItem)
            && Casting.GetActorOwner(guest) is IdleActivity)];
        Assert.NotEmpty(guests);
        Assert.All(guests, static guest => Assert.True(guest.Has(Traits.Idle), "Who has a balloon does nothing else."));
    }

    [Fact]
    public void A_hero_shrinks_into_the_room_that_was_tapped()
    {
        GoTo(Roof, from: null);
        Stage.Run(1);
        SceneObject hut = Here.Find("Fuse hut")!;
        // Clicks the component directly, so the hut need not be in the picture or free of things
        // in front of it.
        hut.Get<TouchInputComponent>()!.ForcePointerClick(new PointerData());
        Assert.True(Happens(() => Here.Name == Wires, within: 8));
    }
}
