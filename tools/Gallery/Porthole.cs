/*
 * Builds an underwater scene that is seen through a round hole in a ship's side. Build lays out
 * camera, sea and services, then a hand for dragging whose bounds are four colliders, then the
 * swimmers, and last a canvas with the wall and its rivets. The hole on the canvas and the
 * colliders in the water are separate things: Radius sizes the one in canvas units, reach the
 * other in scene units, so a change to one calls for a look at the other.
 */
using Bravonauts.Effects;

namespace Gallery;

/// <summary>A look out of a submarine. Fish and whales can be led about in the water, but not out of the window.</summary>
internal static class Porthole
{
    public const string Name = "Porthole";

    private const float Radius = 470;

    private static readonly Vector3 Eye = new(0, 3, -12);

    /// <summary>
    /// The shape is negative inside and positive outside, so the disc ends at 0.98 and keeps a thin
    /// margin to the edge of the picture.
    /// </summary>
    private static readonly Sprite Round = new(Dots.Shape("Porthole", 512, static place => place.Length() - 0.98f));

    public static void Build(Scene scene)
    {
        PlaySetCamera.AddTo(scene, Eye, pitch: 0, fieldOfView: 32);
        Landscape.Sea.AddTo(scene, width: 14, seed: 6);
        Landscape.Sea.Plant(scene, width: 14, seed: 6);
        PlaySetServices.AddTo(scene);
        scene.Create("Hand").Add<BoundedDragActivity>(hand =>
        {
            (hand.zPlane, hand.inAirTrait) = (PlaySetServices.DragPlane, null);
            hand.outOfBoundsColliders = [.. Enumerable.Range(0, 4).Select(side => AddBorder(scene, side))];
        });
        for (int i = 0; i < Swimmers.Fish.Count; i++)
        {
            // Fish stand 1.1 apart at two heights in turn: the first at (-1.6, 1.6), the second at
            // (-0.5, 3.1). They share the drag plane with the borders.
            AddSwimmer(scene, Swimmers.Fish[i], new Vector3(i * 1.1f - 1.6f, 1.6f + i % 2 * 1.5f, PlaySetServices.DragPlane));
        }

        AddSwimmer(scene, Swimmers.BabyWhale, new Vector3(0.2f, 3, 1));
        AddWindow(scene);
    }

    /// <summary>
    /// AddFigure takes only x and z, so the full place, with its height, is set afterwards. The
    /// copy made by "with" leaves the shared figure without the floating trait.
    /// </summary>
    private static void AddSwimmer(Scene scene, Figure figure, Vector3 place) =>
        scene.AddFigure(figure with { Traits = [.. figure.Traits, Traits.Floating] }, place.X, place.Z).Transform.Position = place;

    /// <summary>Walls that only the finger notices, around the hole in the ship's side.</summary>
    private static BoxCollider AddBorder(Scene scene, int side)
    {
        const float reach = 1.8f;
        // Sides 0 to 3 point right, up, left and down in steps of 90 degrees. A wall is 10 thick,
        // so a centre at 1.8 + 5 puts its inner face 1.8 from the middle.
        Vector3 outward = Vector3.Transform(Vector3.UnitX, Rotations.FromEuler(0, 0, side * 90));
        SceneObject border = scene.Create("Border");
        (border.Layer, border.Transform.Position) = (Layers.IgnoreRays, new Vector3(0, 3, PlaySetServices.DragPlane) + outward * (reach + 5));
        // The border itself is not turned, so its size has to change with the side: left and right
        // walls are 10 by 30, upper and lower ones 30 by 10.
        return border.Add<BoxCollider>(box => box.Size = new Vector3(side % 2 == 0 ? 10 : 30, side % 2 == 0 ? 30 : 10, 0.1f));
    }

    private static void AddWindow(Scene scene)
    {
        Canvas canvas = scene.Create("Ship").Add<Canvas>();
        Image hole = canvas.AddElement<Image>("Hole", new Vector2(2 * Radius), author: image => (image.sprite, image.takesRays) = (Round, false));
        hole.SceneObject.Add<Mask>(mask => mask.showsItself = false);
        // The wall is a child of the masked hole and far larger than it, so that it covers the
        // screen around the disc. Neither takes rays, which leaves touches to the swimmers behind.
        hole.AddElement<UICutoutMask>("Wall", new Vector2(6000, 3000), author: wall => (wall.color, wall.takesRays) = (Bright.Teal, false));
        // Twelve rivets, 30 degrees apart, on a circle 40 outside the hole. SinCos gives the sine
        // first, hence y before x: rivet 0 is at (510, 0), rivet 3 at (0, 510).
        for (int i = 0; i < 12; i++)
        {
            (float y, float x) = MathF.SinCos(i * MathF.Tau / 12);
            canvas.AddElement<Image>("Rivet", new Vector2(46), new Vector2(x, y) * (Radius + 40),
                rivet => (rivet.sprite, rivet.color, rivet.takesRays) = (Round, Bright.Sun, false));
        }
    }
}
