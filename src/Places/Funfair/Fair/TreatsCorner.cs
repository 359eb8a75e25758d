namespace Bravonauts.Places.Funfair;

/// <summary>The right end of the fair: a paper star full of treats, a drum, and a cannon that serves cupcakes.</summary>
internal static class TreatsCorner
{
    public static void AddTo(Scene scene)
    {
        Pinata.AddTo(scene, new Vector3(20.9f, 0, 2.6f),
            new RideColors(FunfairLook.Brick, FunfairLook.Cream, Bright.Pink, FunfairLook.Sun, Bright.Teal, FunfairLook.Cream,
                FunfairLook.Sunset, Bright.Grape));
        BigDrum.AddTo(scene, new Vector3(24, 0, 1.6f), new RideColors(FunfairLook.Brick, FunfairLook.Sun));
        PieCannon.AddTo(scene, new Vector3(27, 0, 2.4f), new RideColors(Bright.Teal, FunfairLook.Brick));
        scene.AddFigure(People.Pip with { Name = "Lou", Skin = People.Tilla.Skin }, 22.4f, -1.2f);
    }
}
