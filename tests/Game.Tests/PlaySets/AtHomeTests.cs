/*
 * Plays the disco and the recurring prop of the home set through to their end. The disco tests
 * toggle the music, let the stage run long enough for heroes to reach their spots, and then read
 * the dancing trait, the spots and the casting owner. AddDisco wires the activity to pegs,
 * touchable objects and a filter for heroes, so the actors a test adds decide who may dance. The
 * prop test watches one peg being emptied and refilled.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.PlaySets.AtHome;
using Bravonauts.Projectiles;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.PlaySets;

public sealed class AtHomeTests : CastingTest
{
    private readonly Trait hero = new() { Name = "Hero" };
    private readonly Trait dancing = new() { Name = "Dancing" };

    [Fact]
    public void Heroes_dance_on_their_spots_until_the_last_one_is_taken_away()
    {
        // Three heroes compete for two spots, so one stays over. The bystander lacks the hero
        // trait and stands outside the filter.
        DanceActivity disco = AddDisco(spots: 2);
        MonoActor[] heroes = [AddActor("A", new Vector3(-2, 0, 0), hero), AddActor("B", new Vector3(0, 0, 0), hero), AddActor("C", new Vector3(2, 0, 0), hero)];
        AddActor("Bystander", new Vector3(4, 0, 0));

        disco.MusicToggle();
        Stage.Run(3);
        MonoActor[] dancers = [.. heroes.Where(actor => actor.GetTrait(dancing).Value)];
        Assert.Equal(2, dancers.Length);
        // A spot keeps its owner and its peg separately; the two must name the same actor once the
        // dancer has arrived.
        Assert.All(disco.danceSpots, spot => Assert.Equal(spot.Owner, spot.SnapPeg.PeggedActors.Value));

        // Both dancers are taken with no time passing in between. Afterwards not even the third
        // hero may dance, so losing the last dancer ends the dance instead of refilling the spots.
        foreach (MonoActor dancer in dancers)
        {
            Assert.True(Casting.TryCast(dancer, new Finger(), UrgencyLevel.High, false).Result);
        }

        Stage.Run(3);
        Assert.DoesNotContain(heroes, actor => actor.GetTrait(dancing).Value);
        Assert.All(disco.danceSpots, spot => Assert.True(spot.IsFree));
    }

    [Fact]
    public void When_the_music_stops_dancers_stand_beside_their_spots_and_are_free()
    {
        DanceActivity disco = AddDisco(spots: 1);
        MonoActor dancer = AddActor("A", Vector3.Zero, hero);
        disco.MusicToggle();
        Stage.Run(3);
        // The second toggle stops the music. Half a second is enough for the dancer to be set down
        // and released.
        disco.MusicToggle();
        Stage.Run(0.5f);

        Assert.True(Casting.IsOwner(dancer, IdleActivity));
        // The peg is at (0, 0.1, 1) and its unpeg location at (0, 0, -1), so the dancer must have
        // been moved off the spot and not just let go.
        Assert.Equal(new Vector3(0, 0, -1), dancer.Transform.Position);
        Assert.Equal(180, dancer.Transform.EulerAngles.Y, 1);
    }

    [Fact]
    public void What_was_used_up_comes_back_on_its_peg()
    {
        var eaten = AddActor("Apple", Vector3.Zero);
        MonoSnapPeg peg = AddPeg(new Vector3(3, 1, 0));
        KAH_RecurringPropPoint point = PlaySet.Create("Point").Add<KAH_RecurringPropPoint>(it => (it.onStart, it.actor, it.snapPeg) = (true, eaten, peg));
        Stage.Run(0.1f);
        IActor first = peg.PeggedActors.Value!;
        Assert.True(Casting.IsOwner(first, point));

        first.DestroyIt();
        // The refill has a delay: the peg is still empty after 2 seconds and occupied again by
        // 2.4.
        Stage.Run(2);
        Assert.Null(peg.PeggedActors.Value);
        Stage.Run(0.4f);
        Assert.NotNull(peg.PeggedActors.Value);
    }

    /// <summary>
    /// Spots lie two units apart along x, so two spots get pegs at x = 0 and x = 2. The traits for
    /// jumping and walking are fresh ones that no test looks at; the dancing trait is shared
    /// because the tests read it.
    /// </summary>
    private DanceActivity AddDisco(int spots)
    {
        SceneObject filter = PlaySet.Create("Heroes");
        filter.Add<TraitBasedActorFilter>(it => it.mustHaveAll = [hero]);
        return PlaySet.Create("Disco").Add<DanceActivity>(it =>
        {
            it.dancingTrait = dancing;
            it.inAirTrait = new Trait { Name = "InAir" };
            it.goToTrait = new Trait { Name = "GoTo" };
            it.traitBasedActorFilter = filter;
            it.boombox = AddTouchable("Boom box");
            it.discoBall = AddTouchable("Ball");
            it.danceSpots = [.. Enumerable.Range(0, spots).Select(i => new DanceSpot { snapPeg = AddPeg(new Vector3(i * 2, 0.1f, 1)) })];
        });
    }

    /// <summary>
    /// The unpeg location keeps the x of the peg but always lies on the floor at z = -1, which
    /// gives the tests a known place to expect a released actor.
    /// </summary>
    private MonoSnapPeg AddPeg(Vector3 place)
    {
        SceneObject peg = PlaySet.Create("Peg");
        peg.Transform.Position = place;
        SceneObject beside = PlaySet.Create("Beside");
        beside.Transform.Position = new Vector3(place.X, 0, -1);
        return peg.Add<MonoSnapPeg>(it => it.unpegLocationForActors = beside.Transform);
    }

    private SceneObject AddTouchable(string name)
    {
        SceneObject made = PlaySet.Create(name);
        made.Add<BoxCollider>();
        made.Add<TouchInputComponent>();
        return made;
    }

    /// <summary>
    /// Says yes to every request, so it would not itself stop the disco from taking a dancer back.
    /// </summary>
    private sealed class Finger : IActivity
    {
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => new(true, actor);
    }
}
