using Bravonauts.Places.BuildingSite;

namespace Gallery;

/// <summary>The building site with a hole in which there is nothing but surprises.</summary>
public static class SurprisePit
{
    public const string Name = "SurprisePit";

    public static void Build(Scene scene)
    {
        SiteScene.Build(scene);
        scene.FindAll<ExcavationSurprises>(includeInactive: true).Single().surpriseChance = 1;
    }
}
