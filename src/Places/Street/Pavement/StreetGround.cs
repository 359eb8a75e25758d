namespace Bravonauts.Places.Street;

/// <summary>The square, the road behind it, and the pavement before the houses.</summary>
internal static class StreetGround
{
    /// <summary>So far the road has no kerb towards the square, from the motorbike's corner on: a lane bends off there.</summary>
    public const int OpenWidth = 24;
    private const float Piece = 8;

    private static readonly Model Road = MakeRoad("Street road", -1, 1);

    private static readonly Model OpenRoad = MakeRoad("Open road", 1);

    /// <returns>The ground on which everybody stands.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        StreetRoom street = StreetPlan.Whole;
        SceneObject ground = StreetLook.Surroundings.AddTo(scene, street.Width, seed: 6);

        // Tall windows show much ground in front of the square, and there fingers lie best.
        ground.AddTouchBox(new Vector3(0, -0.5f, -14), new Vector3(street.Width + 12, 1, 12));
        StreetLook.Surroundings.Plant(scene, street.Width, seed: 6);
        for (float x = street.Left - 16; x < street.Right + 16; x += Piece)
        {
            bool isOpen = x >= StreetPlan.Motorbike.Left && x < StreetPlan.Motorbike.Left + OpenWidth;
            (isOpen ? OpenRoad : Road).AddTo(scene, new Vector3(x + Piece / 2, 0, StreetPlan.Road));
        }

        return ground;
    }

    /// <summary>Out of the picture lead only the road and the pavement.</summary>
    public static void AddPaths(Scene scene)
    {
        const float far = 80;
        SceneObject paths = PlaySetPaths.AddTo(scene);
        paths.KeepBetween(StreetPlan.Whole.Left - StreetPlan.Beyond, StreetPlan.Whole.Right + StreetPlan.Beyond, StreetPlan.Front);
        float square = StreetPlan.Road - StreetPlan.RoadWidth / 2;
        foreach (float end in (ReadOnlySpan<float>)[StreetPlan.Whole.Left + StreetPlan.EndMargin - far / 2,
            StreetPlan.Whole.Right - StreetPlan.EndMargin + far / 2])
        {
            paths.Close(new Vector3(end, 0, square - far / 2), new Vector3(far, 2, far));
        }
    }

    private static Model MakeRoad(string name, params int[] kerbs) => new(name, make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.TakesShade = false;
        make.Sheet(at => new Vector3((at.X - 0.5f) * Piece, 0.006f, (at.Y - 0.5f) * StreetPlan.RoadWidth), 1, 1, StreetLook.Asphalt);
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * 2;
            make.Sheet(at => new Vector3(x + (at.X - 0.5f), 0.01f, (at.Y - 0.5f) * 0.13f), 1, 1, StreetLook.Cream);
        }

        make.TakesShade = true;
        for (int i = 0; i < 8; i++)
        {
            foreach (int side in kerbs)
            {
                make.Block(new Vector3(0.98f, 0.09f, 0.22f), new Vector3(i - 3.5f, 0, side * (StreetPlan.RoadWidth / 2 + 0.11f)),
                    i % 2 == 0 ? StreetLook.Cream : StreetLook.Terracotta, round: 0.03f);
            }
        }
    });
}
