/*
 * Adds parts of houses to a ModelBuilder that the caller is filling, with the front towards
 * negative z. The caller gives the main sizes, and the details follow from them: courses, tiles
 * and stripes are stretched to fill a length exactly, while flowers keep their spacing and are
 * centred. Each method sets Finish before its first shape and leaves its last choice behind, so a
 * caller that goes on building has to choose again. Only Walls adds an obstacle, and only Door
 * makes a separate part.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What houses are put together from. All of it faces the child.</summary>
public static class HouseParts
{
    /// <summary>Walls with strong corners, standing on a plinth.</summary>
    public static void Walls(ModelBuilder make, float width, float height, float depth, Color color, Color corners)
    {
        make.Finish = Finish.Dull;
        make.Block(new Vector3(width, height, depth), default, color, round: 0.06f);
        make.Block(new Vector3(width + 0.16f, 0.26f, depth + 0.16f), default, Calm.Stone, round: 0.06f);
        // Rounds down, and the next line spreads what is left over: room for 4.6 courses gives
        // four, each 1.15 times as tall. Too low a wall gives zero courses; the float division
        // then throws nothing, and the loop adds no corner bricks.
        int courses = (int)((height - 0.26f) / (BrickGrid.Layer * 1.5f));
        float course = (height - 0.26f) / courses;
        for (int i = 0; i < courses; i++)
        {
            float brick = i % 2 == 0 ? 0.42f : 0.26f;
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // Half the brick is taken off again, so long and short bricks alike end 0.05
                // outside the wall and only their inner ends step in and out.
                make.Block(new Vector3(brick, course - 0.03f, 0.14f),
                    new Vector3(side * (width / 2 - brick / 2 + 0.05f), 0.26f + i * course, -depth / 2), corners, round: 0.03f);
                // Only the long bricks carry a peg. It is turned to point to the front, and the
                // 0.015 is half the joint of 0.03, which centres it on the brick.
                if (i % 2 == 0)
                {
                    make.Can(BrickGrid.PegRadius * 0.8f, 0.06f,
                        new Vector3(side * (width / 2 - brick / 2 + 0.05f), 0.26f + (i + 0.5f) * course - 0.015f, -depth / 2 - 0.06f),
                        corners, new Vector3(-90, 0, 0), 0.02f);
                }
            }
        }

        make.Obstacle(new Vector3(width, height, depth), default);
    }

    /// <summary>Rows of round tiles up to a ridge that runs along the front.</summary>
    public static void Roof(ModelBuilder make, float width, float depth, float height, Vector3 at, Color tiles, Color gable)
    {
        const int rows = 5;
        // The eaves reach 0.3 beyond the wall. With a depth of 3.4 and a height of 1.5, half is 2,
        // the slope about 36.9 degrees and the length 2.5.
        float half = depth / 2 + 0.3f;
        float slope = MathF.Atan2(height, half) * 180 / MathF.PI;
        float length = MathF.Sqrt(height * height + half * half);
        make.Finish = Finish.Dull;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The gable ends at the wall while the slope starts farther out, so its peak is scaled
            // down to keep the same angle: 1.5 * 1.7 / 2 = 1.275 in the example above.
            make.Cutout([new(-depth / 2, 0), new(depth / 2, 0), new(0, height * depth / 2 / half)], 0.1f,
                at + new Vector3(side * (width / 2 - 0.05f), 0.02f, 0), gable, new Vector3(0, 90, 0), round: 0.02f);
        }

        make.Finish = Finish.Shiny;
        // The back is a single plain slab, hinged at its eaves and tilted up to the ridge; the
        // tiles are on the front only.
        make.Within(at + new Vector3(0, 0, half), new Vector3(slope, 0, 0), () =>
            make.Block(new Vector3(width + 0.5f, 0.1f, length), new Vector3(0, 0, -length / 2), tiles, round: 0.04f));
        make.Within(at + new Vector3(0, -0.04f, -half), new Vector3(-slope, 0, 0), () =>
        {
            for (int row = 0; row < rows; row++)
            {
                float tile = length / rows;
                Color color = Color.Lerp(tiles, Color.White, row % 2 * 0.1f);
                // A tile is a quarter longer than its row, so rows overlap, and the extra 7
                // degrees make them step. Odd rows are also slightly wider and paler.
                make.Block(new Vector3(width + 0.5f + row % 2 * 0.04f, 0.13f, tile * 1.25f), new Vector3(0, 0.02f, tile * (row + 0.5f)),
                    color, new Vector3(7, 0, 0), round: 0.06f);
            }
        });
        // The ridge ends 0.02 beyond the slabs, which stand out by 0.25 at either side, and covers
        // the line where they meet.
        make.Tube([at + new Vector3(-width / 2 - 0.27f, height + 0.05f, 0), at + new Vector3(width / 2 + 0.27f, height + 0.05f, 0)], 0.12f, tiles);
    }

    /// <summary>A lit window with bars, sill and frame.</summary>
    public static void Window(ModelBuilder make, Vector3 center, float width, float height, Color frame, bool isArched = true, bool isLit = true)
    {
        Vector2[] outline = isArched ? Outlines.Arched(width, height) : Outlines.Rectangle(width, height);
        // Leaves a frame 0.09 wide all around, so width and height must both be more than 0.18.
        Vector2[] pane = isArched ? Outlines.Arched(width - 0.18f, height - 0.18f) : Outlines.Rectangle(width - 0.18f, height - 0.18f);
        make.Finish = Finish.Shiny;
        make.Cutout(outline, 0.14f, center, frame, round: 0.05f);
        make.Finish = isLit ? Finish.Glowing : Finish.Shiny;
        make.Cutout(pane, 0.06f, center - new Vector3(0, 0, 0.06f), isLit ? Calm.LampLight : Color.FromHex("BFE6F5"), round: 0.01f,
            low: isLit ? Color.FromHex("FFCF77") : Color.FromHex("8CC9E6"));
        // Ends the glow of a lit pane; bars and sill would otherwise take it on.
        make.Finish = Finish.Shiny;
        make.Block(new Vector3(0.06f, height - 0.12f, 0.05f), center - new Vector3(0, height / 2 - 0.06f, 0.1f), frame, round: 0.02f);
        make.Block(new Vector3(width - 0.12f, 0.06f, 0.05f), center - new Vector3(0, 0.06f, 0.1f), frame, round: 0.02f);
        // The top of the sill is 0.04 above the frame's lower edge, so no gap shows between them.
        make.Block(new Vector3(width + 0.2f, 0.1f, 0.26f), center - new Vector3(0, height / 2 + 0.06f, 0.1f), frame, round: 0.04f);
    }

    public static void FlowerBox(ModelBuilder make, Vector3 at, float width, Color box)
    {
        make.Finish = Finish.Shiny;
        make.Block(new Vector3(width, 0.2f, 0.24f), at, box, round: 0.05f);
        make.Finish = Finish.Dull;
        Color[] colors = [Bright.Pink, Bright.White, Bright.Cherry, Bright.Sun];
        // A width of 1 gives 6 flowers from x = -0.4 to 0.4. Below 0.16 there are none, just the
        // box.
        int count = (int)(width / 0.16f);
        for (int i = 0; i < count; i++)
        {
            Vector3 place = at + new Vector3((i - (count - 1) / 2f) * 0.16f, 0.24f + i % 2 * 0.05f, -0.02f);
            make.Ball(0.1f, place - new Vector3(0, 0.05f, 0), Calm.Leaves);
            make.Ball(0.065f, place + new Vector3(0, 0.05f, -0.04f), colors[i % colors.Length]);
        }
    }

    /// <summary>Door case and steps. The wing is a part named "Door" that turns about its left side.</summary>
    public static void Door(ModelBuilder make, Vector3 at, float width, float height, Color frame, Color wing)
    {
        make.Finish = Finish.Shiny;
        make.Cutout(Outlines.Arched(width + 0.3f, height + 0.15f), 0.2f, at + new Vector3(0, (height + 0.15f) / 2, 0), frame, round: 0.05f);
        make.Finish = Finish.Dull;
        // A dark surface behind the wing, to be seen when the door stands open.
        make.Cutout(Outlines.Arched(width, height), 0.06f, at + new Vector3(0, height / 2, -0.09f), Calm.Dusk, round: 0.01f);
        make.Finish = Finish.Shiny;
        make.Block(new Vector3(width + 0.6f, 0.1f, 0.6f), at - new Vector3(0, 0, 0.28f), Calm.Stone, round: 0.04f);
        // The origin is the hinge, 0.1 up on the step, and shapes inside are placed from there.
        // The wing is 0.06 narrower than the doorway, which leaves 0.03 on each side.
        make.Part("Door", at + new Vector3(-width / 2 + 0.03f, 0.1f, -0.14f), door =>
        {
            float leaf = width - 0.06f;
            float top = height - 0.14f;
            door.Cutout(Outlines.Arched(leaf, top), 0.09f, new Vector3(leaf / 2, top / 2, 0), wing, round: 0.03f);
            Color panel = Color.Lerp(wing, Color.White, 0.22f);
            door.Cutout(Outlines.Arched(leaf * 0.58f, top * 0.34f), 0.05f, new Vector3(leaf / 2, top * 0.72f, -0.04f), panel, round: 0.02f);
            door.Cutout(Outlines.Rectangle(leaf * 0.58f, top * 0.3f), 0.05f, new Vector3(leaf / 2, top * 0.27f, -0.04f), panel, round: 0.02f);
            door.Ball(0.06f, new Vector3(leaf * 0.87f, top * 0.47f, -0.09f), Bright.Sun);
        });
    }

    public static void Chimney(ModelBuilder make, Vector3 at, Color color)
    {
        make.Finish = Finish.Dull;
        for (int i = 0; i < 4; i++)
        {
            // Blocks 0.26 high at steps of 0.25 sink 0.01 into each other, so no slit opens
            // between them.
            make.Block(new Vector3(0.5f, 0.26f, 0.5f), at + new Vector3(0, i * 0.25f, 0),
                Color.Lerp(color, Color.White, i % 2 * 0.14f), round: 0.04f);
        }

        make.Block(new Vector3(0.62f, 0.12f, 0.62f), at + new Vector3(0, 1, 0), Calm.Stone);
        make.Can(0.13f, 0.2f, at + new Vector3(0, 1.1f, 0), color);
    }

    /// <summary>A striped cloth over a window, a door or a stall.</summary>
    public static void Awning(ModelBuilder make, Vector3 at, float width, Color stripe, Color other)
    {
        make.Finish = Finish.Dull;
        // A width of 1 gives 4 stripes of 0.25 each. If this rounds to zero, nothing is added.
        int stripes = (int)MathF.Round(width / 0.28f);
        float each = width / stripes;
        for (int i = 0; i < stripes; i++)
        {
            // The lambda reads i when it runs, so the colours are right only if Within calls it
            // before the loop moves on.
            make.Within(at + new Vector3((i - (stripes - 1) / 2f) * each, 0, 0), new Vector3(-28, 0, 0), () =>
            {
                make.Block(new Vector3(each, 0.05f, 0.75f), new Vector3(0, 0, -0.37f), i % 2 == 0 ? stripe : other, round: 0.02f);
                // A disc as wide as the stripe rounds off its front end, which the tilt lowers by
                // about 0.35.
                make.Can(each / 2, 0.05f, new Vector3(0, 0, -0.74f), i % 2 == 0 ? stripe : other, round: 0.02f);
            });
        }
    }
}
