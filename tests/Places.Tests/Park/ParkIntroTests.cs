/*
 * Follows the opening of the park: the intro owns three heroes in the air, then gives them up to
 * the child.
 */
using Bravonauts.Places.Park;

namespace Bravonauts.Places.Tests;

public sealed class ParkIntroTests : PlaceTest
{
    [Fact]
    public void Three_heroes_arrive_and_then_the_child_has_them()
    {
        Scene park = Stage.Scenes.Open(SceneName.KippoHq);
        Stage.Run(0.5f);
        ICastingService casting = park.Container.Require<ICastingService>();
        KippoAndFriendsNewIntroActivity intro = park.FindAll<KippoAndFriendsNewIntroActivity>().Single();
        MonoActor[] heroes = [intro.kippoSouce!, intro.twirloSouce!, intro.driftwingSouce!];
        Assert.All(heroes, hero => Assert.True(casting.IsOwner(hero, intro) && hero.Place().Y > 1));
        // Ownership ends for all three before their places are judged, with one more second for
        // landing.
        Assert.True(Happens(() => heroes.All(hero => !casting.IsOwner(hero, intro)), within: 9));
        Stage.Run(1);
        // Whoever sits is left out, as a seat may be higher than the ground.
        Assert.All(heroes.Where(static hero => !hero.Has(Traits.Sitting)), static hero => Assert.InRange(hero.Place().Y, -0.05f, 0.05f));
        Assert.True(intro.twirloSouce!.Has(Traits.Sitting));
        Assert.Equal(intro.kippoSouce, park.Container.Require<IActorActivityTracker>().LastActiveHero.Value!.Actor);
    }
}
