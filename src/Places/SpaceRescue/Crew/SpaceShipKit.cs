/*
 * Models little ships and makes working ones of them. Look describes the hull with its jets, door
 * and seat spots, and Make builds such a model, adds what touching needs and hands the parts to a
 * SpaceShip. The two sides are tied together by part names: "Door" and "Jet" are searched for in
 * the finished body, and the seat names by AddSeat. Roof stands apart so that other models can use
 * the same glass dome.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Ships with a glass roof, under which one sees the crew. They look along their z axis.</summary>
internal static class SpaceShipKit
{
    /// <summary>
    /// Names of spots in the model, to be handed to AddSeat.
    /// </summary>
    public const string FrontSeat = "Front seat";
    public const string BackSeat = "Back seat";

    /// <summary>The other colour of each ship.</summary>
    public static Model Look(string name, Color paint, Color trim) => new(name, make =>
    {
        Prepare(make);
        make.Ball(new Vector3(0.86f, 0.62f, 1.9f), new Vector3(0, 0.2f, 0), SpaceLook.Cream, default, paint);
        make.Ball(new Vector3(0.5f, 0.4f, 0.6f), new Vector3(0, 0.16f, 1.5f), trim);
        make.Tube([.. Rings.Closed(24, static way => new Vector3(way.X * 0.72f, 0.62f, way.Y * 1.15f))], 0.08f, trim, steps: 2);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Place and angles change sign with the side, so the two wings mirror each other.
            make.Ball(new Vector3(0.62f, 0.1f, 0.5f), new Vector3(side * 1, 0.04f, -0.9f), trim, new Vector3(0, side * 28, side * -12));
            make.Can(0.26f, 0.7f, new Vector3(side * 0.42f, 0.18f, -1.3f), Bright.Silver, new Vector3(-90, 0, 0), round: 0.06f);
            make.Ball(new Vector3(0.06f, 0.17f, 0.17f), new Vector3(side * 0.83f, 0.22f, 0.4f), SpaceLook.Turquoise);
            make.Ball(new Vector3(0.06f, 0.14f, 0.14f), new Vector3(side * 0.83f, 0.22f, -0.16f), SpaceLook.Turquoise);
            // Both have the same name, by which Make collects them. The flames lie behind the
            // part's origin, so when the ship scales a jet it grows backwards from there.
            make.Part("Jet", new Vector3(side * 0.42f, 0.18f, -1.98f), static jet =>
            {
                (jet.Finish, jet.CastsShadow) = (Finish.Glowing, false);
                jet.Ball(new Vector3(0.2f, 0.2f, 0.62f), new Vector3(0, 0, -0.42f), SpaceLook.Lemon);
                jet.Ball(new Vector3(0.24f, 0.24f, 0.3f), new Vector3(0, 0, -0.16f), Bright.Tangerine);
            });
        }

        make.Block(new Vector3(0.12f, 0.8f, 0.5f), new Vector3(0, 0.5f, -1.35f), trim, new Vector3(-24, 0, 0), 0.05f);

        // Hinged at the back.
        make.Part("Door", new Vector3(0, 0.62f, -1.15f), static roof => Roof(roof, new Vector3(0, 0.05f, 1.15f)));
        make.Spot(FrontSeat, new Vector3(0, 0.16f, 0.42f));
        make.Spot(BackSeat, new Vector3(0, 0.16f, -0.5f));
    });

    /// <summary>Half a bubble of glass in a silver frame.</summary>
    public static void Roof(ModelBuilder roof, Vector3 middle)
    {
        Prepare(roof);
        // Everything is placed around the middle and not the origin, which stays at the hinge. For
        // the ship's door, hung at z -1.15, a middle at 1.15 brings the dome back to z 0.
        roof.Tube([.. Rings.Closed(24, way => middle + new Vector3(way.X * 0.7f, 0, way.Y * 1.1f))], 0.06f, Bright.Silver, steps: 2);
        // Thirteen points, 15 degrees apart, make an arch from one side over the top to the other:
        // x runs from 0.71 through 0 to -0.71.
        roof.Tube([.. Enumerable.Range(0, 13)
            .Select(i => middle + new Vector3(MathF.Cos(i * MathF.PI / 12) * 0.71f, MathF.Sin(i * MathF.PI / 12) * 1.1f, 0))],
            0.045f, Bright.Silver, steps: 2);
        // Comes after the frame, which is to stay silver.
        roof.Finish = Finish.Glass;
        roof.Ball(new Vector3(0.72f, 1.12f, 1.16f), middle, Color.White);
    }

    public static SpaceShip Make(Model look)
    {
        var made = new SceneObject(look.Name) { Layer = Layers.Named("Actors") };
        SceneObject body = look.Make(made.Transform);
        made.Add<BoxCollider>(static box => (box.Center, box.Size) = (new Vector3(0, 0.4f, -0.1f), new Vector3(1.7f, 1.2f, 3.6f)));
        made.Add<HeardWhenTouched>();
        made.Add<InputHandler>();
        return made.Add<SpaceShip>(it =>
        {
            // The look must have a part of this name, as the result is used unchecked and the ship
            // measures its turns by the first door.
            it.doorTransforms = [body.Find("Door")!.Transform];
            // Looks only at the body's own children. A look without jets gives an empty list,
            // which the ship can live with.
            it.jets = [.. body.Transform.Children.Where(static part => part.SceneObject.Name == "Jet")];
            // By whoever stands in it: so no head is cut off at the edge of the picture.
            it.camFocusRef = new SceneObject("Middle", made.Transform, new Vector3(0, 1.4f, 0)).Transform;
            it.engineLoopSource = Jets.AddSound(made, isPlaced: true);
        });
    }

    /// <summary>
    /// The peg starts inactive, so somebody has to switch it on before it is of use. A spot that
    /// the model lacks makes this throw.
    /// </summary>
    public static SnapPeg AddSeat(this SpaceShip ship, string spot) => ship.SceneObject.Find(spot)!.Add<SnapPeg>(static peg => peg.IsActive = false);

    private static void Prepare(ModelBuilder make) => (make.IsOffGround, make.CastsShadow) = (true, false);
}
