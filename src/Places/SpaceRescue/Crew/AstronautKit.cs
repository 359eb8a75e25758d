/*
 * Turns figure descriptions into astronauts and puts glass helmets on them. Make builds the
 * commanded figure, prepares it for space and hands the helmet to its Astronaut, which later shows
 * or hides it. PutHelmetOn also works alone, on a figure that has a head.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>People in space suits, with helmets like fishbowls.</summary>
internal static class AstronautKit
{
    public static readonly Figure Nova =
        People.Adult("Nova", Hairs.Bob(Bright.Tangerine), SpaceLook.Cream, Bright.Tangerine,
            Extras.Stripe(Bright.Tangerine)
                + Extras.Rucksack(Bright.Silver, Bright.Tangerine,
                    0.3f)) with
        { Face = FaceStyle.Lady, Skin = Skins.Honey, Voice = Voices.Woman };

    public static readonly Figure Cosmo =
        People.Adult("Cosmo", Hairs.Short(Bright.Ink), SpaceLook.Cream, Bright.Teal,
            Extras.Stripe(Bright.Teal) + Extras.Rucksack(Bright.Silver, Bright.Teal, 0.3f)) with
        { Skin = Skins.Cocoa };

    private static readonly Model Helmet = new("Helmet", make =>
    {
        (make.IsOffGround, make.CastsShadow) = (true, false);
        make.Tube(Rings.Level(0.34f, -0.02f, 18), 0.07f, Bright.Silver, steps: 2);
        // Set after the ring, so that the ring stays silver metal and only the ball becomes glass.
        make.Finish = Finish.Glass;
        make.Ball(new Vector3(0.54f, 0.52f, 0.54f), new Vector3(0, 0.32f, 0), Color.White);
    });

    public static Astronaut Make(Figure figure)
    {
        SceneObject made = CommandedFigure.Make<Astronaut>(figure);
        SpaceFigures.Prepare(made);
        Astronaut astronaut = made.Get<Astronaut>()!;
        // An empty mask: no layer counts as ground to walk on.
        astronaut.walkableLayerMask = 0;
        astronaut.helmetGO = PutHelmetOn(made);
        return astronaut;
    }

    /// <summary>
    /// Hangs below the head, so it follows each nod. The head must exist, as the result of the
    /// search is used unchecked.
    /// </summary>
    public static SceneObject PutHelmetOn(SceneObject figure, float size = 1) => Helmet.Make(figure.Find(Skeleton.Head)!.Transform, scale: size);
}
