/*
 * Defines the five figures of the building site as shared, ready-made values. Worker gives each
 * the same helmet shape, with colours and one extra of its own, and the with expression then sets
 * skin, face, voice or size on a copy.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Those who work here: helmets, bright jackets, and each is somebody else.</summary>
internal static class Workers
{
    /// <summary>
    /// The name comes from the field, so renaming the field renames the figure too. The colours are
    /// helmet, jacket and trousers, in this order.
    /// </summary>
    public static readonly Figure Bob =
        Worker(nameof(Bob), SiteLook.Yellow, Bright.Tangerine, SiteLook.Blue, Extras.Moustache(Bright.Toffee)) with { Skin = Skins.Peach };
    public static readonly Figure Mira =
        Worker(nameof(Mira), Bright.White, Bright.Tangerine, Bright.Ink,
            Extras.Stripe(Bright.Lime)) with
        { Face = FaceStyle.Lady, Skin = Skins.Caramel, Voice = Voices.Woman };
    public static readonly Figure Hank =
        Worker(nameof(Hank), SiteLook.Blue, Bright.Lime, Bright.Ink, Extras.Beard(Bright.Ink)) with { Skin = Skins.Umber, Size = 1.08f };
    /// <summary>
    /// Her stripe is tangerine on lime, Mira's the other way round, so that it stands out from the
    /// jacket.
    /// </summary>
    public static readonly Figure Juna =
        Worker(nameof(Juna), Bright.Cherry, Bright.Lime, SiteLook.Blue,
            Extras.Stripe(Bright.Tangerine)) with
        { Face = FaceStyle.Lady, Skin = Skins.Porcelain, Voice = Voices.Woman, Size = 0.92f };
    /// <summary>
    /// Lorry.AddTo puts this one at the wheel.
    /// </summary>
    public static readonly Figure Otto =
        Worker(nameof(Otto), Bright.Lime, Bright.Tangerine, Bright.Toffee,
            Extras.Glasses(Bright.Ink)) with
        { Skin = Skins.Honey, Size = 0.96f };

    /// <param name="jacket">With bright stripes, so that everybody sees them.</param>
    public static Figure Worker(string name, Color helmet, Color jacket, Color trousers, Action<FigureBuilder> extra) =>
        People.Adult(name, Hats.Helmet(helmet, Bright.White), jacket, trousers, extra);
}
