using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.Funfair;

/// <summary>The left end of the fair, where things fly: balls at coconuts and at somebody cheeky, and whoever sits over the tub into it.</summary>
internal static class ThrowingCorner
{
    private static readonly Figure Jester =
        People.Adult("Jester", Hairs.Curls(Bright.Tangerine) + Hats.PartyCone(Bright.Grape, FunfairLook.Sun), Bright.Teal, Bright.Grape,
            Extras.Ruff(FunfairLook.Cream));

    public static void AddTo(Scene scene)
    {
        CoconutShy.AddTo(scene, new Vector3(-21.2f, 0, 2.9f), new RideColors(Bright.Teal, FunfairLook.Brick), Jester);
        DunkTank.AddTo(scene, new Vector3(-26.4f, 0, 3.1f), new RideColors(FunfairLook.Brick, FunfairLook.Cream, FunfairLook.Sun, FunfairLook.Brick));
        scene.AddFigure(People.Baker with { Name = "Uncle", Skin = Skins.Cocoa }, -24.4f, -2.4f);
    }
}
