namespace Bravonauts.Places.Park;

/// <summary>What lies on the counters, and what the villain is after.</summary>
internal static class ParkFood
{
    /// <summary>A whole one, standing on its edge so that one sees what is on it.</summary>
    public static readonly Model Pizza = new("Pizza", make => make.Within(new Vector3(0, 0.45f, 0), new Vector3(-10, 0, 0), () =>
    {
        make.Cutout(Outlines.Circle(0.45f), 0.09f, default, Bright.Toffee, round: 0.04f);
        make.Cutout(Outlines.Circle(0.385f), 0.07f, new Vector3(0, 0, -0.03f), Bright.Sun, round: 0.02f);
        for (int i = 0; i < 7; i++)
        {
            Vector2 at = i == 0 ? default : Sunflower.Way(i) * 0.25f;
            make.Cutout(Outlines.Circle(0.075f, 14), 0.03f, new Vector3(at, -0.07f), ParkLook.Cherry, round: 0.01f);
            make.Ball(new Vector3(0.045f, 0.02f, 0.02f), new Vector3(at.Y * 0.8f + 0.06f, at.X * 0.9f - 0.09f, -0.07f),
                Bright.Leaf, new Vector3(0, 0, i * 50));
        }
    }));

    /// <summary>Three on one thread, by whose end they stand on their place.</summary>
    public static readonly Model Balloons = new("Bunch of balloons", static make =>
    {
        make.IsOffGround = true;
        foreach ((float x, float y, Color color) in (ReadOnlySpan<(float, float, Color)>)[(-0.34f, 1.15f, Bright.Sun),
            (0.34f, 1.2f, ParkLook.Cherry), (0, 1.6f, Bright.Sky)])
        {
            make.Tube([new(0, 0, 0), new(x * 0.3f, y * 0.5f, 0), new(x, y - 0.36f, 0)], 0.018f, Bright.White);
            make.Balloon(new Vector3(0.33f, 0.39f, 0.33f), new Vector3(x, y, 0), color);
        }
    });
}
