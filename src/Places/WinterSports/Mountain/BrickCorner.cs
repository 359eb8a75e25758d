namespace Bravonauts.Places.WinterSports;

/// <summary>Bricks in the snow, to build with.</summary>
internal static class BrickCorner
{
    public static void AddTo(WinterSet valley)
    {
        foreach ((float x, float z) in ((float, float)[])[(-17, 6.4f), (-14.2f, 7.6f), (-9.6f, 6.6f)])
        {
            ShyPine.AddTo(valley.Scene, new Vector3(x, 0, z));
        }

        WinterThings.Igloo.AddTo(valley.Scene, new Vector3(WinterSet.Bricks.Middle + 1.4f, 0, 4)).AnswerTouch("sfx_crunch");
    }
}
