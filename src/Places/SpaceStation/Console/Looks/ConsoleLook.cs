/*
 * Describes the shapes of the console, its step, the gun and the dish as recipes for a model
 * builder. Each is a static model that the scene code can place as often as it likes. Mirrored
 * parts are made in a loop over the sides -1 and 1, which multiplies their x.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>The console, and the gun and the dish that belong to it.</summary>
internal static class ConsoleLook
{
    /// <summary>A desk full of buttons between two steps, one for each hero.</summary>
    public static readonly Model Console = new("Console", make =>
    {
        make.Block(new Vector3(2.5f, 0.62f, 0.9f), default, StationLook.Cream, round: 0.14f, low: StationLook.Coral);
        // What is made inside uses this tilted frame, so the buttons and the screen lie flush with
        // the sloping top without any sums of their own.
        make.Within(new Vector3(0, 0.72f, -0.12f), new Vector3(-22, 0, 0), () =>
        {
            make.Block(new Vector3(2.7f, 0.14f, 1), new Vector3(0, -0.07f, 0), StationLook.Coral, round: 0.06f);
            for (int i = 0; i < 5; i++)
            {
                // Gives teal, yellow, pink, teal, yellow from left to right, at x from -0.92 to
                // 0.92.
                Color color = i % 3 == 0 ? Bright.Teal : i % 3 == 1 ? StationLook.Sunshine : Bright.Pink;
                make.Can(0.13f, 0.12f, new Vector3((i - 2) * 0.46f, 0.05f, -0.24f), color, round: 0.05f);
            }

            make.Finish = Finish.Glowing;
            make.Block(new Vector3(1.1f, 0.05f, 0.34f), new Vector3(0, 0.06f, 0.2f), Color.FromHex("7FF0D8"), round: 0.02f);
            // The finish holds for what follows, so it is set back or the sticks would glow as
            // well.
            make.Finish = Finish.Shiny;
        });
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // A stick to steer with.
            make.Can(0.2f, 0.09f, new Vector3(side * 0.95f, 0.82f, 0.12f), Bright.Ink, round: 0.04f);
            make.Rod(new Vector3(side * 0.95f, 0.86f, 0.12f), new Vector3(side * 1.02f, 1.22f, 0.12f), 0.05f, Bright.Silver);
            make.Ball(0.14f, new Vector3(side * 1.03f, 1.28f, 0.12f), Bright.Cherry);
        }

        // One plain box for the whole desk. The sticks rise above its height of 0.9.
        make.Obstacle(new Vector3(2.7f, 0.9f, 1), default);
    });

    /// <summary>Where a hero stands while it plays.</summary>
    public static readonly Model Step = new("Step", make =>
    {
        make.Can(0.72f, 0.34f, default, StationLook.Sunshine, round: 0.1f);
        // Begins 0.02 inside the lower disc, so no gap shows, and ends at 0.38, the height of the
        // obstacle.
        make.Can(0.6f, 0.06f, new Vector3(0, 0.32f, 0), StationLook.Cream, round: 0.03f);
        make.Obstacle(new Vector3(1.2f, 0.38f, 1.2f), default);
    });

    /// <summary>Two short barrels that look out into space.</summary>
    public static readonly Model Gun = new("Gun", make =>
    {
        make.Can(0.42f, 0.3f, default, StationLook.Coral, round: 0.08f);
        make.Ball(0.34f, new Vector3(0, 0.36f, 0), StationLook.Cream);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 0.14f, 0.42f, 0.1f), new Vector3(side * 0.14f, 0.62f, 0.75f), 0.075f, StationLook.Sunshine, 0.095f);
        }
    });

    /// <summary>What fetches things.</summary>
    public static readonly Model Dish = new("Dish", make =>
    {
        make.Rod(default, new Vector3(0, 0.55f, 0), 0.09f, StationLook.Cream);
        // The outline runs out along the underside to the rim and back along the inside, which
        // gives the bowl a thickness: 0.08 in the middle, from 0.5 to 0.58.
        make.Turned([new(0, 0.5f), new(0.2f, 0.52f), new(0.52f, 0.78f), new(0.48f, 0.8f), new(0.18f, 0.6f), new(0, 0.58f)], default,
            Bright.Teal, round: 0.02f, sides: 24);
        make.Rod(new Vector3(0, 0.56f, 0), new Vector3(0, 0.92f, 0), 0.03f, StationLook.Cream);
        make.Ball(0.075f, new Vector3(0, 0.95f, 0), StationLook.Coral);
    });
}
