/*
 * Builds three sets of house models from code: two kinds of house for near the stage and plain
 * towers for the skyline of a landscape. Each recipe draws its choices from the dice and adds
 * parts to the builder, with the front at negative z and the foot at y 0. Settings such as Finish
 * and Detail count for the parts added after them, so the order of the calls matters.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Houses with their fronts towards the child.</summary>
public static class Houses
{
    /// <summary>
    /// Must stay above the model fields: static fields are filled from top to bottom, and a recipe
    /// that runs during Variants would find null here.
    /// </summary>
    private static readonly (Color Wall, Color Corners, Color Roof, Color Frame, Color Door)[] Coats =
    [
        (Calm.Butter, Calm.Peach, Calm.Brick, Bright.White, Bright.Teal),
        (Calm.Powder, Calm.Paper, Color.FromHex("5F7FB5"), Bright.White, Bright.Tangerine),
        (Calm.Mint, Calm.Paper, Color.FromHex("C9706E"), Bright.White, Bright.Cherry),
        (Color.FromHex("F3B7B4"), Calm.Paper, Color.FromHex("8C6FA8"), Bright.White, Bright.Blue),
        (Calm.Lilac, Calm.Paper, Color.FromHex("596BA0"), Bright.White, Bright.Sun),
    ];

    /// <summary>One floor and a steep roof; as wide as four figures.</summary>
    public static readonly Model[] Cottages = Model.Variants("Cottage", 3, (make, dice) =>
    {
        make.Detail = 0.7f;
        (Color wall, Color corners, Color roof, Color frame, Color door) = Coats[dice.Range(0, Coats.Length)];
        // Mirrors the front: 1 puts the door at x -1.05 and the window at 0.75, and -1 swaps the
        // sides. Chimney and flower box use the same sign and move along.
        int side = dice.Value < 0.5f ? -1 : 1;
        HouseParts.Walls(make, 4, 2.5f, 2.4f, wall, corners);
        HouseParts.Roof(make, 4, 2.4f, 1.7f, new Vector3(0, 2.5f, 0), roof, wall);
        HouseParts.Chimney(make, new Vector3(side * -1.2f, 3.5f, 0.3f), Calm.Brick);
        HouseParts.Door(make, new Vector3(side * -1.05f, 0, -1.2f), 0.85f, 1.7f, frame, door);
        HouseParts.Window(make, new Vector3(side * 0.75f, 1.45f, -1.2f), 1.2f, 1.1f, frame);
        HouseParts.FlowerBox(make, new Vector3(side * 0.75f, 0.64f, -1.36f), 1.2f, door);
    });

    /// <summary>Two or three narrow floors, to stand in a row along a street.</summary>
    public static readonly Model[] TownHouses = Model.Variants("Town house", 4, (make, dice) =>
    {
        make.UnseenSide = Vector3.UnitZ;
        make.Detail = 0.7f;
        (Color wall, Color corners, Color roof, Color frame, Color door) = Coats[dice.Range(0, Coats.Length)];
        int floors = dice.Range(2, 4);
        // Two floors give 3.9 and three give 5.65. The upper windows climb by the same 1.75, so
        // change both together.
        float height = 0.4f + floors * 1.75f;
        HouseParts.Walls(make, 3.2f, height, 2.4f, wall, corners);
        HouseParts.Roof(make, 3.2f, 2.4f, 1.2f, new Vector3(0, height, 0), roof, wall);
        HouseParts.Chimney(make, new Vector3(-0.9f, height + 0.5f, 0.3f), Calm.Brick);
        HouseParts.Door(make, new Vector3(-0.75f, 0, -1.2f), 0.85f, 1.65f, frame, door);
        HouseParts.Awning(make, new Vector3(-0.75f, 1.95f, -1.2f), 1.4f, door, Bright.White);
        HouseParts.Window(make, new Vector3(0.75f, 1.2f, -1.2f), 0.95f, 1.05f, frame, isArched: false);
        // Starts at 1, since the ground floor has its door and window already. With three floors
        // the rows lie at 2.95 and 4.7, and only the last is arched.
        for (int floor = 1; floor < floors; floor++)
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                HouseParts.Window(make, new Vector3(side * 0.75f, 1.2f + floor * 1.75f, -1.2f), 0.8f, 1.05f, frame,
                    isArched: floor == floors - 1, isLit: dice.Value < 0.6f);
            }
        }
    });

    /// <summary>Simple towers for far behind.</summary>
    public static readonly Model[] FarTowers = Model.Variants("Far tower", 4, (make, dice) =>
    {
        make.Finish = Finish.Far;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        // The 4 has to match the number of colours in the array.
        Color wall = Color.Lerp(new[] { Calm.Powder, Calm.Lilac, Calm.Mint, Calm.Peach }[dice.Range(0, 4)], Calm.Cloud, 0.3f);
        float width = dice.Range(2f, 3f);
        int floors = dice.Range(4, 8);
        make.Block(new Vector3(width, floors * 0.8f + 0.6f, 2), default, wall, round: 0.12f, low: Color.Lerp(wall, Calm.Slate, 0.3f));
        make.Block(new Vector3(width + 0.4f, 0.4f, 2.4f), new Vector3(0, -0.1f, 0), Color.Lerp(wall, Calm.Slate, 0.5f), round: 0.06f);
        make.Block(new Vector3(width * 0.6f, 0.5f, 1.2f), new Vector3(0, floors * 0.8f + 0.6f, 0), wall, round: 0.1f);
        make.Detail = 0.6f;
        make.Pegs(3, 2, new Vector3(0, floors * 0.8f + 1.1f, 0), wall);
        make.Finish = Finish.Glowing;
        // Three windows a floor: i % 3 - 1 picks the column and i / 3, a whole-number division,
        // the floor. For i = 7 that is the middle column at y 2.1.
        for (int i = 0; i < floors * 3; i++)
        {
            make.Block(new Vector3(width * 0.2f, 0.42f, 0.05f), new Vector3((i % 3 - 1) * width * 0.29f, 0.5f + i / 3 * 0.8f, -1),
                dice.Value < 0.3f ? Calm.LampLight : Color.FromHex("E8F5FB"), round: 0.02f);
        }
    });
}
