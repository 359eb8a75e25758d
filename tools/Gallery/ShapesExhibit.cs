/*
 * Sets four plastic forms on a stand and lets each spin when tapped.
 */
namespace Gallery;

/// <summary>Plastic under soft light. A tap turns a form round.</summary>
internal static class ShapesExhibit
{
    /// <summary>
    /// Each form lies at half its own height, so that it rests on the top: the cylinder is 1.3 high
    /// and sits at 0.65.
    /// </summary>
    public static void Build(Stand stand)
    {
        (Mesh Mesh, Vector3 At)[] forms =
        [
            (Shapes.Box(new Vector3(0.9f), 0.08f), new Vector3(-1.1f, 0.45f, 0.4f)),
            (Shapes.Ball(0.45f), new Vector3(0, 0.45f, -0.6f)),
            (Shapes.Cylinder(0.4f, 1.3f), new Vector3(0.2f, 0.65f, 0.9f)),
            (Shapes.Capsule(0.28f, 1.2f), new Vector3(1.2f, 0.6f, 0.1f)),
        ];
        for (int i = 0; i < forms.Length; i++)
        {
            Toy.Make(stand.Top, forms[i].Mesh, Toy.Colors[i], forms[i].At).WhenTapped(form =>
            {
                // Finishes a turn that is still running, so that quick taps do not leave two
                // tweens pulling at one rotation.
                Tweens.Complete(form.Transform);
                form.Transform.RotateLocalTo(new Vector3(360, 90, 0), 0.8f, RotateMode.Beyond360).Ease(Ease.OutBack);
            });
        }
    }
}
