/*
 * Builds the cat's climbing tree as a model from two tables of places, Perches and Steps, measured
 * from the tree's foot. Each entry becomes a padded disc through AddPerch and a named spot at the
 * same point, so board and sitting place move together. AddPost draws the trunk and the branches
 * alike, as a rod wound with rings.
 */
namespace Bravonauts.Places.Street;

/// <summary>
/// As high as the roofs. Where a cat can sit are the spots "Perch 1" to "Perch 6", from the lowest up; "Step 1" and "Step 2" lead there.
/// </summary>
internal static class CatTree
{
    /// <summary>From the tree's foot to where a cat's paws are.</summary>
    public static readonly Vector3[] Perches =
    [
        new(-2.3f, 2.9f, -0.6f), new(2.1f, 3.3f, -0.6f), new(-1.5f, 4.1f, -0.6f), new(2.5f, 4.6f, -0.6f),
        new(-2.2f, 5.2f, -0.6f), new(0.5f, 5.8f, -0.3f),
    ];

    /// <summary>Low boards beside the foot.</summary>
    private static readonly Vector3[] Steps = [new(-1.8f, 1.25f, -0.5f), new(1.85f, 1.6f, -0.5f)];

    /// <summary>
    /// Where the trunk ends, not how long it is: it starts at 0.4. The roots of the branches are
    /// worked out from this as well.
    /// </summary>
    private const float TrunkHeight = 5.6f;

    public static readonly Model Tree = new("Cat tree", make =>
    {
        make.UnseenSide = Vector3.UnitZ;
        make.Detail = 0.75f;
        make.Finish = Finish.Dull;
        make.Block(new Vector3(2.6f, 0.3f, 1.8f), default, StreetLook.Terracotta, round: 0.14f);
        make.Block(new Vector3(2.2f, 0.2f, 1.4f), new Vector3(0, 0.28f, 0), StreetLook.Peach, round: 0.08f);
        AddPost(make, new Vector3(0, 0.4f, 0), new Vector3(0.3f, TrunkHeight, 0), 0.3f);
        for (int i = 0; i < Perches.Length; i++)
        {
            // The last perch needs no branch, because the trunk ends beneath it.
            AddPerch(make, Perches[i], 0.62f, i % 2 == 0 ? StreetLook.Forest : StreetLook.Terracotta, hasPost: i < Perches.Length - 1);
            // CatRescueCorner looks these names up from 1 and cuts the perches by index into tiers
            // of two, so the table must stay sorted from the lowest up.
            make.Spot($"Perch {i + 1}", Perches[i]);
        }

        for (int i = 0; i < Steps.Length; i++)
        {
            AddPerch(make, Steps[i], 0.4f, StreetLook.Tile, hasPost: true);
            make.Spot($"Step {i + 1}", Steps[i]);
        }

        // A little house to hide in, halfway up.
        make.Block(new Vector3(1.3f, 1.05f, 1), new Vector3(0.1f, 1.5f, -0.3f), StreetLook.Peach, round: 0.14f);
        make.Cutout(Outlines.Arched(0.6f, 0.68f), 0.04f, new Vector3(0.1f, 1.94f, -0.82f), Calm.Dusk, round: 0.01f);
        make.Cutout([new(-0.85f, 0), new(0.85f, 0), new(0, 0.55f)], 1.2f, new Vector3(0.1f, 2.5f, -0.3f), StreetLook.Tile, round: 0.08f);
        foreach ((float x, float y, Color wool) in (ReadOnlySpan<(float, float, Color)>)[(-2.7f, 2.1f, Bright.Sun),
            (2.8f, 3.8f, Bright.Cherry), (-1.2f, 3.4f, Bright.Teal)])
        {
            make.Rod(new Vector3(x, y + 0.75f, -0.7f), new Vector3(x, y, -0.7f), 0.015f, Bright.White);
            make.Ball(0.15f, new Vector3(x, y, -0.7f), wool);
        }

        make.Obstacle(new Vector3(2.6f, 0.5f, 1.8f), default);
        make.Obstacle(new Vector3(0.7f, TrunkHeight, 0.7f), default);
    });

    private static void AddPerch(ModelBuilder make, Vector3 place, float radius, Color color, bool hasPost)
    {
        if (hasPost)
        {
            // The branch leaves the trunk 0.75 below the perch, and its x follows the trunk's
            // lean: Perch 1 at 2.9 gives a height of 2.15 and an x of about 0.12.
            float height = place.Y - 0.75f;
            AddPost(make, new Vector3(0.3f * height / TrunkHeight, height, 0), place - new Vector3(0, 0.16f, 0), 0.15f);
        }

        make.Can(radius, 0.16f, place - new Vector3(0, 0.16f, 0), color, round: 0.07f);
        make.Can(radius - 0.1f, 0.05f, place - new Vector3(0, 0.04f, 0), StreetLook.Cream, round: 0.02f);
    }

    /// <summary>Wound with rope, to sharpen claws on.</summary>
    private static void AddPost(ModelBuilder make, Vector3 from, Vector3 to, float radius)
    {
        make.Rod(from, to, radius, Color.FromHex("F2A93B"));
        Vector3 way = to - from;
        // One ring for each full 0.16 of length: the trunk, about 5.21 long, gets 32. A shorter
        // post than 0.16 gets none, and the division by turns below is never reached.
        int turns = (int)(way.Length() / 0.16f);
        Vector3 tilt = Rotations.ToEuler(Rotations.FromTo(Vector3.UnitY, way));
        for (int i = 0; i < turns; i++)
        {
            make.Can(radius + 0.035f, 0.1f, from + way * ((i + 0.2f) / turns),
                i % 2 == 0 ? Color.FromHex("FFD25C") : Color.FromHex("F2A93B"), tilt, round: 0.045f);
        }
    }
}
