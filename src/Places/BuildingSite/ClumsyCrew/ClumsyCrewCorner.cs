/*
 * Puts three figures into the scene and sets up the one activity that runs them. Their places and
 * the box in which a module counts as a job are both measured from the foundations, so moving that
 * point moves everything together. The caller gets the same actors back.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Three who would like to help where the child builds. One comes along later.</summary>
internal static class ClumsyCrewCorner
{
    /// <summary>
    /// X and Z are offsets from the middle of the foundations. Bodo at -10.4 starts 7.6 outside the
    /// work area, whose edge is at -2.8; Lotti at 1.8 starts inside it.
    /// </summary>
    private static readonly (Figure Figure, float X, float Z)[] Crew =
    [
        (Workers.Worker("Bodo", Bright.Tangerine, SiteLook.Blue, Bright.Cream,
            Extras.Moustache(Bright.Ink)) with { Skin = Skins.Honey, Size = 1.12f }, -10.4f, 2.2f),
        (Workers.Worker("Lotti", Bright.Pink, SiteLook.Blue, Bright.Cream,
            Extras.Stripe(Bright.Sun)) with { Face = FaceStyle.Lady, Skin = Skins.Umber, Voice = Voices.Woman, Size = 0.84f }, 1.8f, 1.3f),
        (Workers.Worker("Fips", Bright.Leaf, SiteLook.Blue, Bright.Cream,
            Extras.Glasses(Bright.Cherry)) with { Skin = Skins.Porcelain, Size = 0.94f }, 3.6f, 1.5f),
    ];

    public static List<MonoActor> AddTo(Scene scene)
    {
        Vector3 middle = SitePlaces.Foundations;
        List<MonoActor> crew = [.. Crew.Select(worker => scene.AddFigure(worker.Figure, middle.X + worker.X, middle.Z + worker.Z))];
        scene.Create("Clumsy crew").Add<ClumsyConstructionCrewActivity>(it =>
        {
            it.clumsyCrew.AddRange(crew);

            // Between the foundations, in which they would stand otherwise.
            it.targetBounds = new Bounds(middle + new Vector3(-2.8f, -1, -3.4f), middle + new Vector3(2.8f, 1, 3));
        });
        return crew;
    }
}
