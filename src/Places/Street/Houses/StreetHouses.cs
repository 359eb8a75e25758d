/*
 * Builds a set of house variants and sets them in a row from left to right, leaving room for the
 * little park behind the cat rescue. AddTo moves x along the street with a running number beside
 * it. That number picks the variant, decides where an alley opens and seeds the washing, so a
 * change to how it counts shifts all three. Fronts face -Z and stand at StreetPlan.HouseFronts,
 * because a house is placed half its depth behind that.
 */
namespace Bravonauts.Places.Street;

/// <summary>The row of houses behind the street, with washing between their windows.</summary>
internal static class StreetHouses
{
    private const float Width = 3.4f;
    private const float Depth = 2.4f;
    private const float Floor = 1.75f;

    private static readonly (Color Wall, Color Corners, Color Roof, Color Shutters)[] Coats =
    [
        (StreetLook.Terracotta, StreetLook.Cream, Color.FromHex("A94B3C"), StreetLook.Forest),
        (StreetLook.Cream, Color.FromHex("F3B48E"), StreetLook.Tile, StreetLook.Forest),
        (Color.FromHex("F2A77E"), StreetLook.Cream, Color.FromHex("B65543"), Color.FromHex("4FA58C")),
        (Color.FromHex("F6CF8E"), Color.FromHex("FBE6C2"), StreetLook.Tile, Color.FromHex("3F8F62")),
    ];

    private static readonly Model[] All = Model.Variants("Street house", 8, (make, dice) =>
    {
        make.UnseenSide = Vector3.UnitZ;
        make.Detail = 0.7f;

        // It would fall behind them.
        make.CastsShadow = false;
        (Color wall, Color corners, Color roof, Color shutters) = Coats[dice.Range(0, Coats.Length)];
        // The upper bound is left out, so a house has 2 or 3 floors and is 3.9 or 5.65 high.
        int floors = dice.Range(2, 4);
        float height = 0.4f + floors * Floor;
        HouseParts.Walls(make, Width, height, Depth, wall, corners);
        HouseParts.Roof(make, Width, Depth, 1, new Vector3(0, height, 0), roof, wall);
        HouseParts.Chimney(make, new Vector3(1, height + 0.4f, 0.3f), Calm.Brick);
        HouseParts.Door(make, new Vector3(-0.8f, 0, -Depth / 2), 0.85f, 1.65f, Bright.White, shutters);
        // The door takes the left side of the ground floor, so there is one window here and the
        // loop below starts at floor 1.
        AddWindow(0.8f, 0);
        for (int floor = 1; floor < floors; floor++)
        {
            AddWindow(-0.8f, floor);
            AddWindow(0.8f, floor);
        }

        void AddWindow(float x, int floor)
        {
            var center = new Vector3(x, 1.25f + floor * Floor, -Depth / 2);
            HouseParts.Window(make, center, 0.72f, 1, Bright.White, isArched: floor == floors - 1, isLit: false);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // A block is placed by its bottom, so -0.49, half of 0.98, centres the shutter on
                // the window.
                make.Block(new Vector3(0.3f, 0.98f, 0.08f), center + new Vector3(side * 0.54f, -0.49f, -0.06f), shutters, round: 0.03f);
            }
        }
    });

    public static void AddTo(Scene scene, StreetRoom street)
    {
        const float alley = 1.6f;
        int number = 0;
        LittlePark.AddTo(scene, new Vector3(StreetPlan.CatRescue.Middle, 0, StreetPlan.HouseFronts + 0.5f));
        for (float x = street.Left - 6; x < street.Right + 6; x += Width + 0.1f, number++)
        {
            // Nearer than 7.2 to the park's middle, a house would reach into it. The number still
            // goes up for a skipped place.
            if (MathF.Abs(x - StreetPlan.CatRescue.Middle) < (LittlePark.Width + Width) / 2)
            {
                continue;
            }

            // Between every third and fourth one can see the hills, under a line full of washing.
            if (number % 3 == 2)
            {
                WashingLine.AddTo(scene, new Vector3(x - Width / 2, 4, StreetPlan.HouseFronts + 0.1f), alley + 0.4f, number);
                // Moving x inside the loop also shifts the houses that follow. The gap becomes 1.7
                // wide: the usual 0.1 and the alley.
                x += alley;
            }

            All[number % All.Length].AddTo(scene, new Vector3(x, 0, StreetPlan.HouseFronts + Depth / 2)).AnswerTouch("sfx_knock");
            // The added 100 keeps this seed apart from that of an alley's line.
            WashingLine.AddTo(scene, new Vector3(x - 0.8f, 2.35f + number % 2 * 0.05f, StreetPlan.HouseFronts - 0.35f), 1.6f, number + 100);
        }
    }
}
