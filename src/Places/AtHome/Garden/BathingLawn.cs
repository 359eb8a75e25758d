namespace Bravonauts.Places.AtHome;

/// <summary>
/// The sunny end of the garden: a pool of glass with room for three, parasols on which one can sail down from high up, and toys that
/// somebody has left lying beside their box.
/// </summary>
internal static class BathingLawn
{
    public static void AddTo(Home home)
    {
        SplashPool.AddTo(home.Scene, new Vector3(-17.4f, 0, 3.7f), new RideColors(Bright.Sun, Bright.Cherry));
        UmbrellaStand.AddTo(home.Scene, new Vector3(-25.2f, 0, 5.2f),
            new RideColors(Bright.White, Bright.Teal, Bright.Cherry, Bright.Sun, Bright.Teal));

        // Toys that fall down to its left and right find nothing but lawn, also a few steps farther back.
        TidyUp.AddTo(home.Scene, new Vector3(-27.8f, 0, 4.95f).Turned(5), middle: -24.8f, Toys.Kite, Toys.Skateboard, Toys.StarBall,
            Instruments.Guitar);
    }
}
