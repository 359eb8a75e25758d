using Bravonauts.Places.WinterFun;
using quillory.prototyping_V2;

namespace Bravonauts.Places.Tests;

/// <summary>Plays in the snow.</summary>
public abstract class WinterFunTest : PlaceTest
{
    protected WinterFunTest()
    {
        Stage.Scenes.Open("BWF_main");

        // First Santa comes flying, and the heroes gather.
        Stage.Run(1);
        Assert.True(Happens(() => !SantasWorkshopActivityController.Instance!.IsDoingSleighTrip, 15));
        Stage.Run(4);
    }

    private protected static Starbrave Starbrave => Starbrave.Instance!;

    private protected static Voltan Voltan => Voltan.Instance!;

    private protected static Thudd Thudd => Thudd.Instance!;

    private protected static WinterHero[] Heroes => [Starbrave, Voltan, Thudd];

    private protected Floor Floor => Here.FindAll<Floor>().Single();

    private Camera Camera => Here.FindAll<DynamicCamera>().Single().Get<Camera>()!;

    protected Vector2 OnScreen(Vector3 place) => Camera.WorldToScreen(place).XY();

    protected bool IsInPicture(Character character) => Camera.WorldToViewport(character.Transform.Position).X is > 0 and < 1;

    /// <summary>The picture goes along with whom a finger leads, so it has to look for the peg again.</summary>
    protected void PutOn(SnapPeg peg, Character character)
    {
        // Who stands right before it has to be lifted first, or it is only a touch.
        Finger.Down(character).MoveTo(Spot.Viewport(0.5f, 0.7f), 0.2f);
        for (int looks = 0; looks < 4; looks++)
        {
            Finger.MoveTo(Camera.WorldToScreen(peg.Transform.Position).XY(), 0.5f);
        }

        Assert.True(peg.AttachedObject == character.SceneObject, $"{character} is on {peg}, not at {character.Transform.Position}");
        Finger.Up();
    }

    protected static bool IsFree(Character character) => !character.IsInAir && !character.IsDragged && character.IsIdle();
}
