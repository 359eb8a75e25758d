/*
 * Models the doors of the house and lets a door shake when it is pointed out. Door builds what the
 * plain doors share, from the frame to the knob, and runs a given delegate to draw the sign on the
 * dark disc; the mouth has a model of its own. FoyerSet places the models, and FoyerScene passes
 * placed doors to LetPrompt, which adds the component that FoyerTimeout reaches through
 * IPromptable. The room is seen along +z, so parts with a smaller z lie nearer to the viewer.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>The doors in the greedy house. What is on a door tells what is behind it; the way out is the mouth, seen from inside.</summary>
internal static class FoyerDoors
{
    private const float Width = 1.8f;
    private const float Height = 2.9f;

    public static readonly Model ToCups = Door("Door to the cups", Color.FromHex("C9546B"), make =>
    {
        foreach ((Vector3 at, Color color) in (ReadOnlySpan<(Vector3, Color)>)[(new(-0.4f, -0.4f, 0), Bright.Sky),
            (new(0.4f, -0.4f, 0), Bright.Lime), (new(0, 0.12f, -0.05f), Bright.Sun)])
        {
            make.Turned([new(0, 0), new(0.31f, 0), new(0.22f, 0.5f), new(0, 0.5f)], at, color, round: 0.05f);
        }
    });

    /// <summary>A beam that goes round the corner.</summary>
    public static readonly Model ToLaser = Door("Door to the mirrors", Color.FromHex("E8935A"), make =>
    {
        // Both mirrors slant by 45 degrees. The first sits at the upper left, where the beam turns
        // from upwards to sideways.
        make.Block(new Vector3(0.62f, 0.09f, 0.14f), new Vector3(-0.28f, 0.3f, 0), Bright.Silver, new Vector3(0, 0, 45));
        make.Block(new Vector3(0.62f, 0.09f, 0.14f), new Vector3(0.36f, -0.42f, 0), Bright.Silver, new Vector3(0, 0, 45));
        make.Finish = Finish.Glowing;
        // The two middle points are only 0.01 apart, so the bend takes up almost no length and the
        // corner stays sharp.
        make.Tube([new(-0.28f, -0.7f, -0.08f), new(-0.28f, 0.26f, -0.08f), new(-0.27f, 0.26f, -0.08f), new(0.62f, 0.26f, -0.08f)],
            0.05f, Bright.Lime, steps: 1);
    });

    public static readonly Model ToMaze = Door("Door to the maze", Color.FromHex("3D6FA8"), make =>
    {
        Vector3[] way = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.48f, 0), new(0.5f, 0.48f, 0), new(0.5f, -0.5f, 0), new(-0.16f, -0.5f, 0),
            new(-0.16f, 0.14f, 0), new(0.18f, 0.14f, 0), new(0.18f, -0.16f, 0)];
        // Starts at 1 because each rod joins a point to the one before it: eight points give seven
        // rods.
        for (int i = 1; i < way.Length; i++)
        {
            make.Rod(way[i - 1], way[i], 0.06f, TreatLook.Candy);
        }

        // The star marks the end of the way, so it has to move along if the last point does.
        make.Cutout(Outlines.Star(0.15f), 0.08f, new Vector3(0.18f, -0.17f, -0.04f), Bright.Sun, round: 0.02f);
    });

    /// <summary>From the games back to the chandelier.</summary>
    public static readonly Model ToFoyer = Door("Door to the foyer", TreatLook.Bottle, make =>
    {
        make.Turned([new(0, -0.4f), new(0.24f, -0.32f), new(0.4f, -0.06f), new(0.32f, 0.26f), new(0.12f, 0.6f), new(0, 0.62f)], default,
            TreatLook.Candy, round: 0.06f);
        make.Finish = Finish.Glowing;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.08f, 0.14f, 0.08f), new Vector3(side * 0.52f, 0.24f, 0), TreatLook.Candlelight);
        }
    });

    /// <summary>Teeth above and below, and the evening between them.</summary>
    public static readonly Model Mouth = new("Way out of the mouth", make =>
    {
        const float width = 2.6f;
        make.Cutout(Outlines.Arched(width + 0.6f, 3.2f), 0.3f, new Vector3(0, 1.6f, 0.06f), Color.FromHex("D9709C"), round: 0.12f);
        make.Finish = Finish.Glowing;
        make.Cutout(Outlines.Arched(width, 2.7f), 0.2f, new Vector3(0, 1.4f, -0.04f), Color.FromHex("3A5F7E"), round: 0.04f,
            low: Color.FromHex("FFA468"));
        make.Ball(new Vector3(0.22f, 0.22f, 0.04f), new Vector3(0.55f, 1.95f, -0.14f), TreatLook.Candlelight);
        make.Finish = Finish.Shiny;
        for (int i = 0; i < 5; i++)
        {
            // Five teeth centred on zero, at -0.96, -0.48, 0, 0.48 and 0.96. At 0.42 wide they
            // leave gaps of 0.06.
            float x = (i - 2) * 0.48f;
            // The row follows the arch: the middle tooth is at 2.45, the outermost at 2.45 - 0.96
            // * 0.96 * 0.32, about 2.16.
            make.Block(new Vector3(0.42f, 0.4f, 0.2f), new Vector3(x, 2.45f - x * x * 0.32f, -0.2f), Bright.White, round: 0.08f);
            make.Block(new Vector3(0.42f, 0.3f, 0.2f), new Vector3(x, 0, -0.2f), Bright.White, round: 0.08f);
        }

        make.Obstacle(new Vector3(width + 0.6f, 3, 0.4f), default);
    });

    /// <summary>Shakes when somebody points it out.</summary>
    public static void LetPrompt(SceneObject door) => door.Add<ShakesWhenPrompted>();

    /// <summary>
    /// Wraps the sign in a complete door. Positions come from Width and Height, so frame, leaf and
    /// obstacle change together, while the disc, sign and knob have fixed places and need a look
    /// when the size changes.
    /// </summary>
    private static Model Door(string name, Color color, Action<ModelBuilder> sign) => new(name, make =>
    {
        make.Cutout(Outlines.Arched(Width + 0.4f, Height + 0.2f), 0.3f, new Vector3(0, Height / 2 + 0.1f, 0.06f),
            TreatLook.Candlelight, round: 0.07f);
        make.Cutout(Outlines.Arched(Width, Height), 0.2f, new Vector3(0, Height / 2, -0.08f), color, round: 0.05f,
            low: Color.Lerp(color, TreatLook.Midnight, 0.25f));
        make.Cutout(Outlines.Circle(0.76f), 0.08f, new Vector3(0, 1.85f, -0.18f), TreatLook.Midnight, round: 0.03f);
        // The sign is drawn around its own zero point, moved to the middle of the disc and shrunk
        // to 0.78. So sign coordinates must stay small enough for a disc of 0.76.
        make.Within(new Vector3(0, 1.85f, -0.3f), default, () => sign(make), 0.78f);
        make.Ball(0.1f, new Vector3(0.66f, 0.95f, -0.26f), Bright.Sun);
        make.Obstacle(new Vector3(Width + 0.4f, Height + 0.1f, 0.4f), default);
    });
}

/// <summary>
/// ActorDoorMapping looks this up on the door object by its interface, so a door that takes part in
/// the heroes' turns needs it.
/// </summary>
public sealed class ShakesWhenPrompted : Component, IPromptable
{
    public void Prompt()
    {
        Transform.PlaySound("sfx_Zbv_bulka_prompt_01");
        // Turns about z, the axis that points into the picture, so the door rocks sideways.
        Transform.PunchRotation(new Vector3(0, 0, 3), 0.8f, vibrato: 6);
    }
}
