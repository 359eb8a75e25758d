namespace Bravonauts.Places.WinterSports;

/// <summary>Where the bus lets the heroes out.</summary>
internal static class BusStop
{
    private static readonly Model Shelter = new("Bus shelter", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 1.25f, 0, 0.5f), new Vector3(side * 1.25f, 2.2f, 0.5f), 0.07f, WinterLook.Red);
            make.Rod(new Vector3(side * 1.25f, 0, -0.4f), new Vector3(side * 1.25f, 2.1f, -0.4f), 0.07f, WinterLook.Red);
        }

        make.Block(new Vector3(2.6f, 0.5f, 0.08f), new Vector3(0, 1, 0.5f), WinterLook.Yellow);
        make.Block(new Vector3(3, 0.12f, 1.4f), new Vector3(0, 2.15f, 0.05f), WinterLook.Red, round: 0.05f);
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(1.55f, 0.24f, 0.78f), new Vector3(0, 2.28f, 0.05f), Color.White, low: WinterLook.Shade);
        make.Obstacle(new Vector3(2.6f, 2.2f, 0.3f), new Vector3(0, 0, 0.5f));
    });

    public static void AddTo(WinterSet valley)
    {
        float middle = WinterSet.Bus.Middle;
        Shelter.AddTo(valley.Scene, new Vector3(middle, 0, 3.2f)).AnswerTouch("sfx_knock");
        Furniture.Bench.AddTo(valley.Scene, new Vector3(middle, 0, 2.9f)).AddSeat(Traits.Sitting);
    }
}
