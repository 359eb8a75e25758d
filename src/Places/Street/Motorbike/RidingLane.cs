/*
 * Draws the lane with its kerbs, the flower bed and the arches, while MotorbikeCorner builds what
 * fingers feel. Each model is described once in a static field, and AddTo puts them into the
 * scene. Surface, dashes and the lane's kerbs take their points from PlaceAt, which follows the
 * curve in RidingPlan, so they move together when that changes. The lane is modelled where it lies
 * in the street and is therefore added at default; flowers and arches are placed from the room.
 */
namespace Bravonauts.Places.Street;

/// <summary>What the lane looks like: it bends off the street's road, round an island with flowers, between two arches.</summary>
internal static class RidingLane
{
    private const float HalfWidth = RidingPlan.LaneWidth / 2;

    /// <summary>Kerbs stand outside.</summary>
    private const float Kerb = HalfWidth + 0.11f;
    private const float NearEdgeOfRoad = StreetPlan.Road - StreetPlan.RoadWidth / 2;

    private static readonly StreetRoom Room = StreetPlan.Motorbike;

    private static readonly Model Lane = new("Lane surface", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.TakesShade = false;
        make.Sheet(static at => PlaceAt(XAt(at.X), (at.Y - 0.5f) * RidingPlan.LaneWidth, 0.008f), 40, 1, StreetLook.Asphalt);
        for (float x = Room.Left + 1; x < Room.Right - 1; x += 2)
        {
            // A for loop has one x for all its passes. The copy gives each dash its own start,
            // whenever the sheet asks for its points.
            float from = x;
            // A dash is 1 long and the next begins 2 farther on. It lies 0.004 above the asphalt,
            // so that the two don't flicker.
            make.Sheet(at => PlaceAt(from + at.X, (at.Y - 0.5f) * 0.13f, 0.012f), 4, 1, StreetLook.Cream);
        }

        make.TakesShade = true;
        for (int stone = 0; stone < StreetGround.OpenWidth; stone++)
        {
            float x = Room.Left + 0.5f + stone;
            AddKerb(make, x, -Kerb, stone);
            // Lane and road are apart only where the lane's far kerb lies more than 0.1 in front
            // of the road's edge. There both get a kerb; elsewhere stones would lie across the way
            // where the lane joins the road.
            if (PlaceAt(x, Kerb).Z < NearEdgeOfRoad - 0.1f)
            {
                AddKerb(make, x, Kerb, stone);
                make.Block(new Vector3(0.98f, 0.09f, 0.22f), new Vector3(x, 0, NearEdgeOfRoad - 0.11f), ColorOf(stone + 1), round: 0.03f);
            }
        }
    });

    private static readonly Model Flowers = new("Flower bed", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        for (int i = 0; i < 7; i++)
        {
            float x = (i - 3) * 0.56f;
            make.Ball(new Vector3(0.38f, 0.3f, 0.34f), new Vector3(x, 0.1f, 0), i % 2 == 0 ? StreetLook.Forest : Color.FromHex("5BB063"));
            make.Ball(0.11f, new Vector3(x - 0.12f, 0.36f, -0.14f), Bright.Sun);
            make.Ball(0.11f, new Vector3(x + 0.16f, 0.33f, -0.2f), i % 3 == 0 ? Bright.Pink : Bright.White);
        }
    });

    /// <summary>An arch over the road, with flags.</summary>
    private static readonly Model Arch = new("Finishing arch", make =>
    {
        float half = StreetPlan.RoadWidth / 2 + 0.6f;
        make.Tube([new(0, 0, -half), new(0, 2.9f, -half), new(0, 3.9f, 0), new(0, 2.9f, half), new(0, 0, half)], 0.16f,
            StreetLook.Terracotta, steps: 8);
        for (int i = 0; i < 6; i++)
        {
            make.Cutout(Outlines.Rectangle(0.42f, 0.42f), 0.1f, new Vector3(-0.2f, 3.1f - i * 0.42f, -half),
                i % 2 == 0 ? Bright.White : Bright.Ink, round: 0.02f);
        }
    });

    public static void AddTo(Scene scene)
    {
        Lane.AddTo(scene, default);
        Flowers.AddTo(scene, Room.At(0, 2.05f)).AnswerTouch("sfx_leaves", Particles.Sparkle, new Vector3(0, 0.5f, -0.4f), swing: 4);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Arch.AddTo(scene, Room.At(side * 8.6f, StreetPlan.Road - 0.1f)).AnswerTouch("sfx_bell");
        }
    }

    private static Color ColorOf(int stone) => stone % 2 == 0 ? StreetLook.Cream : StreetLook.Terracotta;

    private static float XAt(float share) => float.Lerp(Room.Left, Room.Right, share);

    /// <summary>A point beside the lane's middle, positive away from the child.</summary>
    private static Vector3 PlaceAt(float x, float aside, float height = 0)
    {
        // AheadAt has 1 as its x and so grows longer on a slope. Without normalizing, the lane
        // would be wider there.
        Vector3 ahead = RidingPlan.AheadAt(x).Normalized();
        return RidingPlan.MiddleAt(x) + new Vector3(-ahead.Z, 0, ahead.X) * aside + Vector3.UnitY * height;
    }

    private static void AddKerb(ModelBuilder make, float x, float aside, int stone)
    {
        Vector3 ahead = RidingPlan.AheadAt(x);
        float turn = -float.RadiansToDegrees(MathF.Atan2(ahead.Z, ahead.X));
        // Stones stand 1 apart in x, but the curve between them is longer on a slope. At its
        // steepest, ahead is about (1, 0, 0.68) and 1.21 long, so a stone grows from 0.98 to 1.18
        // and turns by 34 degrees.
        make.Block(new Vector3(0.98f * ahead.Length(), 0.09f, 0.22f), PlaceAt(x, aside), ColorOf(stone), new Vector3(0, turn, 0), 0.03f);
    }
}
