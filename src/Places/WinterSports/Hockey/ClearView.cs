namespace Bravonauts.Places.WinterSports;

/// <summary>What stands or lies on the ice where the child sees it, and not behind somebody.</summary>
internal static class ClearView
{
    private const int Attempts = 20;

    /// <summary>How high a player on his disc reaches, and how far aside, with a part of what is behind him.</summary>
    private const float Height = 2.3f;
    private const float HalfWidth = 0.85f;

    public static bool Hides(Vector3 player, Vector3 thing, Vector3 eye)
    {
        Vector3 sight = thing - eye;
        Vector3 flat = sight with { Y = 0 };
        float share = Vector3.Dot(player - eye, flat) / flat.LengthSquared();
        Vector3 passing = eye + sight * share - player;
        return share is > 0 and < 1 && passing.Y < Height && (passing with { Y = 0 }).Length() < HalfWidth;
    }

    /// <summary>Somewhere in the area, and if it can be, where it suits.</summary>
    public static Vector3 Pick(Bounds area, Func<Vector3, bool> suits)
    {
        Vector3 place = Rng.InBounds(area);
        for (int i = 1; i < Attempts && !suits(place); i++)
        {
            place = Rng.InBounds(area);
        }

        return place;
    }
}
