namespace Bravonauts.Places.Street;

/// <summary>A box of sweets with a maze inside, to drive a motorbike through.</summary>
internal static class MazeStandCorner
{
    public static StreetCorner AddTo(Scene scene)
    {
        StreetRoom room = StreetPlan.MazeStand;
        return new StreetCorner(StreetCorner.AddView(scene, room));
    }
}
