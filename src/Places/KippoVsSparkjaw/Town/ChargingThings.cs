/*
 * Holds the two models of the station, the plug and the stand, each built once and placed by
 * ChargingCorner. Their measures and spot names are a contract with it: it finds "Hook" and
 * "Cable" by name and reckons with the height of the plug's head.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>What stands and lies about at the charging station.</summary>
internal static class ChargingThings
{
    /// <summary>
    /// Scales the whole plug: its head, modelled at 0.42, ends up 0.63 above the origin.
    /// ChargingCorner hangs the car's port and the sparks by 0.62, so they have to change together.
    /// </summary>
    private const float PlugSize = 1.5f;

    /// <summary>The end of the hose. Its prongs point away from the child, and the cable comes out of its grip.</summary>
    public static readonly Model Plug = new("Charge hose", make => make.Within(default, default, () =>
    {
        make.Rod(new Vector3(0, 0.04f, -0.12f), new Vector3(0, 0.34f, -0.06f), 0.085f, Bright.Grape);
        make.Ball(0.1f, new Vector3(0, 0.04f, -0.12f), Bright.Sun);
        make.Can(0.21f, 0.2f, new Vector3(0, 0.42f, -0.14f), Bright.Sun, new Vector3(90, 0, 0), 0.06f);
        make.Can(0.16f, 0.12f, new Vector3(0, 0.42f, 0.02f), Bright.Cream, new Vector3(90, 0, 0), 0.04f);
        foreach (float side in (float[])[-1, 1])
        {
            // Run towards positive Z, the side away from the child.
            make.Rod(new Vector3(side * 0.07f, 0.42f, 0.1f), new Vector3(side * 0.07f, 0.42f, 0.3f), 0.035f, Bright.Silver);
        }

        make.Cutout(Flash(0.24f), 0.05f, new Vector3(0, 0.42f, -0.17f), Bright.Grape, round: 0.015f);
    }, PlugSize));

    /// <summary>A friendly pump. The hose hangs on the spot "Hook", and its cable begins at "Cable".</summary>
    public static readonly Model Stand = new("Charging stand", make =>
    {
        make.Block(new Vector3(1.3f, 0.14f, 0.9f), default, Calm.Stone, round: 0.06f);
        make.Block(new Vector3(0.92f, 1.9f, 0.56f), new Vector3(0, 0.1f, 0), Bright.Grape, round: 0.2f);
        make.Block(new Vector3(0.98f, 0.14f, 0.62f), new Vector3(0, 0.62f, 0), TownSet.Copper, round: 0.06f);
        make.Block(new Vector3(0.66f, 0.52f, 0.1f), new Vector3(0, 1.24f, -0.26f), Bright.Cream, round: 0.05f);
        foreach (float side in (float[])[-1, 1])
        {
            make.Ball(new Vector3(0.075f, 0.1f, 0.03f), new Vector3(side * 0.15f, 1.55f, -0.32f), Bright.Ink);
        }

        // The middle point lies 0.06 lower than the ends, which makes the smile.
        make.Tube([new(-0.12f, 1.39f, -0.32f), new(0, 1.33f, -0.32f), new(0.12f, 1.39f, -0.32f)], 0.022f, Bright.Ink);
        make.Block(new Vector3(0.24f, 0.16f, 0.2f), new Vector3(-0.58f, 1.0f, -0.06f), TownSet.Copper, round: 0.05f);
        // Starts at 1.95, a little inside the pump, whose top is at 2.0, so no gap shows.
        make.Rod(new Vector3(0, 1.95f, 0), new Vector3(0, 2.3f, 0), 0.05f, TownSet.Copper);
        // Set after the other shapes, so they keep their finish and the flash alone glows.
        make.Finish = Finish.Glowing;
        make.Cutout(Flash(0.5f), 0.12f, new Vector3(0, 2.52f, 0), Bright.Sun, round: 0.04f);
        make.Spot("Hook", new Vector3(-0.72f, 0.56f, -0.42f));
        make.Spot("Cable", new Vector3(-0.3f, 0.3f, -0.3f));
        make.Obstacle(new Vector3(1.1f, 1.9f, 0.7f), default);
    });

    /// <summary>
    /// Corners in order around the outline, from -0.52 to 0.5, so the result is about as high as
    /// asked: 0.5 gives 0.51.
    /// </summary>
    private static Vector2[] Flash(float height) =>
        [.. new Vector2[] { new(-0.04f, 0.5f), new(0.3f, 0.5f), new(0.12f, 0.1f), new(0.34f, 0.1f), new(-0.16f, -0.52f), new(-0.02f,
            -0.06f), new(-0.28f, -0.06f) }.Select(corner => corner * height)];
}
