using Bravonauts.Projectiles;

namespace Bravonauts.Places.AtHome;

/// <summary>Cacklor on his perches. Both are in the first picture: he only attacks where he is seen, and leaves only after that.</summary>
internal static class GardenVillain
{
    public static void AddTo(Home home)
    {
        GardenSet garden = home.Garden;
        VillainTarget.AddTo(
            home.Scene,
            Villains.Cacklor,
            home.Heroes,
            Perch(garden.Gateway, "Perch"),
            Perch(garden.BandRoom, "Right eaves perch"));

        static Vector3 Perch(SceneObject building, string name) => building.Find(name)!.Transform.Position;
    }
}
