/*
 * Models eight masks and hats and lists them in All. MaskController makes one object from each
 * entry and spawns it on a head. Each model goes through Mask, which sets what they share before
 * the given delegate adds the parts; Eyes and Face draw features that would otherwise be repeated.
 * Heights count from the head bone, and the parts begin at about 0.3 above it, which leaves the
 * face free. Here a larger z is further in front, as the wearer looks along +z.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// What people wear on their heads on this evening. All are pushed up, so that everybody can see who it is. They are modelled on the
/// head's bone, and look along +z as figures do.
/// </summary>
internal static class Masks
{
    /// <summary>
    /// Nine balls, 40 degrees apart, overlap and so look like the ribs of a pumpkin. They reach
    /// about 0.40 forwards, so the face at 0.41 lies just in front of them.
    /// </summary>
    public static readonly Model Pumpkin = Mask("Pumpkin mask", make =>
    {
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 9);
            make.Ball(new Vector3(0.17f, 0.24f, 0.17f), new Vector3(cosine * 0.25f, 0.62f, sine * 0.23f), TreatLook.Pumpkin,
                low: Color.FromHex("E8641E"));
        }

        make.Tube([new(0, 0.8f, 0), new(0.02f, 0.95f, 0), new(0.1f, 1.02f, 0)], 0.045f, Bright.Leaf);
        Face(make, 0.63f, 0.41f, Bright.Sun);
    });

    public static readonly Model Ghost = Mask("Ghost mask", make =>
    {
        make.Turned([new(0, 0.42f), new(0.43f, 0.42f), new(0.42f, 0.62f), new(0.32f, 0.88f), new(0.14f, 1), new(0, 1.02f)], default,
            Bright.White, round: 0.06f, sides: 24);
        // Twelve balls around the lower edge make a wavy hem. Neighbours are about 0.19 apart with
        // a radius of 0.11, so they overlap without gaps.
        for (int i = 0; i < 12; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 12);
            make.Ball(0.11f, new Vector3(cosine * 0.36f, 0.44f, sine * 0.36f), Bright.White);
        }

        Eyes(make, 0.7f, 0.37f, 0.075f, Bright.Ink);
        make.Ball(new Vector3(0.06f, 0.07f, 0.04f), new Vector3(0, 0.56f, 0.42f), Bright.Ink);
    });

    public static readonly Model Cat = Mask("Cat mask", make =>
    {
        Color fur = Bright.Ink;
        make.Ball(new Vector3(0.4f, 0.27f, 0.36f), new Vector3(0, 0.56f, 0), fur);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Only the tip is multiplied by side, so each ear leans outwards while its base stays
            // even.
            make.Cutout([new(-0.14f, 0), new(0.14f, 0), new(0.05f * side, 0.3f)], 0.1f, new Vector3(side * 0.23f, 0.73f, 0.02f), fur, round: 0.04f);
            // The inner ear is smaller and lies 0.05 further forward, or the fur would cover it.
            make.Cutout([new(-0.07f, 0.03f), new(0.07f, 0.03f), new(0.03f * side, 0.18f)], 0.04f, new Vector3(side * 0.23f, 0.74f, 0.07f),
                TreatLook.Candy, round: 0.015f);
        }

        Eyes(make, 0.64f, 0.31f, 0.075f, Bright.Lime);
        make.Ball(0.045f, new Vector3(0, 0.55f, 0.37f), TreatLook.Candy);
    });

    public static readonly Model Witch = Mask("Witch's hat", make =>
    {
        Color felt = Color.FromHex("6A3FA0");
        // The profile runs from the middle out to the brim at 0.6, then back in at 0.33 and up to
        // the point.
        make.Turned([new(0, 0.44f), new(0.6f, 0.42f), new(0.58f, 0.48f), new(0.33f, 0.52f), new(0.2f, 0.86f), new(0, 0.98f)], default,
            felt, round: 0.04f, sides: 24);
        // Starts at 0.82, inside the cone that ends at 0.98, so the bent tip grows out of it
        // without a visible seam.
        make.Tube([new(0, 0.82f, 0), new(0.04f, 1.04f, -0.02f), new(0.2f, 1.16f, -0.04f), new(0.3f, 1.08f, -0.04f)], 0.13f, felt, endRadius: 0.04f);
        make.Turned([new(0.31f, 0.5f), new(0.36f, 0.5f), new(0.33f, 0.62f), new(0.28f, 0.62f)], default, TreatLook.Pumpkin, round: 0.02f, sides: 24);
        // Sits just in front of the ribbon, which is about 0.34 wide at this height.
        make.Cutout(Outlines.Star(0.13f), 0.05f, new Vector3(0, 0.58f, 0.35f), Bright.Sun, round: 0.02f);
    });

    /// <summary>
    /// Its eyes stand on top of the head, so they are built here and not by Eyes. Green, white and
    /// black balls get smaller and move forwards, at z = 0.1, 0.18 and 0.27, so that each shows in
    /// front of the last.
    /// </summary>
    public static readonly Model Frog = Mask("Frog mask", make =>
    {
        make.Ball(new Vector3(0.41f, 0.25f, 0.37f), new Vector3(0, 0.56f, 0), Bright.Leaf, low: Color.FromHex("2E8C46"));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.15f, new Vector3(side * 0.22f, 0.8f, 0.1f), Bright.Leaf);
            make.Ball(0.11f, new Vector3(side * 0.22f, 0.82f, 0.18f), Bright.White);
            make.Ball(0.055f, new Vector3(side * 0.21f, 0.82f, 0.27f), Bright.Ink);
        }

        make.Tube([new(-0.24f, 0.6f, 0.3f), new(-0.1f, 0.53f, 0.37f), new(0.1f, 0.53f, 0.37f), new(0.24f, 0.6f, 0.3f)], 0.022f, Bright.Ink);
    });

    public static readonly Model Robot = Mask("Robot mask", make =>
    {
        make.Block(new Vector3(0.74f, 0.48f, 0.66f), new Vector3(0, 0.42f, 0), Bright.Silver, round: 0.08f);
        make.Rod(new Vector3(0, 0.88f, 0), new Vector3(0, 1.08f, 0), 0.03f, Bright.Ink);
        make.Ball(0.08f, new Vector3(0, 1.12f, 0), Bright.Cherry);
        // The dark visor ends at z = 0.34 + 0.03 = 0.37, so the eyes are placed at 0.375 to stand
        // out from it.
        make.Block(new Vector3(0.54f, 0.2f, 0.06f), new Vector3(0, 0.62f, 0.34f), Bright.Ink, round: 0.03f);
        Eyes(make, 0.72f, 0.375f, 0.06f, Bright.Sky);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // A quarter turn lays each can on its side, and the sign of side makes both point
            // outwards.
            make.Can(0.1f, 0.08f, new Vector3(side * 0.36f, 0.64f, 0), Bright.Sun, new Vector3(0, 0, side * -90));
        }
    });

    public static readonly Model Dinosaur = Mask("Dinosaur mask", make =>
    {
        make.Ball(new Vector3(0.4f, 0.27f, 0.38f), new Vector3(0, 0.56f, 0), Bright.Teal);
        make.Ball(new Vector3(0.27f, 0.13f, 0.2f), new Vector3(0, 0.54f, 0.34f), Bright.Teal);
        for (int i = 0; i < 4; i++)
        {
            // The plates follow the back of the head: they go back evenly by 0.17, but sink faster
            // and faster, at 0.78, 0.745, 0.64 and 0.465. The turn of 90 degrees sets them in line
            // from front to back.
            make.Cutout([new(-0.11f, 0), new(0.11f, 0), new(0, 0.22f)], 0.08f, new Vector3(0, 0.78f - i * i * 0.035f, 0.18f - i * 0.17f),
                TreatLook.Pumpkin, new Vector3(0, 90, 0), round: 0.03f);
        }

        Eyes(make, 0.73f, 0.26f, 0.075f, Bright.White, pupils: true);
    });

    public static readonly Model Bat = Mask("Bat mask", make =>
    {
        Color fur = Color.FromHex("7B5CC8");
        make.Ball(new Vector3(0.39f, 0.26f, 0.36f), new Vector3(0, 0.56f, 0), fur);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each x is multiplied by side, so one wing mirrors the other. The outline starts at
            // the wing's root, which sits 0.3 from the middle.
            make.Cutout([new(0, -0.1f), new(side * 0.2f, 0), new(side * 0.46f, 0.28f), new(side * 0.3f, 0.22f), new(side * 0.18f, 0.26f),
                new(side * 0.08f, 0.16f)], 0.05f, new Vector3(side * 0.3f, 0.62f, 0), fur, round: 0.02f);
            make.Cutout([new(-0.03f, 0), new(0.03f, 0), new(0, -0.08f)], 0.03f, new Vector3(side * 0.07f, 0.52f, 0.37f), Bright.White, round: 0.01f);
        }

        Eyes(make, 0.65f, 0.31f, 0.07f, Bright.Sun);
    });

    /// <summary>
    /// Must stay below the masks: static initialisers run from top to bottom, and a mask declared
    /// later would still be null here. The order counts too, as FoyerScene hands the first three,
    /// Pumpkin, Ghost and Cat, to its celebration.
    /// </summary>
    public static IReadOnlyList<Model> All { get; } = [Pumpkin, Ghost, Cat, Witch, Frog, Robot, Dinosaur, Bat];

    /// <summary>
    /// Sets the flag before the delegate runs, so a mask could still change it.
    /// </summary>
    private static Model Mask(string name, Action<ModelBuilder> build) => new(name, make =>
    {
        make.IsOffGround = true;
        build(make);
    });

    /// <summary>
    /// Sizes everything from one number: an eye is 1.2 times as high as wide and 0.6 times as deep.
    /// A size of 0.075 gives 0.075, 0.09 and 0.045.
    /// </summary>
    private static void Eyes(ModelBuilder make, float height, float front, float size, Color color, bool pupils = false)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(size, size * 1.2f, size * 0.6f), new Vector3(side * 0.14f, height, front), color);
            if (pupils)
            {
                // Moved forwards by 0.45 of the size, so it stands out of the white, and 0.01
                // towards the nose.
                make.Ball(size * 0.55f, new Vector3(side * 0.13f, height, front + size * 0.45f), Bright.Ink);
            }
        }
    }

    /// <summary>
    /// Cuts two triangular eyes and a grin around the given height: for 0.63 the eyes are at 0.69
    /// and the grin at 0.56.
    /// </summary>
    private static void Face(ModelBuilder make, float height, float front, Color glow)
    {
        make.Finish = Finish.Glowing;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Cutout([new(-0.07f, -0.04f), new(0.07f, -0.04f), new(0, 0.08f)], 0.05f,
                new Vector3(side * 0.13f, height + 0.06f, front - 0.02f), glow, round: 0.012f);
        }

        make.Cutout([new(-0.15f, 0.02f), new(-0.07f, -0.06f), new(0.07f, -0.06f), new(0.15f, 0.02f), new(0.05f, -0.01f),
            new(-0.05f, -0.01f)], 0.05f, new Vector3(0, height - 0.07f, front), glow, round: 0.01f);
        // Leaves the builder shiny whatever it was before, so that parts added later don't glow.
        make.Finish = Finish.Shiny;
    }
}
