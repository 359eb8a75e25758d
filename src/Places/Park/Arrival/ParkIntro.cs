/*
 * Sets up the park's welcome as two components that start by themselves and don't know of each
 * other, one for the heroes who arrive and one for the friends who wave.
 */
namespace Bravonauts.Places.Park;

/// <summary>How the park begins: heroes come flying, and those who are there already wave.</summary>
internal static class ParkIntro
{
    /// <summary>
    /// The order of heroes gives the parts: Kippo, Twirlo, Driftwing. Fewer than three fail on the
    /// index.
    /// </summary>
    public static void AddTo(Scene scene, MonoActor[] heroes, ComposablePeggedActivity bench, params List<MonoActor> greeting)
    {
        WebSwingNavigationStrategy swings = scene.Create("Swings").Add<WebSwingNavigationStrategy>();
        scene.Create("Intro").Add<KippoAndFriendsNewIntroActivity>(it =>
        {
            (it.kippoSouce, it.twirloSouce, it.driftwingSouce) = (heroes[0], heroes[1], heroes[2]);
            (it.kippoOrigin, it.twirloOrigin) = (new Vector3(ParkSet.PizzaStall - 13, 9, 0), new Vector3(ParkSet.PizzaStall + 14, 9, 0));
            (it.swings, it.twirloSeat) = (swings, bench);
        });
        // No peg or seats are given, so the friends wave from where they stand.
        scene.Create("Greeting")
            .Add<KippoAndFriendsIntroDirector>(it =>
                it.heroActors = [.. greeting.Select(static friend => new HeroToPeg { hero = friend })]);
    }
}
