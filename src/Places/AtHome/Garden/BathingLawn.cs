namespace Bravonauts.Places.AtHome;

/// <summary>
/// The sunny end of the garden: a pool of glass with room for three, parasols on which one can sail down from high up, and toys that
/// somebody has left lying beside their box.
/// </summary>
internal static class BathingLawn
{
    private static readonly Vector3 Pool = new(-22.7f, 0, 3.7f);

    public static void AddTo(Home home)
    {
        SplashPool.AddTo(home.Scene, Pool, new RideColors(Bright.Sun, Bright.Cherry));
        UmbrellaStand.AddTo(home.Scene, new Vector3(-18.2f, 0, 4.8f),
            new RideColors(Bright.White, Bright.Teal, Bright.Cherry, Bright.Sun, Bright.Teal));

        // From higher up they would end in the water and on the fence.
        TidyUp.AddTo(home.Scene, new Vector3(-26.5f, 0, 3.7f).Turned(14), Pool.X + 0.2f, Toys.Kite, Toys.Skateboard, Toys.StarBall,
            Instruments.Guitar).spawnSize = new Vector3(5, 0.4f, 1.8f);
    }
}
