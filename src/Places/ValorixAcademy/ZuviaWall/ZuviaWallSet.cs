/*
 * Holds the models of the hall, the platforms, the wall and the carts as recipes, each a function
 * that puts simple solids together around an origin. AddHall lays out the fixed surroundings by
 * repeating pieces ten long; the other models are placed by ZuviaWallScene. Blocks and cans are
 * placed by the middle of their underside, so place plus height gives the top. Finish and Detail
 * are set between the solids and count for those that follow, which is why glowing parts come
 * last. Several heights are matched to numbers in the scene, so change them together.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A rail through a pit of foam bricks, hoops over it, a wall that rides along, and a stage at its end.</summary>
internal static class ZuviaWallSet
{
    /// <summary>
    /// Must stay above FoamColors, which reads it while the static fields are filled in the order
    /// they are written.
    /// </summary>
    public static readonly Color Raspberry = Color.FromHex("C44A78");

    private const float HallWidth = 19;
    private const float HallHeight = 13;
    private const float PitDepth = 2.6f;
    /// <summary>
    /// Rails, pit and sides run from their origin to this z, so copies laid this far apart join
    /// without a gap.
    /// </summary>
    private const float Stretch = 10;

    /// <summary>How many pieces of hall there are, from behind the child on.</summary>
    private const int Stretches = 10;

    public static readonly Color[] FoamColors = [AcademyRooms.Honey, Raspberry, Bright.Lime, Bright.Sky, AcademyRooms.Cream];

    /// <summary>Its top is at its origin. It stands on a long leg, which is seen when it rises.</summary>
    public static readonly Model[] Platforms =
        [.. new[] { Bright.Sky, Bright.Pink, Bright.Tangerine }.Select((color, i) => new Model($"Platform {i}", make =>
    {
        make.IsOffGround = true;
        make.Detail = 0.85f;
        // The body's top is at 0. The two discs on it end at 0.015 and 0.025, each a little higher
        // than the one below, so that neither is swallowed by it.
        make.Can(1.3f, 0.3f, new Vector3(0, -0.3f, 0), color, round: 0.08f);
        make.Can(1.02f, 0.03f, new Vector3(0, -0.015f, 0), AcademyRooms.Cream, round: 0.012f);
        make.Can(0.8f, 0.03f, new Vector3(0, -0.005f, 0), Color.Lerp(color, Color.White, 0.25f), round: 0.012f);
        make.Turned([new(0, -0.9f), new(0.42f, -0.9f), new(0.9f, -0.3f), new(0, -0.3f)], default, AcademyRooms.Cream, round: 0.06f);
        // Reaches from -6.7 to -0.7: its upper end is hidden in the funnel, and its foot stays
        // under the pit's floor even when the platform is up.
        make.Can(0.4f, 6, new Vector3(0, -6.7f, 0), Color.Lerp(color, Bright.Ink, 0.2f), round: 0.03f);
        (make.Finish, make.Detail) = (Finish.Glowing, 0.6f);
        // The half step puts the first lamp at 15 degrees and the others 30 apart, so two lamps
        // flank the front instead of one sitting in the middle.
        for (int light = 0; light < 12; light++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (light + 0.5f) / 12);
            make.Ball(0.065f, new Vector3(cosine * 1.3f, -0.15f, sine * 1.3f), Calm.LampLight);
        }
    }))];

    /// <summary>Where the game begins: with a star for a carpet.</summary>
    public static readonly Model BigStart = new("Big start", make =>
    {
        make.IsOffGround = true;
        // Its top is at -0.12, and the star lies on it from -0.11. The first platform, 1.3 in
        // radius with its top at 0, stands over the middle, so the points of the star look out
        // around it.
        make.Can(2.1f, 0.3f, new Vector3(0, -0.42f, 0), Raspberry, round: 0.08f);
        make.Cutout(Outlines.Star(1.95f, inner: 0.62f), 0.06f, new Vector3(0, -0.11f, 0), Bright.Blue, new Vector3(90, 0, 0), round: 0.02f);
        make.Can(1.5f, 3, new Vector3(0, -3.4f, 0), Color.Lerp(Raspberry, Bright.Ink, 0.2f));
    });

    public static readonly Model SmallStart = new("Small start", make =>
    {
        make.IsOffGround = true;
        // Wider than the platform by 0.3 and lower by 0.18, so it shows as a ring around it.
        make.Can(1.6f, 0.22f, new Vector3(0, -0.4f, 0), Raspberry, round: 0.08f);
    });

    /// <summary>Its front edge is 5.4 before its origin.</summary>
    public static readonly Model End = new("End of the rail", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Block(new Vector3(5.2f, 0.4f, 6.4f), new Vector3(0, -0.5f, -2.2f), Bright.Lime, round: 0.1f);
        // The deck one stands on: -0.12 plus 0.06 puts its top at -0.06, the height of the scene's
        // jump points.
        make.Block(new Vector3(4.7f, 0.06f, 5.8f), new Vector3(0, -0.12f, -2.2f), AcademyRooms.Honey, round: 0.02f);
        make.Block(new Vector3(4, 4, 4), new Vector3(0, -4.5f, -1.6f), Color.Lerp(Raspberry, Bright.Ink, 0.2f));
        // Three cutouts around the same middle at height 2.2, each smaller and nearer to the
        // viewer than the last, so each leaves a rim of the one behind it.
        make.Cutout(Outlines.Circle(3.6f, 40), 0.3f, new Vector3(0, 2.2f, 1), Raspberry, round: 0.06f);
        make.Cutout(Outlines.Star(3.3f, points: 14, inner: 0.6f), 0.3f, new Vector3(0, 2.2f, 0.86f), Bright.Sun, round: 0.05f);

        // Dark, so that holes before it are seen from afar, and coloured light shows on it.
        make.Cutout(Outlines.Circle(1.9f, 32), 0.3f, new Vector3(0, 2.2f, 0.74f), Color.Lerp(AcademyRooms.Mulberry, Bright.Ink, 0.35f), round: 0.05f);
        (make.Finish, make.Detail) = (Finish.Glowing, 0.6f);
        for (int i = 0; i < 22; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 22);
            make.Ball(0.14f, new Vector3(cosine * 3.6f, 2.2f + sine * 3.6f, 0.82f), Calm.LampLight);
        }
    });

    /// <summary>Posts, a beam with eyes, and wheels. The hole's sheet is put between the posts.</summary>
    public static readonly Model WallFrame = new("Wall", make =>
    {
        // The posts are 0.36 wide, so their inner faces are at half the sheet's width less 0.06.
        // They overlap the sheet and leave no slit beside it.
        float half = HolePicture.Size.X / 2 + 0.12f;
        make.IsOffGround = true;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.36f, HolePicture.Size.Y + 0.7f, 0.46f), new Vector3(side * half, -0.25f, 0), Raspberry, round: 0.08f);
            // Lying on its side, the can grows towards positive x on both sides. Hence the 0.1
            // isn't multiplied by side: it centres a wheel 0.2 thick on its post.
            make.Can(0.34f, 0.2f, new Vector3(side * half - 0.1f, -0.28f, 0), Bright.Ink, new Vector3(0, 0, -90));
            for (int i = 0; i < 4; i++)
            {
                make.Ball(0.1f, new Vector3(side * half, 0.5f + i * 0.82f, -0.24f), Bright.Sun);
            }

            make.Ball(new Vector3(0.34f, 0.38f, 0.2f), new Vector3(side * 0.42f, HolePicture.Size.Y + 0.72f, -0.1f), Bright.White);
            // Further in, lower and nearer than the white, so the eyes look down at whoever stands
            // before the wall.
            make.Ball(new Vector3(0.17f, 0.2f, 0.1f), new Vector3(side * 0.36f, HolePicture.Size.Y + 0.64f, -0.26f), Bright.Ink);
        }

        // Ends flush with the outer faces of the posts. Its underside is at the sheet's height
        // plus 0.24, and the scene hangs the shutter 0.3 up, so the shutter's top edge disappears
        // behind it.
        make.Block(new Vector3(2 * half + 0.36f, 0.4f, 0.5f), new Vector3(0, HolePicture.Size.Y + 0.24f, 0), Raspberry, round: 0.1f);
    });

    /// <summary>Closes the wall as long as it has no hole.</summary>
    public static readonly Model Shutter = new("Shutter", make =>
    {
        const int slats = 8;
        make.IsOffGround = true;
        for (int i = 0; i < slats; i++)
        {
            float height = HolePicture.Size.Y / slats;
            // Each slat is 0.02 lower than its share, which leaves a dark line between two. The
            // front face is at z 0, behind the sign and the sheet.
            make.Block(new Vector3(HolePicture.Size.X, height - 0.02f, 0.16f), new Vector3(0, i * height, 0.08f),
                i % 2 == 0 ? Bright.Lime : Color.Lerp(Bright.Lime, Color.White, 0.3f), round: 0.05f);
        }
    });

    public static readonly Model CartLook = new("Cart", make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(2.5f, 0.32f, 1.5f), new Vector3(0, -0.34f, 0), Bright.Sky, round: 0.1f);
        // Its top is at 0, so seats, door and shoes stand on it with y 0.
        make.Block(new Vector3(2.3f, 0.05f, 1.3f), new Vector3(0, -0.05f, 0), AcademyRooms.Cream, round: 0.02f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // These cans grow towards the viewer. The hub starts 0.02 further forward and is
            // longer, so it sticks out of the wheel by 0.06. There are wheels only in front.
            make.Can(0.26f, 0.16f, new Vector3(side * 0.78f, -0.44f, -0.78f), Bright.Ink, new Vector3(-90, 0, 0));
            make.Can(0.12f, 0.2f, new Vector3(side * 0.78f, -0.44f, -0.8f), Bright.Sun, new Vector3(-90, 0, 0));
        }
    });

    public static readonly Model RailLamp = new("Rail lamp", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        make.Ball(0.22f, new Vector3(0, 0.2f, 0), Calm.LampLight);
    });

    private static readonly Model Rails = new("Rails", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Detail = 0.6f;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The inner pair, at 2 to either side, is higher by 0.12 than the outer pair at 4,
            // which runs beneath the carts at 3.95.
            make.Block(new Vector3(0.16f, 0.14f, Stretch), new Vector3(side * 2, -0.62f, Stretch / 2), Bright.Silver, round: 0.03f);
            make.Block(new Vector3(0.16f, 0.14f, Stretch), new Vector3(side * 4, -0.74f, Stretch / 2), Bright.Silver, round: 0.03f);
            // Five apart, also across a seam: 7.5 in one piece is followed by 12.5 in the next.
            foreach (float z in (ReadOnlySpan<float>)[2.5f, 7.5f])
            {
                make.Can(0.1f, 3, new Vector3(side * 2, -3.6f, z), AcademyRooms.Cream);
                make.Can(0.1f, 3, new Vector3(side * 4, -3.7f, z), AcademyRooms.Cream);
            }
        }
    });

    private static readonly Model Pit = new("Foam pit", make =>
    {
        make.UnseenSide = -Vector3.UnitY;
        const int columns = 10;
        const int rows = 5;
        // The fixed seed gives the same pit each time. The draws are used in order, so one more or
        // one less in the loop changes the bricks after it.
        var dice = new RandomSource(7919);
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Detail = 0.6f;
        make.Finish = Finish.Dull;
        make.Block(new Vector3(HallWidth, 0.4f, Stretch), new Vector3(0, -PitDepth - 0.7f, Stretch / 2),
            Color.Lerp(Raspberry, Bright.Ink, 0.3f), round: 0.01f);
        for (int i = 0; i < columns * rows; i++)
        {
            // Columns are centred on the rail, rows run along it, and the dice shift both. Brick
            // 23 is column 3 in row 2: x -2.925 and z 5 before the shift. The outermost columns,
            // at 8.775 plus at most 0.4, keep their middles inside the walls at 9.5.
            var place = new Vector3((i % columns - (columns - 1) / 2f) * 1.95f + dice.Range(-0.4f, 0.4f),
                -PitDepth - 0.5f + dice.Range(-0.4f, 0), (i / columns + 0.5f) * Stretch / rows + dice.Range(-0.3f, 0.3f));
            make.Block(new Vector3(dice.Range(1.15f, 1.6f)), place, FoamColors[dice.Range(0, FoamColors.Length)],
                new Vector3(dice.Range(-25f, 25f), dice.Range(0f, 90f), dice.Range(-25f, 25f)), round: 0.1f);
        }
    });

    private static readonly Model Sides = new("Hall sides", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            float x = side * HallWidth / 2;
            // Shorter than the piece by 0.5, so that a gap shows between the panels of
            // neighbouring pieces.
            make.Block(new Vector3(0.2f, 2.6f, Stretch - 0.5f), new Vector3(x - side * 0.2f, -1.8f, Stretch / 2), AcademyRooms.Honey, round: 0.06f);
            make.Block(new Vector3(0.3f, 0.2f, Stretch), new Vector3(x - side * 0.25f, 0.95f, Stretch / 2), AcademyRooms.Cream, round: 0.05f);

            // Last, since most of it is hidden by the panels.
            make.Block(new Vector3(0.3f, HallHeight + 4, Stretch), new Vector3(x, -4, Stretch / 2), Raspberry,
                round: 0.01f, low: AcademyRooms.Mulberry);
        }

        // Lit from within.
        make.Finish = Finish.Glowing;
        // A second round over both sides, since these parts need the glowing finish. The wall's
        // inner face is 0.15 from x, so the disc comes out of it, and the star, at 0.25, lies
        // before the disc.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            float x = side * HallWidth / 2;
            make.Cutout(Outlines.Circle(1.75f, 28), 0.1f, new Vector3(x - side * 0.16f, 4.1f, Stretch / 2), Bright.Pink,
                new Vector3(0, side * 90, 0), round: 0.03f);
            make.Flat(Outlines.Star(1.6f), new Vector3(x - side * 0.25f, 4.1f, Stretch / 2), Color.Lerp(Bright.Sun, Color.White, 0.3f),
                new Vector3(0, side * 90, 0));
        }
    });

    private static readonly Model[] Hoops =
        [.. new[] { Bright.Lime, Bright.Sky, Bright.Sun, Bright.Pink }.Select((color, i) => new Model($"Hoop {i}", make =>
    {
        const int lamps = 12;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Detail = 0.6f;
        // Thirteen points make twelve sections, and the lamps sit at the middle of each, pushed
        // forward so that they show on the tube.
        make.Tube([.. Enumerable.Range(0, 13).Select(step => OnHoop(step / 12f))], 0.26f, color);
        make.Finish = Finish.Glowing;
        for (int lamp = 0; lamp < lamps; lamp++)
        {
            make.Ball(0.13f, OnHoop((lamp + 0.5f) / lamps) - new Vector3(0, 0, 0.24f), Calm.LampLight);
        }
    }))];

    public static void AddHall(Scene scene)
    {
        for (int i = 0; i < Stretches; i++)
        {
            // The first piece starts at z -20, behind the eye at -11, and the tenth ends at 80,
            // where the back wall closes the hall.
            var place = new Vector3(0, 0, (i - 2) * Stretch);
            // Every other pit is turned round so that the pattern is less plain to see. Turned, it
            // runs backwards from its origin and must start one piece further: for i 1 it is put
            // at 0 and covers 0 down to -10.
            Pit.AddTo(scene, i % 2 == 0 ? place : place + new Vector3(0, 0, Stretch), turn: i % 2 * 180);
            Sides.AddTo(scene, place);
            Rails.AddTo(scene, place);
            Hoops[i % Hoops.Length].AddTo(scene, place + new Vector3(0, 0, 8));
        }

        BackWall.AddTo(scene, new Vector3(0, 0, (Stretches - 2) * Stretch));
        // 160 long, twice the way from the origin to the back wall.
        FoamPit.AddTo(scene, new Vector3(HallWidth, HallHeight, (Stretches - 2) * Stretch * 2), -PitDepth + 0.4f);
    }

    private static readonly Model BackWall = new("Back wall", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        make.Block(new Vector3(HallWidth, HallHeight + 4, 0.3f), new Vector3(0, -4, 0), AcademyRooms.Mulberry);
    });

    private static Vector3 OnHoop(float share)
    {
        (float sine, float cosine) = MathF.SinCos(MathF.PI * (1.1f * share - 0.05f));
        // Share 0 to 1 runs from -9 to 189 degrees, a little more than a half circle, so both ends
        // dip below its middle. Share 0.5 is the top, at x 0 and y 6.8.
        return new Vector3(cosine * 7.4f, sine * 7.4f - 0.6f, 0);
    }
}
