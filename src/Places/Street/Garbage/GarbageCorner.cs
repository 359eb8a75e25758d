using Bravonauts.Content.Modelling;

namespace Bravonauts.Places.Street;

/// <summary>Where rubbish is sorted.</summary>
internal static class GarbageCorner
{
    /// <summary>A wall with a colour for each bin that stands before it.</summary>
    private static readonly Model Wall = new("Rubbish corner", make =>
    {
        Color[] colors = [Bright.Cherry, Bright.Sun, Bright.Sky];
        make.Finish = Finish.Dull;
        make.Block(new Vector3(7.6f, 1.5f, 0.4f), default, Color.FromHex("F3B994"), round: 0.08f);
        make.Block(new Vector3(7.9f, 0.2f, 0.6f), new Vector3(0, 1.46f, 0), StreetLook.Tile, round: 0.08f);
        for (int i = 0; i < colors.Length; i++)
        {
            float x = (i - 1) * 2.3f;
            make.Finish = Finish.Shiny;
            make.Cutout(Outlines.Circle(0.48f), 0.08f, new Vector3(x, 0.86f, -0.22f), StreetLook.Cream, round: 0.03f);
            make.Cutout(Outlines.Circle(0.38f), 0.1f, new Vector3(x, 0.86f, -0.24f), colors[i], round: 0.03f);
        }

        make.Obstacle(new Vector3(7.6f, 1.6f, 0.5f), default);
    });

    public static StreetCorner AddTo(Scene scene)
    {
        StreetRoom room = StreetPlan.Garbage;
        Wall.AddTo(scene, room.At(0, 2)).AnswerTouch("sfx_knock");
        for (int i = -1; i <= 1; i++)
        {
            StreetThings.Bin.AddTo(scene, room.At(i * 2.3f, 1)).AnswerTouch("sfx_bump", swing: 5);
        }

        return new StreetCorner(StreetCorner.AddView(scene, room), scene.Create("Garbage").Add<TakesItEasy>());
    }
}
