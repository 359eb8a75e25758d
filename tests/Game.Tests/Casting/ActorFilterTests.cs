/*
 * Checks filters that answer whether an actor is allowed: by distance, by a peg, by an owner, and
 * by combining other filters. The first test asks the same five filters before and after an actor
 * is cast and pegged, so the changed answers show which filters look at the actor and which at the
 * place. The second builds filters from letters and compares the "and" with the "or" over the same
 * list.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;

namespace Bravonauts.Tests.Casting;

public sealed class ActorFilterTests : CastingTest
{
    private readonly Trait wanted = new() { Name = "Wanted" };

    [Fact]
    public void Places_pegs_and_owners()
    {
        MonoActor near = AddActor("Near", new Vector3(2, 0, 0));
        MonoActor far = AddActor("Far", new Vector3(2.1f, 0, 0));
        MonoSnapPeg peg = New<MonoSnapPeg>();
        SceneObject seat = PlaySet.Carrier<Seat>();
        Seat owner = seat.Get<Seat>()!;
        var inside = New<ProximityToTargetActorFilter>(it => (it.target, it.distanceFromTarget) = (peg.Transform, 2));
        var outside = New<ProximityToTargetActorFilter>(it =>
            (it.target, it.distanceFromTarget, it.typeOfCheck) =
                (peg.Transform, 2, ProximityToTargetActorFilter.ProximityCheck.MustBeOutsideDistance));
        var free = New<SnapPegMustBeEmptyActorFilter>(it => it.snapPeg = peg);
        var notOwned = New<IsNotOwnedByActivityActorFilter>(it => it.activityObject = seat);
        var nobodyThere = New<ActivityHasNoActorsActorFilter>(it => it.activityObject = seat);
        IActorFilter[] filters = [inside, outside, free, notOwned, nobodyThere];

        // The limit itself counts as inside: at distance 2 the first filter allows and the second
        // refuses, at 2.1 it is the other way round.
        Assert.Equal([true, false, true, true, true], filters.Select(filter => filter.IsAllowed(near)));
        Assert.Equal([false, true, true, true, true], filters.Select(filter => filter.IsAllowed(far)));
        Casting.TryCast(far, owner, UrgencyLevel.Low, false);
        peg.PegActor(far, "base", true);
        // The peg and the seat are now taken by Far, so the filters that judge the place refuse
        // Near as well. The one that asks about the owner judges the actor at hand and still
        // allows Near.
        Assert.Equal([true, false, false, true, false], filters.Select(filter => filter.IsAllowed(near)));
        Assert.False(notOwned.IsAllowed(far));
        Assert.True(New<IsOwnedByActivityActorFilter>(it => it.activityObject = seat).IsAllowed(far));
        Assert.True(New<InvertActorFilterDecorator>(it => it.actorFilterObject = notOwned.SceneObject).IsAllowed(far));
    }

    [Theory]
    [InlineData("", true, false)]
    [InlineData("y", true, true)]
    [InlineData("yn", false, true)]
    [InlineData("nn", false, false)]
    [InlineData("-y", true, true)]
    public void All_or_one_of_several(string filters, bool all, bool one)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, wanted);
        // A "y" allows Kippo because he has the wanted trait, an "n" refuses him for the same
        // trait, and "-" is an object that carries no filter.
        List<SceneObject> carriers = [.. filters.Select(kind => kind switch
        {
            'y' => PlaySet.FilterFor(wanted),
            'n' => PlaySet.Carrier<TraitBasedActorFilter>(it => it.cannotHaveAny.Add(wanted)),
            _ => PlaySet.Create("Without a filter"),
        })];
        // An empty list allows under "and" but refuses under "or". With "-y" the object without a
        // filter does not count as a refusal.
        Assert.Equal(all, New<AndActorFilterAdapter>(it => it.actorFilters = carriers).IsAllowed(kippo));
        Assert.Equal(one, New<OrActorFilterAdapter>(it => it.actorFilters = carriers).IsAllowed(kippo));
    }

    private sealed class Seat : Component, IActivity
    {
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);
    }
}
