/*
 * Comes back to the roof from the wire room, once with repaired circuits in the saved progress and
 * once without, and follows the lamp, the hero and the events told. Arrive opens the roof and
 * starts listening, so saved progress must be written before it is called. The events gather in
 * one list in the order they came, and comparing the whole list also catches a celebration that is
 * repeated or out of place.
 */
using Bravonauts.Places.PartyTower;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>How the roof welcomes a child who comes back from the wires.</summary>
public sealed class CircuitWelcomeTests : PlaceTest
{
    private readonly List<ISceneEvent> told = [];

    [Fact]
    public void Repaired_circuits_are_celebrated_once_and_then_the_lamp_is_broken_again()
    {
        Stage.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru).Write(TowerMemory.CircuitPuzzleWins, 3);
        CircuitPuzzleCelebrationActivity welcome = Arrive();
        MonoActor hero = welcome.heroStartMappings[0].hero!;
        Stage.Run(0.1f);
        Assert.Equal(welcome.heroStartMappings[0].StartPosition.X, hero.Place().X, 0.5f);
        Assert.NotEqual(TowerLook.Lemon, welcome.doorLight!.color);
        // Something in his hands makes the later check for empty hands mean something: the
        // celebration has to take the apple from him.
        GiveApple(hero);
        Stage.Run(1);
        Assert.Equal(TowerLook.Lemon, welcome.doorLight.color);
        // He must be taken by the celebration within a second, and the line after next asks that
        // he is let go within four more.
        Assert.True(Happens(() => Here.Container.Require<ICastingService>().GetActorOwner(hero) is CircuitPuzzleCelebrationActivity, within: 1));
        Assert.Empty(hero.Held());
        Assert.True(Happens(() => Here.Container.Require<ICastingService>().GetActorOwner(hero) is not CircuitPuzzleCelebrationActivity, within: 4));
        Stage.Run(30);
        // After thirty more seconds exactly one celebration and one invitation, in this order.
        Assert.Equal([TowerEvents.CircuitCelebration, TowerEvents.CircuitInvitation], told);
        Assert.Equal(Color.Black, welcome.doorLight.color);
        // Read has to succeed as well, so the wins are set back to 0 and not merely removed.
        Assert.True(Stage.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru)
            .Read(TowerMemory.CircuitPuzzleWins, out int wins) && wins == 0);
    }

    [Fact]
    public void Without_one_the_lamp_sparks_and_calls()
    {
        CircuitPuzzleCelebrationActivity welcome = Arrive();
        Stage.Run(9);
        Assert.Equal(Color.Black, welcome.doorLight!.color);
        // Nothing is told for the first nine seconds, and the invitation must come within the two
        // after them.
        Assert.Empty(told);
        Stage.Run(2);
        Assert.Equal([TowerEvents.CircuitInvitation], told);
    }

    private CircuitPuzzleCelebrationActivity Arrive()
    {
        GoTo("PHPT_main", from: "PHPT_circuit");
        Stage.Step();
        ISceneEventsController events = Here.Container.Require<ISceneEventsController>();
        // Lasting and one-shot events come in two streams, merged here so that their order is
        // kept. Other events are dropped, as they would spoil the comparison of the list.
        events.ActiveEventStarted.Merge(events.OneShotEvents)
            .Where(static one => one == TowerEvents.CircuitCelebration || one == TowerEvents.CircuitInvitation).Subscribe(told.Add);
        return Here.FindAll<CircuitPuzzleCelebrationActivity>().Single();
    }
}
